import type { PillTone } from '@/kit/tones';
import { num } from '@/lib/numbers/number';
import { addDays } from '@/lib/time/dates';
import { isPaidStatus, type PosOrder, type SaleStatus } from '@/pos/data/orderRecord';
import { type PosMoment, posDateFormat, posDay } from '@/pos/data/posDate';
import { getTransactionLabels, isDigitalShopType } from '@/pos/goods/shopTypeRules';

type Status = string | null | undefined;
type ShopType = string | null | undefined;

const STEPS: SaleStatus[] = ['PAYMENT-WAITING', 'PAID', 'ON-DELIVERY', 'DELIVERED'];
export const STATUS_STEP_INDEX = new Map<Status, number>([...STEPS, 'CANCELED'].map((status, step) => [status, step]));
STATUS_STEP_INDEX.set('PENDING', 0);

/** CANCELED and PAYMENT-EXPIRED have the label "Canceled". */
export const orderStatusLabel = (status: Status, shopType: ShopType): string =>
  getTransactionLabels(shopType)[STATUS_STEP_INDEX.get(status) ?? -1] ?? 'Canceled';

/** Returns the status that staff can set next. Staff cannot change the status of a PENDING order. */
export const nextStatus = (status: Status): SaleStatus | undefined =>
  status === 'PENDING' ? undefined : STEPS[(STATUS_STEP_INDEX.get(status) ?? STEPS.length) + 1];

/** Whether all items of a paid order were refunded. Staff can no longer change the status of such an order. */
export const isRefunded = ({ status, sales_detail: lines }: PosOrder): boolean =>
  isPaidStatus(status) && !!lines?.length && lines.every((line) => num(line.refunded_qty) >= (num(line.qty) || 1));

/** Leaves out refunded items, because nobody needs to make, pack or send them. */
export function withoutRefunded(order: PosOrder): PosOrder {
  const { sales_detail: lines } = order;
  // `isRefunded` must still recognise an order whose items were all refunded.
  if (isRefunded(order) || !lines?.some((line) => num(line.refunded_qty) > 0)) return order;
  const remainingLines = lines.map((line) => ({ ...line, qty: num(line.qty) - num(line.refunded_qty), refunded_qty: 0 }));
  return { ...order, sales_detail: remainingLines.filter(({ qty }) => qty > 0) };
}

const TONES = new Map<Status, PillTone>([
  ['PAYMENT-WAITING', 'warning'],
  ['PAID', 'info'],
  ['ON-DELIVERY', 'primary'],
  ['DELIVERED', 'success'],
  ['CANCELED', 'danger'],
]);
export const orderStatusTone = (status: Status): PillTone => TONES.get(status) ?? 'neutral';

const TIMELINE_ICONS: Record<string, string[]> = {
  DIGITAL: ['credit-card', 'check', 'download', 'check-circle'],
  FNB: ['credit-card', 'list', 'coffee', 'check-circle'],
  BOOKING: ['credit-card', 'calendar', 'clock', 'check-circle'],
  RETAIL: ['credit-card', 'package', 'truck', 'check-circle'],
};

/** Returns the shop type whose icons and filters are used. Rental shops use those of retail shops. */
const baseShopType = (type: ShopType) =>
  isDigitalShopType(type) ? 'DIGITAL' : type === 'FNB' || type === 'BOOKING' ? type : 'RETAIL';

export const timelineIcons = (shopType: ShopType): string[] => TIMELINE_ICONS[baseShopType(shopType)];

export const statusChips = (shopType: ShopType) => [
  { key: '', label: 'All' },
  { key: 'PAYMENT-WAITING', label: 'Waiting Payment' },
  ...[...STEPS.slice(1), 'CANCELED'].map((key) => ({ key, label: orderStatusLabel(key, baseShopType(shopType)) })),
];

export function orderDayLabel(value: PosMoment, now = Date.now()): string {
  const [day, today] = [posDay(value), posDay(now)!];
  if (!day) return '-';
  if (day === today) return 'Today';
  return day === addDays(today, -1) ? 'Yesterday' : posDateFormat(value, 'ddd, DD MMM YYYY');
}

export type OrderDayGroup = { key: string; title: string; orders: PosOrder[] };

/** Groups consecutive orders of the same day, without reordering the list. */
export function groupOrdersByDay(orders: PosOrder[] | null | undefined, now = Date.now()): OrderDayGroup[] {
  const groups: OrderDayGroup[] = [];
  for (const order of orders ?? []) {
    const key = posDay(order.created_at) ?? 'unknown';
    if (groups.at(-1)?.key !== key) groups.push({ key, title: orderDayLabel(order.created_at, now), orders: [] });
    groups.at(-1)!.orders.push(order);
  }
  return groups;
}
