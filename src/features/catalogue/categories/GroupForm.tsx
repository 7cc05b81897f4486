import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/categories';
import { type CategoryGroup, useCreateProductCategoryGroupMutation, useUpdateProductCategoryGroupMutation } from './api';
import { DescriptionField, OrderField } from './fields';

/** A group as its form holds it; without one, the blank form. */
export const groupValues = (group?: CategoryGroup) => ({
  id: group?.id,
  group_name: group?.group_name ?? '',
  description: group?.description ?? '',
  sort_order: Number(group?.sort_order) || 0,
});

export function GroupForm({ form }: { form: CrudForm<ReturnType<typeof groupValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateProductCategoryGroupMutation();
  const update = useUpdateProductCategoryGroupMutation();
  const { id, group_name, description, sort_order } = form.values;

  function save() {
    const payload = { group_name: group_name.trim(), description: description.trim(), sort_order };
    return form.save(() => (id ? update({ id, payload }) : create(payload)), {
      validate: () => requireFields({ group_name }, copy('required')),
      successMessage: copy(id ? 'saved' : 'created'),
    });
  }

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
