import { useQuery, useQueryClient } from '@tanstack/react-query';
import { readSecure, writeSecure } from '@/platform/storage/secureStore';

const KEY = 'korvanta.dashboard.broadcasts.dismissed';

/** The ids in the stored text; whatever else it holds is left out. */
function idsIn(stored: string): number[] {
  const ids: unknown = JSON.parse(stored);
  return Array.isArray(ids) ? ids.map(Number).filter((id) => !Number.isNaN(id)) : [];
}

/** The broadcasts that were closed on this device, unknown until they are read; and the way to close one more. */
export function useDismissedBroadcasts(): [ids: number[] | undefined, dismiss: (id: number) => void] {
  const cache = useQueryClient();
  const { data: ids } = useQuery({
    queryKey: [KEY],
    // Nothing stored, or nothing that can be read: none was closed.
    queryFn: () =>
      readSecure(KEY)
        .then((stored) => idsIn(stored ?? '[]'))
        .catch((): number[] => []),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  });

  const dismiss = (id: number) => {
    const all = [...(ids ?? []), id];
    cache.setQueryData([KEY], all);
    // One that could not be noted comes back with the next start.
    writeSecure(KEY, JSON.stringify(all)).catch(() => {});
  };
  return [ids, dismiss];
}
