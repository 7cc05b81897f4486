import { useCallback } from 'react';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { newCartSession } from './newCartSession';

/** Returns a function that opens the new-order page with a new, empty cart. */
export function useNewSale() {
  const push = usePushPage();
  return useCallback(() => push('AddOrderPosPage', { cart_session: newCartSession() }), [push]);
}
