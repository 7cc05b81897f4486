import { CrudLoadMore } from './paging';

type List = { rows: unknown[]; total: number; hasNextPage: boolean; isFetchingNextPage: boolean; fetchNextPage: () => unknown };

/** The button under a list of `usePagedQuery`, for as long as there is more. */
export const NextPage = ({ list }: { list: List }) =>
  list.hasNextPage && (
    <CrudLoadMore
      remaining={Math.max(0, list.total - list.rows.length)}
      loading={list.isFetchingNextPage}
      onPress={() => list.fetchNextPage()}
    />
  );
