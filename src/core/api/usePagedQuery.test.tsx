import { keepPreviousData, notifyManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { usePagedQuery } from './usePagedQuery';

notifyManager.setNotifyFunction(act);
// In sight all the time.
jest.mock('expo-router', () => ({ useFocusEffect: jest.requireActual('react').useEffect }));

let cache: QueryClient;
let asked: string[];
let lineIsCut: boolean;
let cutAfter: string | undefined;
let turn: Promise<void> | undefined;
/** Newest first, two a page. */
let ids: Record<string, number[]>;

beforeEach(() => {
  cache = new QueryClient({ defaultOptions: { queries: { retry: false, staleTime: 30_000 } } });
  asked = [];
  lineIsCut = false;
  cutAfter = undefined;
  turn = undefined;
  ids = { all: [5, 4, 3, 2, 1], odd: [5, 3, 1] };
});
afterEach(() => cache.clear());

async function read(filter: string, page: number) {
  asked.push(filter + page);
  await turn;
  if (lineIsCut) throw new Error('Tidak ada koneksi');
  lineIsCut = cutAfter === filter + page;
  const data = ids[filter].slice(page * 2 - 2, page * 2).map((id) => ({ id }));
  return { data, metadata: { item_total: ids[filter].length, has_next_page: page * 2 < ids[filter].length } };
}

const wrapper = ({ children }: { children: ReactNode }) => <QueryClientProvider client={cache}>{children}</QueryClientProvider>;

async function openList() {
  const { result, rerender, unmount } = renderHook(
    (filter: string) => usePagedQuery([filter], (page) => read(filter, page), { placeholderData: keepPreviousData }),
    { wrapper, initialProps: 'all' },
  );
  const shows = (...rows: number[]) => waitFor(() => expect(result.current.rows.map(({ id }) => id)).toEqual(rows));
  const more = () => act(async () => void (await result.current.fetchNextPage()));
  await waitFor(() => expect(result.current.isFetching).toBe(false));
  return { result, rerender, unmount, shows, more };
}

test('a page that fails leaves the rows, and is asked for again', async () => {
  const { result, shows, more } = await openList();
  lineIsCut = true;
  await more();
  await waitFor(() => expect(result.current).toMatchObject({ isError: true, hasNextPage: true, total: 5 }));
  await shows(5, 4);
  lineIsCut = false;
  await act(async () => void (await result.current.retry()));
  await shows(5, 4, 3, 2);
  expect(asked).toEqual(['all1', 'all2', 'all2']);
});

test('a row that was added meanwhile makes neither a gap nor a double', async () => {
  const { result, shows, more } = await openList();
  ids.all.unshift(6);
  await more();
  await shows(5, 4, 3);
  expect(result.current.total).toBe(6);
  await act(async () => void (await result.current.refetch()));
  await shows(6, 5, 4, 3);
});

test('rows that others have deleted leave no gap', async () => {
  const { result, shows, more } = await openList();
  ids.all = [4, 3, 2, 1];
  await more();
  await shows(4, 3, 2, 1);
  expect(result.current.total).toBe(4);
});

test('nor where the line went down before it was closed', async () => {
  ids.all = [7, 6, 5, 4, 3, 2, 1];
  const { shows, more } = await openList();
  ids.all.shift();
  cutAfter = 'all2';
  await more();
  await shows(7, 6, 4, 3);
  lineIsCut = false;
  cutAfter = undefined;
  await more();
  await shows(6, 5, 4, 3, 2, 1);
});

test('another filter leaves all rows until its own are here; whoever comes back begins with the first page', async () => {
  const first = await openList();
  await first.more();
  await first.shows(5, 4, 3, 2);
  let letGo = () => {};
  turn = new Promise((done) => {
    letGo = done;
  });
  first.rerender('odd');
  await act(async () => {});
  expect(first.result.current.rows).toHaveLength(4);
  letGo();
  await first.shows(5, 3);
  first.rerender('all');
  await first.shows(5, 4);

  await first.more();
  await first.shows(5, 4, 3, 2);
  first.unmount();
  await act(async () => {});
  asked = [];
  const second = await openList();
  await second.shows(5, 4);
  expect(asked).toEqual([]);
});

test('a list that starts again reads its first page alone', async () => {
  const { result, shows, more } = await openList();
  await more();
  await shows(5, 4, 3, 2);
  asked = [];
  act(() => result.current.toFirstPage());
  await shows(5, 4);
  ids.all.unshift(6);
  await act(() => cache.invalidateQueries());
  await shows(6, 5);
  expect(asked).toEqual(['all1']);
});
