import type { UseQueryResult } from '@tanstack/react-query';
import { type ComponentType, type ReactNode, useState } from 'react';
import type { ListPage, ListParams } from '@/core/api/listQuery';
import type { GlyphName } from '@/kit/icons/Glyph';
import { BentoRows } from '@/ui/bento/BentoList';
import type { MenuRowProps } from '@/ui/crud/MenuRow';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { ListLayout } from './ListLayout';
import { useGrowingList } from './useGrowingList';
import { useRowMenu } from './useRowMenu';

type Props<Item, Page> = {
  useList: (params: ListParams) => UseQueryResult<Page & ListPage<Item>>;
  /** How long a search must rest before it is asked. */
  searchDelay?: number;
  initialSearch?: string;
  icon: GlyphName;
  words: Record<'add' | 'search' | 'loadFailed' | 'empty' | 'emptyHint', string> & { noMatch?: string; emptyAction?: string };
  /** There is no total until the list has answered. */
  summary: (total: number | undefined, isLoading: boolean) => ReactNode;
  Row: ComponentType<MenuRowProps<Item>>;
  /** Between the search and the rows. */
  preview?: (rows: Item[]) => ReactNode;
  onAdd: (rows: Item[]) => void;
  menu: Parameters<typeof useRowMenu<Item & { id: number }>>[0];
  /** The form. Its selects get their choices with the list. */
  children: (page: Page | undefined) => ReactNode;
};

/** A page whose records are searched, added, edited and deleted. */
export function RecordsPage<Item extends { id: number }, Page>(props: Props<Item, Page>) {
  const { useList, searchDelay, icon, words, summary, Row, onAdd, children } = props;
  const [search, setSearch] = useState(props.initialSearch ?? '');
  const rested = useDebouncedValue(searchDelay ? search : '', searchDelay);
  const list = useGrowingList(useList, searchDelay ? rested : search);
  const menu = useRowMenu<Item>(props.menu);
  const add = () => onAdd(list.rows);

  return (
    <ListLayout
      pull={list.pull}
      add={{ label: words.add, onPress: add }}
      summary={summary(list.page?.total, list.state.isLoading)}
      search={{ value: search, onChangeText: setSearch, placeholder: words.search }}
      chips={props.preview?.(list.rows)}
      state={{
        ...list.state,
        errorTitle: words.loadFailed,
        emptyIcon: icon,
        emptyTitle: words.empty,
        emptyDescription: (search.trim() && words.noMatch) || words.emptyHint,
        emptyActionLabel: search.trim() ? undefined : words.emptyAction,
        onEmptyAction: add,
      }}
      rows={<BentoRows<MenuRowProps<Item>> rows={list.rows} Row={Row} onEdit={props.menu.onEdit} onMenu={menu.open} />}
    >
      {list.button}
      {children(list.page)}
      {menu.sheets}
    </ListLayout>
  );
}
