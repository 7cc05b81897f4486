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
  query: UseQueryResult;
  onPress: () => void;
};

export function AttentionTile({ label, tone, count, query, onPress }: Props) {
  const t = useT();
  if (isDataMissing(query))
    return <BentoTile label={label} value={UNKNOWN} caption={t('home.tryAgain')} onPress={() => query.refetch()} />;
  return (
    <BentoTile
      tone={count > 0 ? tone : 'success'}
      label={label}
      value={String(count)}
      caption={t(query.isLoading ? 'home.loading' : count > 0 ? 'home.review' : 'home.clear')}
      onPress={onPress}
      style={loadingStyle(query)}
    />
  );
}
