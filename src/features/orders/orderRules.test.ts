import { daySections, getSectionLabel } from './daySections';
import { formatSaleDate } from './format';
import { orderActions } from './sheet/orderActions';
import { orderFacts } from './sheet/orderFacts';
import { DEFAULT_CHOICE, refundItems, refundRequest } from './sheet/refundChoice';
import { getOrderStage, STAGE_FILTERS, statusByName } from './stages';

test.each([
  ['pending', 'waiting'],
  [' PAID ', 'paid'],
  ['on_delivery', 'shipping'],
  ['Cancelled', 'cancelled'],
  ['PAYMENT_EXPIRED', 'expired'],
  ['constructor', 'other'],
  [null, 'other'],
])('%j is the stage %s', (status, stage) => expect(getOrderStage(status)).toBe(stage));

const at = (day: number, hour: number, minute: number) => new Date(2025, 2, day, hour, minute).toISOString();

test("orders are grouped by the phone's days, in the order of the list", () => {
  const rows = [
    { id: 5, created_at: at(9, 0, 1), status: 'PAYMENT-EXPIRED' },
    { id: 4, created_at: 'soon', status: 'CANCELLED' },
    { id: 3, created_at: at(8, 23, 59), status: 'canceled' },
    { id: 2, created_at: at(9, 8, 0), status: 'PAID' },
    { id: 1, created_at: at(10, 8, 0) },
  ];
  const sectionsFor = (statuses?: string[]) =>
    daySections(rows, statuses).map(
      ([day, sales]) => `${getSectionLabel(day, '2025-03-09', 'en')}: ${sales.map(({ id }) => id)}`,
    );
  expect(sectionsFor()).toEqual(['Today: 5,2', 'Unknown date: 4', 'Yesterday: 3', 'Sen, 10 Mar 2025: 1']);
  expect(sectionsFor(STAGE_FILTERS.cancelled)).toEqual(['Today: 5', 'Yesterday: 3']);
  expect([at(9, 7, 5), 'soon', null].map(formatSaleDate)).toEqual(['Min, 9 Mar 2025 • 07.05', '-', '-']);
});

test.each([
  ['PAYMENT-WAITING', false, null, 'PAID cancel'],
  ['paid', false, 'PARTIAL', 'ON-DELIVERY DELIVERED cancel refund'],
  ['PAID', true, null, 'DELIVERED cancel refund'],
  ['PAID', false, 'FULL', 'DELIVERED cancel'],
  ['ON-DELIVERY', false, 'FULL', 'DELIVERED'],
  ['DELIVERED', false, null, 'refund'],
  ['PENDING', false, null, ''],
  ['ON_DELIVERY', false, null, ''],
  ['CANCELED', false, null, ''],
])('an order that is %s (digital: %s, refunded: %s) offers "%s"', (status, isDigital, refund_status, offered) => {
  const { primary, secondary, canCancel, canRefund } = orderActions({ id: 1, status, refund_status }, isDigital);
  expect([primary?.status, secondary?.status, canCancel && 'cancel', canRefund && 'refund'].filter(Boolean).join(' ')).toBe(
    offered,
  );
});

test.each([
  [12_000, 'Ship order'],
  [0, 'Mark as cooking'],
])('the next step of a restaurant\'s paid order with a delivery fee of %d is "%s"', (delivery_fee, step) =>
  expect(orderActions({ id: 1, status: 'PAID', delivery_fee }, false, 'FNB').primary?.label.en).toBe(step),
);

test.each([
  ['dibayar', 'PAID'],
  ['Completed', 'DELIVERED'],
  ['Dimasak', 'ON-DELIVERY'],
  ['Budi', undefined],
])('a search for "%s" is a search for a status only if the text names a status', (typed, status) =>
  expect(statusByName(typed)).toBe(status),
);

test('the facts of an order come from its list row until the complete order has loaded', () => {
  expect(orderFacts({ id: 57 }, undefined)).toMatchObject({ number: '#57', total: 0, lines: [] });

  const row = { id: 57, status: 'PAID', gross_total: 0, fee: 500, coupon_price: 900, customers: { fullname: ' ' } };
  const metadata = JSON.stringify({ digital_fulfillment: {}, shipping: { biteship: { waybill_id: 123, tracking_id: '' } } });
  const detail = { id: 57, status: 'DELIVERED', total_price: '9000', coupon_price: 0, customer_name: ' Sari ', metadata };
  expect(orderFacts(row, detail)).toMatchObject({
    total: 0,
    paymentFee: 500,
    discount: 0,
    customer: 'Sari',
    isDigital: true,
    shipment: [{ kind: 'waybill_id', value: '123' }],
  });
  expect(orderFacts({ id: 57 }, { ...detail, metadata: '{' })).toMatchObject({ total: 9000, isDigital: false, shipment: [] });
  // Prefer the `gross_total` of the complete order, because the list row may be out of date.
  expect(orderFacts({ ...row, gross_total: 5000 }, { ...detail, gross_total: 7000 }).total).toBe(7000);
});

test.each([
  ['on top of the prices gets a line', 105_500, 0, 14_500],
  ['on top of the prices gets a line even if a pass has paid a part', 65_500, 40_000, 14_500],
  ['inside the prices gets no line', 91_000, 0, 0],
])('tax and service charge %s', (_, gross_total, pass_covered_amount, addedTax) => {
  const sums = { coupon_price: 10_000, fee: 1000, pass_covered_amount, tax_amount: 10_000, service_charge_amount: '4500' };
  const detail = { id: 57, gross_total, ...sums, sales_detail: [{ id: 1, total_price: 100_000 }] };
  expect(orderFacts({ id: 57 }, detail).addedTax).toBe(addedTax);
});

test('a refund has whole quantities up to what is left, and an amount only if one was typed', () => {
  const lines = [13, 12, 14, 15].map((sales_detail_id) => ({ sales_detail_id, remaining_qty: 3 }));
  const choice = { ...DEFAULT_CHOICE, quantities: { 13: 7, 12: 1.9, 14: 0, 99: 1 }, reason: '  ' };
  const items = refundItems(choice, lines);
  expect(refundRequest(5, items, choice)).toStrictEqual({
    sales_id: 5,
    items: [
      { sales_detail_id: 12, qty: 1 },
      { sales_detail_id: 13, qty: 3 },
    ],
    method: 'CASH',
    reason: null,
    restock: true,
    include_shipping: false,
  });
  expect(refundRequest(5, items, { ...choice, amount: '0' }).amount).toBe(0);
});
