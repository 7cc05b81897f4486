import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { idParam } from '@/lib/links/routeParams';
import type { SaleRecord } from './records';

/**
 * The order whose sheet is open: the one that the user pressed, or the one in the URL. If the list contains the order, returns
 * its row from the list.
 */
export function useOpenOrder(rows: readonly SaleRecord[]) {
  const router = useRouter();
  const { id } = useLocalSearchParams();
  const named = idParam(id);
  const [tap, setTap] = useState<{ named: number | null; sale?: SaleRecord }>({ named });
  // If the URL names another order, open that order, even if a sheet is already open.
  if (tap.named !== named) setTap({ named });

  const chosen = tap.sale ?? (named ? { id: named } : undefined);
  return {
    sale: chosen && (rows.find((row) => row.id === chosen.id) ?? chosen),
    open: (sale: SaleRecord) => setTap({ named, sale }),
    close() {
      setTap({ named });
      if (id !== undefined) router.setParams({ id: undefined });
    },
  };
}
