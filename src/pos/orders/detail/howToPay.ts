import { useCallback } from 'react';
import { openLink } from '@/platform/apps/openLink';
import { type PosOrder, paymentMethodId } from '@/pos/data/orderRecord';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { usePushPage } from '@/pos/navigation/usePushPage';

const PAYMENT_LINK = 10;
const PAGES = new Map<number, Extract<keyof RootStackParams, `HowToPay${string}`>>([
  [1, 'HowToPayCashPage'],
  [2, 'HowToPayBankPage'],
  [9, 'HowToPayBankVAPage'],
  [11, 'HowToPayQrisAutoPage'],
]);

/** Returns a function that opens the payment page for the order's payment method, or the link of the payment gateway. */
export function useHowToPay() {
  const push = usePushPage();
  return useCallback(
    (order: PosOrder) => {
      const method = paymentMethodId(order);
      if (method === PAYMENT_LINK) openLink(order.trx?.deeplink_redirect_url, { apps: true });
      else push(PAGES.get(method) ?? 'HowToPayGopayPage', { orders: order });
    },
    [push],
  );
}
