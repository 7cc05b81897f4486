/*
 * Shows the product tags in sections by group, with a search, a form and a row menu. The tags come
 * as one list in the response of the category query, so searching and paging work on rows in
 * memory. The search narrows the list, the load-more step cuts it, and the sections are built from
 * what is left. The form gets its groups from the uncut list instead, so its suggestions do not
 * change with the search.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { matching } from '@/lib/text/search';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useLoadMore } from '@/ui/crud/paging';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import '@/texts/catalogue/categories';
import { isTagActive, type ProductTag, tagRecord, useDeleteProductTagMutation, useProductCategoriesQuery } from './api';
import { TagForm } from './TagForm';
import { groupTags } from './tagGroups';

export function TagsScreen() {
  const t = useT();
  // Called without parameters, because the tags in the response do not depend on the search or
  // page of the categories.
  const { data, error, isLoading, isRefetching, refetch } = useProductCategoriesQuery();
  const form = useRecordForm(tagRecord);
  const [search, setSearch] = useState('');

  // Both a loading list and a list without tags are empty here, so the summary checks `data`
  // itself to choose between a dash and 0.
  const tags = data?.tags ?? [];
  const found = matching(tags, search, (tag) => [tag.tag_name]);
  // The search is passed along with the page size of 20, since a new search gives a different list
  // to page through.
  const { visible, button } = useLoadMore(found, 20, [search]);

  const menu = useRowMenu({
    kind: 'tag',
    nameOf: (tag) => tag.tag_name,
    onEdit: form.edit,
    onDelete: useDeleteProductTagMutation(),
  });

  return (
    <ListLayout
      pull={{ refreshing: isRefetching, onRefresh: refetch }}
      add={{ label: t('tags.add'), onPress: () => form.open() }}
      summary={
        <BentoTile
          tone="accent"
          icon="tag"
          label={t('tags.total')}
          value={data ? String(tags.length) : '–'}
          caption={t('tags.caption')}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('tags.search') }}
      state={{
        isLoading,
        error,
        errorTitle: t('categories.loadFailed'),
        onRetry: refetch,
        isEmpty: found.length === 0,
        emptyIcon: 'tag',
        emptyTitle: t('tags.empty'),
        emptyDescription: t('tags.emptyHint'),
      }}
      rows={<TagSections tags={visible} onEdit={form.edit} onMenu={menu.open} />}
    >
      {button}

      <TagForm form={form} groups={groupTags(tags).groups} />
      {menu.sheets}
    </ListLayout>
  );
}

/** Shows the tags by group. If no tag in the list has a group, shows a plain list in the order of the back end. */
function TagSections({ tags, ...handlers }: { tags: ProductTag[] } & Omit<MenuRowProps<ProductTag>, 'row'>) {
  const t = useT();
  // Only the tags passed in are grouped, so the number in a heading is the number of rows below
  // it.
  const { groups, ungrouped } = groupTags(tags);
  // Passes `tags` and not `ungrouped`, because `groupTags` sorts its lists and the order of the
  // back end would be lost.
  if (groups.length === 0) return <BentoRows rows={tags} Row={TagRow} {...handlers} />;
  // Tags without a group come last, under an empty name that the heading replaces with a text. The
  // empty name is also a unique key, because `groupTags` leaves it out of `groups`.
  const sections = ungrouped.length > 0 ? [...groups, { name: '', tags: ungrouped }] : groups;
  return (
    <View style={styles.sections}>
      {sections.map(({ name, tags: rows }) => (
        <View key={name} style={styles.section}>
          <Txt v="smallBold" accessibilityRole="header" style={styles.heading}>
            {`${name || t('r18.tag.ungrouped')} · ${rows.length}`}
          </Txt>
          <BentoRows rows={rows} Row={TagRow} {...handlers} />
        </View>
      ))}
    </View>
  );
}

function TagRow(props: MenuRowProps<ProductTag>) {
  const t = useT();
  const { tag_name, description, sort_order } = props.row;
  // The icon and the second line both use this value, so they agree for a tag without `is_active`
  // too.
  const active = isTagActive(props.row);
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="tag" tone={active ? 'soft' : 'warning'} />}
      title={tag_name || t('categories.unnamed')}
      lines={[
        description || t('categories.noDescription'),
        `${t('categories.sort', { order: sort_order ?? 0 })} · ${t(active ? 'tags.active' : 'tags.inactive')}`,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  sections: { gap: 18 },
  section: { gap: 8 },
  heading: { paddingHorizontal: 4 },
});
