import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { BentoChoice } from '@/ui/bento/BentoPieces';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/categories';
import { type ProductTag, type TagBody, useCreateProductTagMutation, useUpdateProductTagMutation } from './api';
import { DescriptionField, OrderField } from './fields';
import { GROUP_NAME_MAX, GROUP_SORT_MAX, groupSortOf } from './tagGroups';

export const isTagActive = (tag?: ProductTag): boolean => Number(tag?.is_active ?? 1) === 1;

/** A tag as its form holds it; without one, the blank form. */
export const tagValues = (tag?: ProductTag) => ({
  id: tag?.id,
  tag_name: tag?.tag_name ?? '',
  description: tag?.description ?? '',
  sort_order: Number(tag?.sort_order) || 0,
  active: isTagActive(tag),
  group_name: tag?.group_name ?? '',
  group_sort: Number(tag?.group_sort) || 0,
});

type Props = { form: CrudForm<ReturnType<typeof tagValues>>; groupNames: string[] };

export function TagForm({ form, groupNames }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const locale = useLocale();
  const create = useCreateProductTagMutation();
  const update = useUpdateProductTagMutation();
  const { id, tag_name, description, sort_order, active, group_sort } = form.values;
  const groupName = form.values.group_name.trim();

  async function write() {
    const payload: TagBody = {
      tag_name: tag_name.trim(),
      description: description.trim(),
      sort_order,
      is_active: active ? 1 : 0,
      group_name: groupName || null,
      group_sort: groupSortOf(group_sort),
    };
    await (id ? update({ id, payload }) : create(payload)).catch((cause) => {
      throw new Error(r18ErrorMessage(cause, locale), { cause });
    });
  }

  const save = () =>
    form.save(write, {
      validate: () => ({
        ...requireFields({ tag_name }, copy('required')),
        group_name: groupName.length > GROUP_NAME_MAX ? t('r18.tag.groupTooLong') : null,
      }),
      successMessage: copy(id ? 'saved' : 'created'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'tags.edit' : 'tags.new')}
      confirmLabel={id ? t('categories.update') : copy('create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('tags.info')}>
          <CrudTextField {...form.text('tag_name')} label={t('categories.name')} placeholder={t('tags.example')} required />
          <DescriptionField {...form.text('description')} />
        </FormTile>
        <FormTile title={t('r18.tag.groupTile')} hint={t('r18.tag.groupHint')}>
          <CrudTextField
            {...form.text('group_name')}
            label={t('r18.tag.group')}
            placeholder={t('r18.tag.groupPh')}
            maxLength={GROUP_NAME_MAX}
          />
          {groupNames.length > 0 && (
            <BentoChoice
              accessibilityLabel={t('r18.tag.suggestions')}
              keys={groupNames}
              value={groupName}
              onChange={(name) => form.set({ group_name: name })}
              chipOf={(name) => ({ label: name })}
            />
          )}
          <OrderField
            {...form.pick('group_sort')}
            label={t('r18.tag.groupSort')}
            helperText={t('r18.tag.groupSortHint')}
            max={GROUP_SORT_MAX}
          />
        </FormTile>
        <FormTile title={t('tags.status')}>
          <OrderField {...form.pick('sort_order')} label={t('categories.sortOrder')} />
          <SwitchRow {...form.toggle('active')} title={t('tags.active')} hint={t('tags.activeHint')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
