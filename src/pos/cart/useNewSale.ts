import { useCallback } from 'react';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { newCartSession } from './newCartSession';

export function useNewSale() {
  const push = usePushPage();
  return useCallback(() => push('AddOrderPosPage', { cart_session: newCartSession() }), [push]);
}
