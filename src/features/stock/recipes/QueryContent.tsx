import type { ReactNode } from 'react';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import '@/texts/stock/recipes';
import { useFailureText } from './errors';

type QueryResult<Data> = { data?: Data; error: unknown; refetch: () => unknown };
type QueryContentProps<Data> = { query: QueryResult<Data>; placeholders?: number; children: (data: Data) => ReactNode };

/**
 * Renders the data of a query. Before the first response, renders placeholders or an error. If a later request fails, the data
 * stays below the error.
 */
export function QueryContent<Data>({ query: { data, error, refetch }, placeholders = 3, children }: QueryContentProps<Data>) {
  const failureText = useFailureText();
  return (
    <>
      {!!error && <RetryLine message={failureText(error)} onRetry={() => refetch()} />}
      {data ? children(data) : !error && <SkeletonRows count={placeholders} />}
    </>
  );
}
