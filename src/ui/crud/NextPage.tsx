import { CrudLoadMore } from './paging';

type List = { rows: unknown[]; total: number; hasNextPage: boolean; isFetching: boolean; fetchNextPage: () => unknown };

/** The button under a list of `usePagedQuery`, for as long as there is more. After a failure it asks for the same page again. */
export const NextPage = ({ list, uncounted }: { list: List; uncounted?: boolean }) =>
  list.hasNextPage && (
    // Busy while the rows in sight are read again, too: the next page would take the place of that.
    <CrudLoadMore
      remaining={uncounted ? undefined : Math.max(0, list.total - list.rows.length)}
      loading={list.isFetching}
      onPress={() => list.fetchNextPage()}
    />
  );
