import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { idParam } from '@/lib/links/routeParams';
import type { SaleRecord } from './records';

/** The order whose sheet is open: the order that the user pressed, or the order in the URL. */
export function useOpenOrder(rows: readonly SaleRecord[]) {
  const router = useRouter();
  const { id } = useLocalSearchParams();
  const idInUrl = idParam(id);
  const [selection, setSelection] = useState<{ idInUrl: number | null; sale?: SaleRecord }>({ idInUrl });
  // If the URL names another order, open that order, even if a sheet is already open.
  if (selection.idInUrl !== idInUrl) setSelection({ idInUrl });

  const openedOrder = selection.sale ?? (idInUrl ? { id: idInUrl } : undefined);
  return {
    sale: openedOrder && (rows.find((row) => row.id === openedOrder.id) ?? openedOrder),
    open: (sale: SaleRecord) => setSelection({ idInUrl, sale }),
    close() {
      setSelection({ idInUrl });
      if (id !== undefined) router.setParams({ id: undefined });
    },
  };
}
