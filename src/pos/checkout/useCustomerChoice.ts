import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useCallback, useMemo, useState } from 'react';
import type { PosCustomer } from '@/pos/data/customerRecord';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { dropCoupon } from './coupons/chosenCoupon';
import { sameId } from './sameId';
import { scannedCustomerId } from './scanCodes';
import { useCheckoutList } from './useCheckoutList';

export const GUEST: PosCustomer = { fullname: 'Guest' };

/** Who buys. The page itself holds the id, as a saved order brings one: whoever puts the order aside finds it there. */
export function useCustomerChoice(id: number | string | null | undefined) {
  const navigation = useNavigation<NativeStackNavigationProp<RootStackParams, 'AddOrderPosPage'>>();
  const list = useCheckoutList('customers');
  const customers = useMemo(() => [GUEST, ...list.rows], [list.rows]);
  const [picked, setPicked] = useState(GUEST);
  // By id, so that a list that was loaded again brings the customer's fresh record.
  const known = customers.find((row) => sameId(row.id, id)) ?? (sameId(picked.id, id) ? picked : undefined);
  // While there is no list, a saved order is still its customer's, not a guest's.
  const isAwaited = !!id && (list.loading || list.failed);
  const customer = useMemo<PosCustomer>(() => known ?? (isAwaited ? { id } : GUEST), [known, isAwaited, id]);

  const select = useCallback(
    (chosen: PosCustomer) => {
      setPicked(chosen);
      navigation.setParams({ customer_id: chosen.id ?? null });
    },
    [navigation],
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
