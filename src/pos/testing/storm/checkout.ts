import { formatTemplate } from '@/lib/text/fillTemplate';
import { usePosCartStore } from '@/pos/cart/cartStore';
import type { OrderInput } from '@/pos/checkout/submitOrder';
import { computeCheckoutTotals } from '@/pos/checkout/totals';
import { useGlobalStore } from '@/pos/data/globalState';
import type { Counter } from './counter';

const nothing = () => {};

/** The checkout of the open cart for a guest who pays the exact amount in cash. */
export function cashCheckout(counter: Counter, showOrder: OrderInput['showOrder']): OrderInput {
  const { session: cart_session, visible: lines } = usePosCartStore.getState();
  const pricing = { shop: useGlobalStore.getState().state, multivendor: false, deliveryFee: 0, paymentFee: 0 };
  const totals = computeCheckoutTotals({ ...pricing, lines });
  return {
    ...{ cart_session, lines, currency: 'Rp', pricing, totals, showOrder },
    ...{ isFnb: false, orderType: '', table: {}, isDelivery: false, bank: 'bca', usePoints: false, points: 0 },
    setOverlay: nothing,
    terms: { customer_id: null, payment_id: counter.cash, coupon_id: null, use_points: false, delivery_id: null },
    payment: { id: counter.cash, code: 'cash' },
    cashText: String(totals.grandTotal),
    words: { t: (text) => text, say: (text, values = {}) => formatTemplate(text, values), passWord: '', currency: 'Rp' },
    buyer: { refreshSelectedCustomer: nothing },
    shipping: { courier: undefined, provider: 'MANUAL' },
    credit: { account: null, graceDays: 0 },
    passes: {
      ...{ picks: {}, totals: null, sellsPass: false, needsCustomerNote: '' },
      ...{ dropPassPick: nothing, keepQuote: nothing },
    },
  };
}
