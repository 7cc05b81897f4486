import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { Txt } from '@/kit/Txt';
import { Pager } from '@/ui/crud/paging';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import type { Page } from '../api';
import { commissionErrorMessage } from '../errors';

type Props<Row> = {
  query: UseQueryResult<Page<Row>>;
  page: number;
  perPage: number;
  onPage: (page: number) => void;
  emptyText: string;
  children: (rows: Row[]) => ReactNode;
};

/** One page of a list within a card, or what stands in its place. */
export function PagedRows<Row>({
  query: { data, error, isPending, refetch },
  page,
  perPage,
  onPage,
  emptyText,
  children,
}: Props<Row>) {
  const locale = useLocale();
  if (isPending) return <SkeletonRows count={3} withIcon={false} />;
  const pages = Math.ceil((data?.total ?? 0) / perPage);
  return (
    <>
      {error && <RetryLine message={commissionErrorMessage(error, locale)} onRetry={refetch} />}
      {data?.rows.length ? children(data.rows) : !error && <Txt v="small">{emptyText}</Txt>}
      {Math.max(page, pages) > 1 && <Pager page={page} pages={pages} onPage={onPage} />}
    </>
  );
}
