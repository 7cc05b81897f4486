import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/categories';
import type { groupRecord } from './api';
import { DescriptionField, OrderField } from './fields';

export function GroupForm({ form }: { form: RecordForm<typeof groupRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, group_name } = form.values;
  const save = () => form.save({ validate: () => requireFields({ group_name }, copy('required')) });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'groups.edit' : 'groups.new')}
      confirmLabel={id ? t('categories.update') : copy('create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('groups.info')}>
          <CrudTextField {...form.text('group_name')} label={t('categories.name')} placeholder={t('groups.example')} required />
          <DescriptionField {...form.text('description')} />
        </FormTile>
        <FormTile title={t('groups.order')} hint={t('groups.orderHint')}>
          <OrderField {...form.pick('sort_order')} label={t('categories.sortOrder')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
