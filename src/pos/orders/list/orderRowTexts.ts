import { TextHelper } from '@/pos/data/helpers';
import type { PosOrder } from '@/pos/data/orderRecord';
import { say } from '@/pos/language/current';
import { orderAttendeeNames } from '@/pos/orderKit/bookingStatusTexts';

const ORDER_TYPES = new Map([
  ['DINE_IN', 'Dine in'],
  ['TAKEAWAY', 'Takeaway'],
  ['DELIVERY', 'Delivery'],
]);

export const orderTypeText = ({ fnb_sales }: PosOrder): string => say(ORDER_TYPES.get(fnb_sales?.order_type ?? '') ?? '');

const andMore = (count: number) => (count > 0 ? ` +${count}` : '');

/** Returns a text such as "Rina · Attendee: A, B +1 · Table 4 · Dine in". */
export function whoAndWhere(order: PosOrder, attendeeWord: string): string {
  const names = orderAttendeeNames(order);
  const table = order.fnb_sales?.fnb_table?.table_number;
  return [
    order.customers?.fullname || say('Guest'),
    names.length > 0 && `${say(attendeeWord)}: ${names.slice(0, 2).join(', ')}${andMore(names.length - 2)}`,
    table && `${say('Table')} ${table}`,
    orderTypeText(order),
  ]
    .filter(Boolean)
    .join(' · ');
}

/** Returns the name of the first product and the number of other lines, such as "Es Jeruk +2". */
export function goodsText({ sales_detail: lines }: PosOrder, maxLength: number): string {
  return TextHelper.trimText(lines?.[0]?.products?.product_name || '-', maxLength) + andMore((lines?.length ?? 0) - 1);
}
