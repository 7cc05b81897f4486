import { notifyManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import {
  type MediaListParams,
  useDeleteMedia,
  useMediaDetail,
  useMediaInfiniteList,
  useMediaList,
  useMediaStats,
} from './mediaApi';

notifyManager.setNotifyFunction(act);
// These tests have no navigation, so the page always has the focus.
jest.mock('expo-router', () => ({ useFocusEffect: jest.requireActual('react').useEffect }));
const cache = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: 0 }, mutations: { gcTime: 0 } } });
const wrapper = ({ children }: { children: ReactNode }) => <QueryClientProvider client={cache}>{children}</QueryClientProvider>;

let requests: string[];
beforeEach(async () => {
  cache.clear();
  for (const file of testShop().store.rows('media')) file.deleted_at = null;
  await signIn();
  const realFetch = globalThis.fetch;
  requests = [];
  globalThis.fetch = (input, init) => {
    requests.push(String(input).replace(/^.*\/api\//, ''));
    return realFetch(input, init);
  };
});

test.each<[MediaListParams, string]>([
  [{}, 'media?page=1&limit=30'],
  [{ search: '   ', kind: '', unused: false }, 'media?page=1&limit=30'],
  [
    { search: ' es teh ', kind: 'IMAGE', unused: true, page: 2, limit: 5 },
    'media?search=es+teh&kind=IMAGE&unused=1&page=2&limit=5',
  ],
])('the parameters %j send the request "%s"', async (params, path) => {
  const { result } = renderHook(() => useMediaList(params), { wrapper });
  await waitFor(() => expect(result.current.isSuccess).toBe(true));
  expect(requests).toEqual([path]);
});

test('the list loads one more page at a time, until the last page', async () => {
  const { result } = renderHook(() => useMediaInfiniteList({ limit: 20 }), { wrapper });
  await waitFor(() => expect(result.current.hasNextPage).toBe(true));
  await act(() => result.current.fetchNextPage());
  await waitFor(() =>
    expect(result.current.data?.pages.map(({ page, rows }) => [page, rows.length])).toEqual([
      [1, 20],
      [2, 15],
    ]),
  );
  expect(result.current.hasNextPage).toBe(false);
});

test('without an open file, no request is sent', () => {
  renderHook(() => useMediaDetail(null), { wrapper });
  expect(requests).toEqual([]);
});

test('a file in use is deleted only if forced; otherwise, the records that use it are returned', async () => {
  const { store } = testShop();
  const [file] = store.rows('media');
  const owner = store.rows('users')[0];
  owner.profile_picture = file.file_key;
  const { result } = renderHook(() => ({ remove: useDeleteMedia(), stats: useMediaStats() }), { wrapper });
  await waitFor(() => expect(result.current.stats.data?.count).toBe(35));

  const remove = (force: boolean) => act(() => result.current.remove.mutateAsync({ id: file.id, force }));
  expect(await remove(false)).toEqual({ inUse: [{ source: 'users', record_id: owner.id, label: owner.fullname }] });
  expect(file.deleted_at).toBeNull();
  expect(await remove(true)).toEqual({ inUse: null });
  await waitFor(() => expect(result.current.stats.data?.count).toBe(34));
});

test.each([
  [409, { inUse: [] }],
  [200, 'In use'],
])('if the back end refuses with HTTP %i and names no records, the result is %j', async (status, outcome) => {
  const { result } = renderHook(() => useDeleteMedia(), { wrapper });
  globalThis.fetch = async () => Response.json({ status: false, code: 'IN_USE', message: 'In use' }, { status });
  const received = await act(() => result.current.mutateAsync({ id: 1 }).catch((error: Error) => error.message));
  expect(received).toEqual(outcome);
});
