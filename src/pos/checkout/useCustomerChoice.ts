import { useCallback, useEffect, useMemo, useState } from 'react';
import type { PosCustomer } from '@/pos/data/customerRecord';
import { dropCoupon } from './coupons/chosenCoupon';
import { sameId } from './sameId';
import { scannedCustomerId } from './scanCodes';
import { useCheckoutList } from './useCheckoutList';

const GUEST: PosCustomer = { fullname: 'Guest' };

type Id = number | string | null;

/** Who buys, by the id that the page holds. */
export function useCustomerChoice(id: Id | undefined, choose: (choice: { customer_id: Id }) => void) {
  const list = useCheckoutList('customers');
  const customers = useMemo(() => [GUEST, ...list.rows], [list.rows]);
  const [picked, setPicked] = useState(GUEST);
  // By id, so that a list that was loaded again brings the customer's fresh record.
  const known = customers.find((row) => sameId(row.id, id)) ?? (sameId(picked.id, id) ? picked : undefined);
  // Another till may have added them since the list was read: it is read once more.
  const [soughtId, seek] = useState<Id>();
  const isUnread = list.loading || list.failed;
  const isSought = !!id && !known && !isUnread && soughtId !== id;
  const { reload } = list;
  useEffect(() => {
    if (!isSought) return;
    seek(id);
    reload();
  }, [isSought, id, reload]);
  // While there is no list, a saved order is still its customer's, not a guest's.
  const isAwaited = !!id && (isUnread || isSought || list.reloading);
  const customer = useMemo<PosCustomer>(() => known ?? (isAwaited ? { id } : GUEST), [known, isAwaited, id]);

  const select = useCallback(
    (chosen: PosCustomer) => {
      setPicked(chosen);
      choose({ customer_id: chosen.id ?? null });
    },
    [choose],
  );
  const selectScanned = useCallback(
    (text: string) => {
      const scanned = scannedCustomerId(text);
      const found = customers.find((row) => sameId(row.id, scanned));
      if (!found) return;
      select(found);
      dropCoupon();
    },
    [customers, select],
  );
  return { list, customers, customer, select, selectScanned, refreshSelectedCustomer: list.reload };
}
