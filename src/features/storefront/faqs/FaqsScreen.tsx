import { useT } from '@/core/i18n/translate';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import { ContentModal } from '../ContentModal';
import { ContentPage } from '../ContentPage';
import { faqRecord, type StoreFaq, useDeleteFaqMutation, useFaqsQuery } from './api';

const TALL = { minHeight: 128 };

export function FaqsScreen() {
  const t = useT();
  const form = useRecordForm(faqRecord);
  const { question, answer } = form.values;
  const onDelete = useDeleteFaqMutation();

  return (
    <ContentPage
      kind="faqs"
      icon="help-circle"
      useList={useFaqsQuery}
      Row={FaqRow}
      onAdd={() => form.open()}
      menu={{ kind: 'FAQ', nameOf: (faq) => faq.question, onEdit: form.edit, onDelete }}
    >
      {() => (
        <ContentModal kind="faqs" form={form} required={{ question, answer }}>
          <FormTile title={t('faqs.tile')} hint={t('faqs.tileHint')}>
            <CrudTextField {...form.text('question')} label={t('faqs.question')} placeholder={t('faqs.questionPh')} required />
            <CrudTextField
              {...form.text('answer')}
              label={t('faqs.answer')}
              placeholder={t('faqs.answerPh')}
              style={TALL}
              multiline
              required
            />
          </FormTile>
        </ContentModal>
      )}
    </ContentPage>
  );
}

function FaqRow(props: MenuRowProps<StoreFaq>) {
  const t = useT();
  const { question, answer } = props.row;
  const icon = <BentoIconChip icon="help-circle" tone={answer ? 'soft' : 'warning'} />;
  return <MenuRow {...props} leading={icon} title={question || t('faqs.untitled')} lines={[answer || t('faqs.noAnswer')]} />;
}
