import { useCallback, useMemo, useState } from 'react';
import type { ServerRow } from '@/pos/data/stores';
import { dropCoupon } from './coupons/chosenCoupon';
import { sameId } from './sameId';
import { scannedCustomerId } from './scanCodes';
import { useCheckoutList } from './useCheckoutList';

const GUEST: ServerRow = { fullname: 'Guest' };

/** Who buys: the saved order's customer until the cashier picks another. */
export function useCustomerChoice(savedCustomerId: unknown) {
  const list = useCheckoutList('customers');
  const customers = useMemo(() => [GUEST, ...list.rows], [list.rows]);
  const [pick, setPick] = useState<{ over: unknown; customer: ServerRow }>();
  const picked = pick && pick.over === savedCustomerId ? pick.customer : undefined;
  const id = picked ? picked.id : savedCustomerId;
  // By id, so that a list that was loaded again brings the customer's fresh record.
  const known = customers.find((row) => sameId(row.id, id)) ?? picked;
  // While there is no list, a saved order is still its customer's, not a guest's.
  const isAwaited = !!id && (list.loading || list.failed);
  const customer = useMemo<ServerRow>(() => known ?? (isAwaited ? { id } : GUEST), [known, isAwaited, id]);

  const select = useCallback((chosen: ServerRow) => setPick({ over: savedCustomerId, customer: chosen }), [savedCustomerId]);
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
