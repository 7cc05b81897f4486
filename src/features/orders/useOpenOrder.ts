import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { idParam } from '@/lib/links/routeParams';
import type { SaleRecord } from './records';

/** The order whose sheet is open: one that was tapped, or that the address names. It follows its row while the list has it. */
export function useOpenOrder(rows: readonly SaleRecord[]) {
  const router = useRouter();
  const { id } = useLocalSearchParams();
  const named = idParam(id);
  const [tap, setTap] = useState<{ named: number | null; sale?: SaleRecord }>({ named });
  // An alert that is tapped leads to its own order, also from the sheet of another.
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
