import type { ReactNode } from 'react';
import { View } from 'react-native';
import { CrudListState } from '@/ui/crud/CrudListState';
import { SkeletonList } from '@/ui/skeleton/layouts';
import { columnStyle, Note } from '../CardContent';

type Props = {
  query: { data?: unknown; error: unknown; isPending: boolean; refetch: () => unknown };
  errorTitle: string;
  placeholder?: ReactNode;
  /** The text if there are no rows. */
  empty?: string;
  children: ReactNode[];
};

export function SectionRows({
  query,
  errorTitle,
  placeholder = <SkeletonList count={3} withMedia={false} />,
  empty,
  children,
}: Props) {
  if (query.isPending) return placeholder;
  return (
    <CrudListState error={query.error} errorTitle={errorTitle} onRetry={() => query.refetch()} isEmpty={!query.data}>
      <View style={columnStyle}>{children.length > 0 ? children : <Note>{empty}</Note>}</View>
    </CrudListState>
  );
}
