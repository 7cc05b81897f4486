import type { UseQueryResult } from '@tanstack/react-query';
import { useT } from '@/core/i18n/translate';
import { BentoTile, type BentoTone } from '@/ui/bento/BentoTile';
import { isDataMissing, loadingStyle, UNKNOWN } from './missing';
import '@/texts/home/home';

type Props = {
  label: string;
  /** The colour of the tile if the count is not 0. */
  tone: BentoTone;
  count: number;
  /** The queries that the count consists of. */
  queries: UseQueryResult[];
  onPress: () => void;
};

export function AttentionTile({ label, tone, count, queries, onPress }: Props) {
  const t = useT();
  const failed = queries.filter(isDataMissing);
  const retry = () => {
    for (const query of failed) query.refetch();
  };
  if (failed.length > 0) return <BentoTile label={label} value={UNKNOWN} caption={t('home.tryAgain')} onPress={retry} />;
  const isLoading = queries.some((query) => query.isLoading);
  return (
    <BentoTile
      tone={count > 0 ? tone : 'success'}
      label={label}
      value={String(count)}
      caption={t(isLoading ? 'home.loading' : count > 0 ? 'home.review' : 'home.clear')}
      onPress={onPress}
      style={loadingStyle({ isLoading })}
    />
  );
}
