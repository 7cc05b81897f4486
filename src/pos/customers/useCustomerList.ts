import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { loadPosCheckoutData, peekPosCheckoutData } from '@/pos/checkout/checkoutData';
import { useCustomerStore } from '@/pos/data/stores';
import type { PosCustomer } from './customerRules';

const RETRY_AFTER_MS = 1500;
const isEmpty = () => useCustomerStore.getState().customers.length === 0;

/** The shop's customers. The list outlives the tab, and is asked for again only while it is empty, or by hand. */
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
    if (isEmpty()) {
      useCustomerStore.getState().setCustomers(peekPosCheckoutData('customers') ?? []);
      fetchCustomers({ force: false });
    }
    return navigation.addListener('focus', () => isEmpty() && fetchCustomers());
  }, [navigation, fetchCustomers]);

  return { customers, loading: state === 'loading', failed: state === 'failed', refresh: () => void fetchCustomers() };
}
