import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { loadPosCheckoutData, peekPosCheckoutData } from '@/pos/checkout/checkoutData';
import type { PosCustomer } from '@/pos/data/customerRecord';
import { shopStore } from '@/pos/data/session';
import { posOpenings } from '@/pos/host/bridge';

const RETRY_AFTER_MS = 1500;
let listedInOpening = 0;
/** It outlives the tab. */
type ListedCustomers = { customers: PosCustomer[]; setCustomers: (customers: PosCustomer[]) => void };
export const useListedCustomers = shopStore<ListedCustomers>((set) => ({
  customers: [],
  setCustomers: (customers) => set({ customers }),
}));
const { setCustomers } = useListedCustomers.getState();
const isEmpty = () => useListedCustomers.getState().customers.length === 0;

/** The shop's customers. The list is read again while it is empty, by hand, or after a visit to the dashboard. */
export function useCustomerList() {
  const navigation = useNavigation();
  const { customers } = useListedCustomers();
  const [state, setState] = useState<'loading' | 'failed' | 'idle'>(isEmpty() ? 'loading' : 'idle');

  const fetchCustomers = useCallback(async function fetchCustomers({ force = true, retries = 1 } = {}) {
    setState('loading');
    await loadPosCheckoutData('customers', { force });
    // Nothing when the load has failed, and never the list of somebody who has signed out meanwhile.
    const list = peekPosCheckoutData('customers');
    if (list) setCustomers(list);
    setState(list ? 'idle' : 'failed');
    if (!list?.length && retries > 0) setTimeout(() => isEmpty() && fetchCustomers({ retries: retries - 1 }), RETRY_AFTER_MS);
  }, []);

  useEffect(() => {
    if (isEmpty() || listedInOpening !== posOpenings()) {
      listedInOpening = posOpenings();
      if (isEmpty()) setCustomers(peekPosCheckoutData('customers') ?? []);
      fetchCustomers({ force: false });
    }
    return navigation.addListener('focus', () => isEmpty() && fetchCustomers());
  }, [navigation, fetchCustomers]);

  return { customers, loading: state === 'loading', failed: state === 'failed', refresh: () => void fetchCustomers() };
}
