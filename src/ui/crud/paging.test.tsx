import { fireEvent, renderHook, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Txt } from '@/kit/Txt';
import { renderKit } from '@/testing/renderKit';
import { useAppendPages, useKeepPrevious, useLoadMore } from './paging';

function LocalList({ search }: { search: string }) {
  const { visible, button } = useLoadMore(Array.from({ length: 45 }), 20, [search]);
  return (
    <>
      <Txt>{`${visible.length} baris`}</Txt>
      {button}
    </>
  );
}

test('a long list grows by a page and starts again with a new search', () => {
  const list = renderKit(<LocalList search="" />);
  fireEvent.press(screen.getByText('Tampilkan lebih banyak · 25 lagi'));
  list.rerender(<LocalList search="" />);
  fireEvent.press(screen.getByText('Tampilkan lebih banyak · 5 lagi'));
  expect(screen.getByText('45 baris')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
  for (const search of ['kopi', '']) {
    list.rerender(<LocalList search={search} />);
    expect(screen.getByText('20 baris')).toBeTruthy();
  }
});

type ServerListProps = { filter: string; replies: Record<string, string[]> };

function ServerList({ filter, replies }: ServerListProps) {
  const [page, setPage] = useState(1);
  const { rows } = useAppendPages(replies[filter + page], page, [filter], setPage);
  return <Txt onPress={() => setPage(page + 1)}>{`${page}: ${rows.join(' ')}`}</Txt>;
}

test('pages gather into one list, and a new filter starts at its first page', () => {
  const replies: ServerListProps['replies'] = { a1: ['kopi', 'teh'], b1: ['roti'], b2: ['susu'] };
  const list = renderKit(<ServerList filter="a" replies={replies} />);
  fireEvent.press(screen.getByText('1: kopi teh'));
  // The second page is still on its way.
  expect(screen.getByText('2: kopi teh')).toBeTruthy();
  list.rerender(<ServerList filter="a" replies={{ ...replies, a2: ['gula'] }} />);
  expect(screen.getByText('2: kopi teh gula')).toBeTruthy();

  // These pages are here at once, from an earlier visit.
  list.rerender(<ServerList filter="b" replies={replies} />);
  fireEvent.press(screen.getByText('1: roti'));
  expect(screen.getByText('2: roti susu')).toBeTruthy();
  list.rerender(<ServerList filter="a" replies={{}} />);
  expect(screen.getByText('1: ')).toBeTruthy();
});

test('a row that slid onto the next page is listed once', () => {
  const pages = [
    [{ id: 3 }, { id: 2 }],
    [{ id: 2 }, { id: 1 }],
  ];
  const list = renderHook((page: number) => useAppendPages(pages[page - 1], page, [], () => {}), { initialProps: 1 });
  list.rerender(2);
  expect(list.result.current.rows.map(({ id }) => id)).toEqual([3, 2, 1]);
});

test('old rows stay while there are no new ones; null is an answer', () => {
  const kept = renderHook(useKeepPrevious<string | null>, { initialProps: 'A' });
  const given = (value: string | null | undefined) => {
    kept.rerender(value as string);
    return kept.result.current;
  };
  expect([given(undefined), given('B'), given(undefined), given(null), given(undefined)]).toEqual(['A', 'B', 'B', null, null]);
});
