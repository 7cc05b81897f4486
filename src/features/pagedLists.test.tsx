import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { intercept, respondWith } from '@/testing/intercept';
import { signIn } from '@/testing/signIn';
import { usePurchaseOrdersInfiniteQuery } from './stock/purchasing/api';
import { useIngredientOptionsQuery, useIngredientsInfiniteQuery } from './stock/recipesApi';
import { useTransferPages } from './stock/transfers/api';
import { useReviewInboxInfiniteQuery } from './storefront/reviews/api';

jest.mock('expo-router', () => ({ useFocusEffect: jest.requireActual('react').useEffect }));

const cache = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: 0 } } });
const wrapper = ({ children }: { children: ReactNode }) => <QueryClientProvider client={cache}>{children}</QueryClientProvider>;

async function respondInTwoPages() {
  await signIn();
  for (const id of [1, 2])
    intercept(
      new RegExp(`[?&]page=${id}(&|$)`),
      respondWith(200, { status: true, data: [{ id }], metadata: { has_next_page: false, page_total: 2 } }),
    );
}

type List = { rows: { id: number }[]; hasNextPage: boolean; fetchNextPage: () => Promise<unknown> };

test.each<[string, () => List]>([
  ['purchase orders', () => usePurchaseOrdersInfiniteQuery({})],
  ['ingredients', () => useIngredientsInfiniteQuery({ search: '', low: false })],
  ['transfers', () => useTransferPages({})],
  ['reviews', () => useReviewInboxInfiniteQuery({})],
])('the last page of the %s can be loaded if only the number of pages shows that there is another page', async (_, useList) => {
  await respondInTwoPages();
  const { result } = renderHook(useList, { wrapper });
  await waitFor(() => expect(result.current.hasNextPage).toBe(true));
  await act(async () => void (await result.current.fetchNextPage()));
  await waitFor(() => expect(result.current.rows.map(({ id }) => id)).toEqual([1, 2]));
  expect(result.current.hasNextPage).toBe(false);
});

test('a recipe can use every ingredient, not only those of the first page', async () => {
  await respondInTwoPages();
  const { result } = renderHook(useIngredientOptionsQuery, { wrapper });
  await waitFor(() => expect(result.current.data?.map(({ id }) => id)).toEqual([1, 2]));
});
