import { useT } from '@/core/i18n/translate';
import { BentoIconChip } from '@/ui/bento/BentoPieces';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useStoredForm } from '@/ui/crud/useStoredForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/storefront/storeContent';
import { ContentModal } from '../ContentModal';
import { ContentPage } from '../ContentPage';
import {
  fetchFaqNow,
  type StoreFaq,
  useCreateFaqMutation,
  useDeleteFaqMutation,
  useFaqsQuery,
  useUpdateFaqMutation,
} from './api';

const valuesOf = (faq?: StoreFaq) => ({ id: faq?.id, question: faq?.question ?? '', answer: faq?.answer ?? '' });
const payloadOf = ({ question, answer }: ReturnType<typeof valuesOf>) => ({ question: question.trim(), answer: answer.trim() });
const readNow = (id: number) => fetchFaqNow(id).then(valuesOf);
const TALL = { minHeight: 128 };

export function FaqsScreen() {
  const t = useT();
  const form = useStoredForm(valuesOf());
  const writes = { readNow, payloadOf, create: useCreateFaqMutation(), update: useUpdateFaqMutation() };
  const onDelete = useDeleteFaqMutation();

  return (
    <ContentPage
      kind="faqs"
      icon="help-circle"
      useList={useFaqsQuery}
      Row={FaqRow}
      onAdd={() => form.open()}
      menu={{ kind: 'FAQ', nameOf: (faq) => faq.question, onEdit: (faq) => form.open(valuesOf(faq)), onDelete }}
    >
      {() => (
        <ContentModal kind="faqs" form={form} required={payloadOf(form.values)} {...writes}>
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
