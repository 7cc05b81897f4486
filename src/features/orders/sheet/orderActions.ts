import type { Pair } from '@/core/i18n/translate';
import type { GlyphName } from '@/kit/icons/Glyph';
import { SHIPPING_LABEL } from '@/texts/orders/orderStages';
import { hasCourier, type SaleRecord } from '../records';

export type StatusAction = { status: string; label: Pair; icon: GlyphName; success: Pair };

const CONFIRM: StatusAction = {
  status: 'PAID',
  label: { id: 'Konfirmasi pembayaran', en: 'Confirm payment' },
  icon: 'check-circle',
  success: { id: 'Pembayaran dikonfirmasi', en: 'Payment confirmed' },
};
const SHIP: StatusAction = {
  status: 'ON-DELIVERY',
  label: { id: 'Kirim pesanan', en: 'Ship order' },
  icon: 'truck',
  success: { id: 'Pesanan ditandai dikirim', en: 'Order marked as shipped' },
};
const completeAction = (id: string, en: string): StatusAction => ({
  status: 'DELIVERED',
  label: { id, en },
  icon: 'check-circle',
  success: { id: 'Pesanan selesai', en: 'Order completed' },
});

const COMPLETE = completeAction('Tandai selesai', 'Mark as completed');
/** Like `SHIP`, but for a shop type with its own name for the status ON-DELIVERY, such as "Cooking" in a restaurant. */
const startAction = ({ id, en }: Pair): StatusAction => ({
  status: 'ON-DELIVERY',
  label: { id: `Tandai ${id.toLowerCase()}`, en: `Mark as ${en.toLowerCase()}` },
  icon: 'check-circle',
  success: { id: `Pesanan ditandai ${id.toLowerCase()}`, en: `Order marked as ${en.toLowerCase()}` },
});

function actionsFrom(status: string, isDigital: boolean, shipping?: Pair): (StatusAction | undefined)[] {
  if (status === 'PAYMENT-WAITING') return [CONFIRM];
  if (status === 'ON-DELIVERY') return [shipping ? COMPLETE : completeAction('Pesanan diterima', 'Order received')];
  if (status !== 'PAID') return [];
  if (isDigital) return [COMPLETE];
  return shipping ? [startAction(shipping), COMPLETE] : [SHIP, completeAction('Tandai diterima', 'Mark as received')];
}

/** Returns the possible actions of an order. There are none before the detail has loaded or if the status is unknown. */
export function orderActions(detail: SaleRecord | undefined, isDigital: boolean, shopType = '') {
  const status = String(detail?.status).toUpperCase();
  const shipping = detail && hasCourier(detail) ? undefined : SHIPPING_LABEL[shopType];
  const [next, secondary] = actionsFrom(status, isDigital, shipping);
  // Do not send the goods after a full refund. The order can still be completed, because the customer may keep the goods.
  const mustNotSend = next?.status === 'ON-DELIVERY' && detail?.refund_status === 'FULL';
  const primary = mustNotSend ? undefined : next;
  const isWaiting = status === 'PAYMENT-WAITING';
  return {
    primary,
    secondary,
    isWaiting,
    canCancel: isWaiting || status === 'PAID',
    canRefund: ['PAID', 'ON-DELIVERY', 'DELIVERED'].includes(status) && detail?.refund_status !== 'FULL',
  };
}
