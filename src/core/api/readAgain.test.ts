import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { madeOf, readAgain, setCovered } from './readAgain';

test('a list that is stale for two reasons is read once, and one that is not stale is left alone', async () => {
  const cache = new QueryClient({ defaultOptions: { queries: { staleTime: Infinity, gcTime: Infinity } } });
  const reads: string[] = [];
  const show = (root: string, ...copied: string[]) =>
    new QueryObserver(cache, {
      queryKey: [root, 'options'],
      queryFn: async () => reads.push(root),
      initialData: 0,
      meta: madeOf(...copied),
    }).subscribe(() => {});
  show('price-rules', 'products');
  show('coupons', 'products', 'price-rules');
  show('resellers', 'customers');

  await readAgain(cache, ['price-rules'], ['products']);
  expect(reads.sort()).toEqual(['coupons', 'price-rules']);
});

test('a list under another page is read again, and keeps nobody waiting', async () => {
  const cache = new QueryClient({ defaultOptions: { queries: { staleTime: Infinity, gcTime: Infinity } } });
  let letGo = () => {};
  const turn = new Promise<void>((done) => {
    letGo = done;
  });
  const list = new QueryObserver(cache, { queryKey: ['orders'], queryFn: () => turn.then(() => 1), initialData: 0 });
  list.subscribe(() => {});
  const { queryHash } = list.getCurrentQuery();
  setCovered(queryHash, true);
  await readAgain(cache, ['orders']);
  expect(list.getCurrentResult()).toMatchObject({ data: 0, isFetching: true });
  letGo();
  await turn;
  setCovered(queryHash, false);
  await readAgain(cache, ['orders']);
  expect(list.getCurrentResult().data).toBe(1);
});
