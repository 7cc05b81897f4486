import { formatTemplate } from '@/lib/text/fillTemplate';
import { usePosCartStore } from '@/pos/cart/cartStore';
import { getChoices } from '@/pos/cart/currentOrder';
import type { OrderInput } from '@/pos/checkout/submitOrder';
import { computeCheckoutTotals } from '@/pos/checkout/totals';
import { useGlobalStore } from '@/pos/data/globalState';
import type { StormShop } from './counter';

const doNothing = () => {};

/** The checkout of the open cart for a customer who pays the exact amount in cash. */
export function cashCheckout(counter: StormShop): OrderInput {
  const { session: cart_session, visible: lines } = usePosCartStore.getState();
  const pricing = { shop: useGlobalStore.getState().state, multivendor: false, deliveryFee: 0, paymentFee: 0 };
  const totals = computeCheckoutTotals({ ...pricing, lines });
  return {
    order: { cart_session, lines },
    buyer: { points: 0, usesPoints: false, refreshSelectedCustomer: doNothing },
    service: { shopType: '', isFnb: false, orderType: '', table: {}, isDelivery: false },
    shipping: { courier: undefined, provider: 'MANUAL' },
    payment: { method: { id: counter.cashPaymentId, code: 'cash' }, bank: 'bca', credit: { account: null, graceDays: 0 } },
    cash: { text: String(totals.grandTotal) },
    sums: { pricing, totals, amountDue: totals.grandTotal, total: totals.grandTotal },
    terms: {
      ...{ customer_id: getChoices().customer_id ?? null, payment_id: counter.cashPaymentId },
      ...{ coupon_id: null, use_points: false, delivery_id: null },
    },
    words: { t: (text) => text, say: (text, values = {}) => formatTemplate(text, values), passWord: '', currency: 'Rp' },
    passes: {
      ...{ picks: {}, totals: null, sellsPass: false, needsCustomerNote: '' },
      ...{ dropPassPick: doNothing, keepQuote: doNothing },
    },
  };
}
