import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import { RetryLine } from '@/ui/crud/StateBlocks';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/categories';
import {
  type CategoryGroup,
  type ProductCategory,
  useCreateProductCategoryMutation,
  useUpdateProductCategoryMutation,
} from './api';
import { DescriptionField } from './fields';

/** A category as its form holds it; without one, the blank form. */
export const categoryValues = (category?: ProductCategory) => ({
  id: category?.id,
  product_category_name: category?.product_category_name ?? '',
  product_category_group_id: category?.product_category_group_id ?? null,
  description: category?.description ?? '',
  notes: category?.notes ?? '',
  // The stored key, never the ready address: that one may run out.
  image_url: category?.image_url ?? '',
});

type Props = {
  form: CrudForm<ReturnType<typeof categoryValues>>;
  groups?: CategoryGroup[];
  list: { error: Error | null; onRetry: () => void };
};

export function CategoryForm({ form, groups, list }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateProductCategoryMutation();
  const update = useUpdateProductCategoryMutation();
  const { id, product_category_name, product_category_group_id, description, notes, image_url } = form.values;

  function save() {
    const payload = {
      product_category_name: product_category_name.trim(),
      product_category_group_id,
      description: description.trim(),
      notes: notes.trim(),
      image_url: image_url.trim() || null,
    };
    return form.save(() => (id ? update({ id, payload }) : create(payload)), {
      validate: () => requireFields({ product_category_name }, copy('required')),
      successMessage: id ? t('productCategories.categoryUpdated') : copy('created'),
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'productCategories.edit' : 'productCategories.new')}
      confirmLabel={id ? t('categories.update') : copy('create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('productCategories.info')} hint={t('productCategories.infoHint')}>
          <CrudTextField
            {...form.text('product_category_name')}
            label={t('categories.name')}
            placeholder={t('productCategories.example')}
            required
          />
          {list.error && !groups && <RetryLine message={list.error.message} onRetry={list.onRetry} />}
          <CrudSelectField
            loading={!groups && !list.error}
            {...form.pick('product_category_group_id')}
            label={t('productCategories.group')}
            placeholder={t('productCategories.ungrouped')}
            options={(groups ?? []).map((group) => ({ value: group.id, label: group.group_name || `Group #${group.id}` }))}
            allowClear
          />
        </FormTile>
        <FormTile title={t('productCategories.image')}>
          <CrudImageUploadField
            {...form.text('image_url')}
            label={t('productCategories.image')}
            onClear={() => form.set({ image_url: '' })}
          />
        </FormTile>
        <FormTile title={t('productCategories.about')}>
          <DescriptionField {...form.text('description')} />
          <CrudTextField
            {...form.text('notes')}
            label={t('productCategories.notes')}
            placeholder={t('productCategories.notes')}
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
