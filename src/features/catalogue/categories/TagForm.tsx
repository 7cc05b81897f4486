/*
 * Edits one tag, with its name, description, group, positions and active switch. A group exists
 * only as a name and a position on its tags, so the user either types a name or picks one from the
 * chips of known groups. Picking a chip can also fill in the position of that group. Saving first
 * validates the values and then leaves the rest to the form record.
 */
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/categories';
import { GROUP_SORT_MAX, groupSortOf, type tagRecord } from './api';
import { DescriptionField, OrderField } from './fields';
import { GROUP_NAME_MAX, type TagGroup } from './tagGroups';

/**
 * Each group must hold at least one tag, with the lowest position first, because the position of a
 * group is read from `tags[0]`.
 */
type Props = { form: RecordForm<typeof tagRecord>; groups: TagGroup[] };

export function TagForm({ form, groups }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  // `id` is missing for a new tag. Besides the texts, it decides whether a chip may change the
  // position.
  const { id, tag_name, group_sort } = form.values;
  // Trimmed so that a name typed with outer spaces still selects its chip and is not measured as
  // too long.
  const groupName = form.values.group_name.trim();
  const groupOrderOf = (name: string) => groupSortOf(groups.find((group) => group.name === name)?.tags[0].group_sort);
  function chooseSuggestion(name: string) {
    // A position counts as typed if it is neither 0 nor the position of the group named so far. If
    // a new tag goes from a group at 3 to one at 5, the 3 is replaced by 5, but a typed 8 stays.
    const isPositionTyped = group_sort !== 0 && group_sort !== groupOrderOf(groupName);
    // The default position 0 of a new tag would move the whole group to the front.
    form.set({ group_name: name, ...(!id && !isPositionTyped && { group_sort: groupOrderOf(name) }) });
  }
  const save = () =>
    form.save({
      // A null means that the field has no error.
      validate: () => ({
        ...requireFields({ tag_name }, copy('required')),
        group_name: groupName.length > GROUP_NAME_MAX ? t('r18.tag.groupTooLong') : null,
      }),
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
          {groups.length > 0 && (
            <ChipTabs
              scroll
              accessibilityLabel={t('r18.tag.suggestions')}
              options={groups.map(({ name }) => ({ key: name, label: name }))}
              value={groupName}
              onChange={chooseSuggestion}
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
