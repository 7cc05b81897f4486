import { useCallback } from 'react';
import { openLink } from '@/platform/apps/openLink';
import { type PosOrder, paymentMethodId } from '@/pos/data/orderRecord';
import { PAYMENT_KIND } from '@/pos/data/payment';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { usePushPage } from '@/pos/navigation/usePushPage';

const PAGES = new Map<number, Extract<keyof RootStackParams, `HowToPay${string}`>>([
  [PAYMENT_KIND.cash, 'HowToPayCashPage'],
  [PAYMENT_KIND.bankTransfer, 'HowToPayBankPage'],
  [PAYMENT_KIND.virtualAccount, 'HowToPayBankVAPage'],
  [PAYMENT_KIND.automaticQris, 'HowToPayQrisAutoPage'],
]);

/** Returns a function that opens the payment page for the order's payment method, or the link of the payment gateway. */
export function useHowToPay() {
  const push = usePushPage();
  return useCallback(
    (order: PosOrder) => {
      const method = paymentMethodId(order);
      if (method === PAYMENT_KIND.paymentLink) openLink(order.trx?.deeplink_redirect_url, { apps: true });
      else push(PAGES.get(method) ?? 'HowToPayGopayPage', { orders: order });
    },
    [push],
  );
}
