import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { CrudImageUploadField } from '@/ui/media/CrudImageUploadField';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/categories';
import type { CategoryGroup, categoryRecord } from './api';
import { DescriptionField } from './fields';

type Props = {
  form: RecordForm<typeof categoryRecord>;
  groups?: CategoryGroup[];
  optionsQuery: OptionsQuery;
};

export function CategoryForm({ form, groups, optionsQuery }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, product_category_name } = form.values;
  const save = () =>
    form.save({
      validate: () => requireFields({ product_category_name }, copy('required')),
      successMessage: id ? t('productCategories.categoryUpdated') : undefined,
    });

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
          <CrudSelectField
            {...form.pick('product_category_group_id')}
            label={t('productCategories.group')}
            placeholder={t('productCategories.ungrouped')}
            options={(groups ?? []).map((group) => ({ value: group.id, label: group.group_name || `Group #${group.id}` }))}
            optionsQuery={optionsQuery}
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
