/*
 * Shows the placeholder, the error or the content of a query. An error does not hide data that is
 * already there: the retry line then appears above the content. Placeholders appear only while
 * there is neither data nor an error.
 */
import type { ReactNode } from 'react';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import '@/texts/stock/recipes';
import { useFailureText } from './errors';

type QueryResult<Data> = { data?: Data; error: unknown; refetch: () => unknown };
type QueryContentProps<Data> = { query: QueryResult<Data>; placeholders?: number; children: (data: Data) => ReactNode };

export function QueryContent<Data>({ query: { data, error, refetch }, placeholders = 3, children }: QueryContentProps<Data>) {
  const failureText = useFailureText();
  return (
    <>
      {!!error && <RetryLine message={failureText(error)} onRetry={() => refetch()} />}
      {data ? children(data) : !error && <SkeletonRows count={placeholders} />}
    </>
  );
}
