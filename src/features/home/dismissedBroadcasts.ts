import { useQuery, useQueryClient } from '@tanstack/react-query';
import { readSecure, writeSecure } from '@/platform/storage/secureStore';

const STORAGE_KEY = 'korvanta.dashboard.broadcasts.dismissed';

function idsIn(stored: string): number[] {
  const ids: unknown = JSON.parse(stored);
  return Array.isArray(ids) ? ids.map(Number).filter((id) => !Number.isNaN(id)) : [];
}

export function useDismissedBroadcasts(): [ids: number[] | undefined, dismiss: (id: number) => void] {
  const cache = useQueryClient();
  const { data: ids } = useQuery({
    queryKey: [STORAGE_KEY],
    // If nothing is stored, or the text is unreadable, no announcement counts as dismissed.
    queryFn: () =>
      readSecure(STORAGE_KEY)
        .then((stored) => idsIn(stored ?? '[]'))
        .catch((): number[] => []),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  });

  const dismiss = (id: number) => {
    const allIds = [...(ids ?? []), id];
    cache.setQueryData([STORAGE_KEY], allIds);
    // If the write fails, the announcement appears again later.
    writeSecure(STORAGE_KEY, JSON.stringify(allIds)).catch(() => {});
  };
  return [ids, dismiss];
}
