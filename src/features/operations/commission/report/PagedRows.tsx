import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { Txt } from '@/kit/Txt';
import { Pager } from '@/ui/crud/paging';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { Outdated } from '@/ui/Outdated';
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

/** Shows a page of a list inside a card. Without rows, shows placeholders, an error or `emptyText`. */
export function PagedRows<Row>({
  query: { data, error, isPending, isPlaceholderData, refetch },
  page,
  perPage,
  onPage,
  emptyText,
  children,
}: Props<Row>) {
  const locale = useLocale();
  // A new filter starts at page 1, so the rows that are still visible may belong to the old filter.
  const isOutdated = isPlaceholderData && page === 1;
  if (isPending || (isOutdated && !data?.rows.length)) return <SkeletonRows count={3} withIcon={false} />;
  const pages = Math.ceil((data?.total ?? 0) / perPage);
  return (
    <>
      {error && <RetryLine message={commissionErrorMessage(error, locale)} onRetry={refetch} />}
      {data?.rows.length ? (
        <Outdated when={isOutdated} style={styles.rows}>
          {children(data.rows)}
        </Outdated>
      ) : (
        !error && <Txt v="small">{emptyText}</Txt>
      )}
      {Math.max(page, pages) > 1 && <Pager page={page} pages={pages} onPage={onPage} />}
    </>
  );
}

const styles = StyleSheet.create({ rows: { gap: 14 } });
