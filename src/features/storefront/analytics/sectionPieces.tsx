import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import '@/texts/storefront/storefrontAnalytics';

export type Ranking<Row> = { rows: Row[]; loading: boolean; failed: boolean; onRetry: () => void };

type Props = { ranking: Ranking<unknown>; empty: string; withIcon?: boolean; children: ReactNode };

export function RankingState({ ranking, empty, withIcon = false, children }: Props) {
  const t = useT();
  if (ranking.loading) return <SkeletonRows count={4} withIcon={withIcon} />;
  if (ranking.failed) return <ErrorState title={t('sfAnalytics.sectionFailed')} onRetry={ranking.onRetry} />;
  return ranking.rows.length > 0 ? children : <Txt v="small">{empty}</Txt>;
}

export const layout = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  stack: { gap: 6 },
  grow: { flex: 1, minWidth: 0, gap: 2 },
});
