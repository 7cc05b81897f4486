import { useQuery } from '@tanstack/react-query';
import { useStore } from 'zustand';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { Notice } from '@/ui/tiles/Notice';
import '@/texts/stock/counts';
import { fetchAllOpnameLines, opnameKeys } from '../api';
import type { CountSaver } from './countSaver';

/** Says how many counts from this phone are missing in a finalized stock-take. */
export function NotIncluded({ id, saver }: { id: number; saver: CountSaver }) {
  const t = useT();
  const unsentCounts = useStore(saver.store, (saverState) => saverState.unsentCounts);
  const {
    data: lines = [],
    isLoadingError,
    refetch,
  } = useQuery({
    queryKey: [...opnameKeys.lines(id), 'every line'],
    queryFn: () => fetchAllOpnameLines(id),
    staleTime: 0,
    enabled: !!unsentCounts,
  });
  if (isLoadingError) return <RetryLine message={t('opname.linesFailed')} onRetry={refetch} />;
  // A count that was saved is not missing, even if the response was lost.
  const count = lines.filter(
    ({ id, counted_qty }) => unsentCounts?.has(id) && unsentCounts.get(id) !== (counted_qty ?? null),
  ).length;
  return (
    count > 0 && (
      <Notice tone="warning" icon="alert-triangle">
        <Txt v="smallBold">{t('opname.notIncluded', { count })}</Txt>
      </Notice>
    )
  );
}
