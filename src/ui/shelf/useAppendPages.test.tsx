/*
 * Tests how `useAppendPages` collects pages, both in a small component with its own page state and
 * directly as a hook.
 */
import { fireEvent, renderHook, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Txt } from '@/kit/Txt';
import { renderKit } from '@/testing/renderKit';
import { useAppendPages } from './useAppendPages';

type ServerListProps = { filter: string; responses: Record<string, string[]> };

/**
 * Responses are keyed by filter and page, such as `a1`. A missing key gives undefined, which the
 * hook treats as a page that is still loading.
 */
function ServerList({ filter, responses }: ServerListProps) {
  const [page, setPage] = useState(1);
  const { rows } = useAppendPages(responses[filter + page], page, [filter], setPage);
  return <Txt onPress={() => setPage(page + 1)}>{`${page}: ${rows.join(' ')}`}</Txt>;
}

test('all loaded pages are one list, and a new filter starts at its first page', () => {
  const responses: ServerListProps['responses'] = { a1: ['kopi', 'teh'], b1: ['roti'], b2: ['susu'] };
  const list = renderKit(<ServerList filter="a" responses={responses} />);
  fireEvent.press(screen.getByText('1: kopi teh'));
  // The second page is still loading.
  expect(screen.getByText('2: kopi teh')).toBeTruthy();
  list.rerender(<ServerList filter="a" responses={{ ...responses, a2: ['gula'] }} />);
  expect(screen.getByText('2: kopi teh gula')).toBeTruthy();

  // The pages of this filter are available at once.
  list.rerender(<ServerList filter="b" responses={responses} />);
  fireEvent.press(screen.getByText('1: roti'));
  expect(screen.getByText('2: roti susu')).toBeTruthy();
  // The filter changes while page 2 is shown, so the page goes back to 1. The earlier rows of `a`
  // are gone too, because the hook keeps only the pages of the current filter.
  list.rerender(<ServerList filter="a" responses={{}} />);
  expect(screen.getByText('1: ')).toBeTruthy();
});

test('a row that has moved to the next page is listed once', () => {
  const pages = [
    [{ id: 3 }, { id: 2 }],
    [{ id: 2 }, { id: 1 }],
  ];
  // The `[]` is a new array on each render, but its JSON text stays the same, so page 1 is kept.
  const list = renderHook((page: number) => useAppendPages(pages[page - 1], page, [], () => {}), { initialProps: 1 });
  list.rerender(2);
  // Row 2 is on both pages and keeps its first place.
  expect(list.result.current.rows.map(({ id }) => id)).toEqual([3, 2, 1]);
});
