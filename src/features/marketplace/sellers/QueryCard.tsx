import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CrudListState } from '@/ui/crud/CrudListState';
import { EmptyState } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { SectionCard } from '@/ui/tiles/SectionCard';

type Props<Data> = {
  title: string;
  subtitle?: string;
  query: { data?: Data; error: unknown; isPending: boolean; refetch: () => unknown };
  errorTitle: string;
  /** Set this if there are no records. The card then shows this text instead of the children. */
  empty?: ComponentProps<typeof EmptyState> | false;
  children: (data: Data) => ReactNode;
};

/** A card with the data of a query. If the query fails, only this card shows an error, not the whole page. */
export function QueryCard<Data>({ query, errorTitle, empty, children, ...head }: Props<Data>) {
  const { data, error, isPending, refetch } = query;
  return (
    <SectionCard {...head}>
      {isPending ? (
        <SkeletonRows count={3} withIcon={false} />
      ) : (
        <CrudListState error={error} errorTitle={errorTitle} onRetry={() => refetch()} isEmpty={!data}>
          {empty ? <EmptyState {...empty} /> : <View style={styles.column}>{data && children(data)}</View>}
        </CrudListState>
      )}
    </SectionCard>
  );
}

const styles = StyleSheet.create({ column: { gap: 14 } });
