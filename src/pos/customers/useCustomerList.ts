import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { loadPosCheckoutData, peekPosCheckoutData } from '@/pos/checkout/checkoutData';
import { useCustomerStore } from '@/pos/data/stores';
import { posOpenings } from '@/pos/host/bridge';
import type { PosCustomer } from './customerRules';

const RETRY_AFTER_MS = 1500;
let listedInOpening = 0;
const isEmpty = () => useCustomerStore.getState().customers.length === 0;

/** The shop's customers. The list outlives the tab; it is read again while it is empty, by hand, or after a visit to the dashboard. */
export function useCustomerList() {
  const navigation = useNavigation();
  const customers: PosCustomer[] = useCustomerStore((store) => store.customers);
  const [state, setState] = useState<'loading' | 'failed' | 'idle'>(isEmpty() ? 'loading' : 'idle');

  const fetchCustomers = useCallback(async function fetchCustomers({ force = true, retries = 1 } = {}) {
    setState('loading');
    await loadPosCheckoutData('customers', { force });
    // Nothing when the load has failed, and never the list of somebody who has signed out meanwhile.
    const list = peekPosCheckoutData('customers');
    if (list) useCustomerStore.getState().setCustomers(list);
    setState(list ? 'idle' : 'failed');
    if (!list?.length && retries > 0) setTimeout(() => isEmpty() && fetchCustomers({ retries: retries - 1 }), RETRY_AFTER_MS);
  }, []);

  useEffect(() => {
    if (isEmpty() || listedInOpening !== posOpenings()) {
      listedInOpening = posOpenings();
      if (isEmpty()) useCustomerStore.getState().setCustomers(peekPosCheckoutData('customers') ?? []);
      fetchCustomers({ force: false });
    }
    return navigation.addListener('focus', () => isEmpty() && fetchCustomers());
  }, [navigation, fetchCustomers]);

  return { customers, loading: state === 'loading', failed: state === 'failed', refresh: () => void fetchCustomers() };
}
