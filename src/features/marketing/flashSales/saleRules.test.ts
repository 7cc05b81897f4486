import { DAY, HOUR } from '@/lib/time/dates';
import { endingSoon, periodOf, phaseOf, remainingLabel } from './phase';
import { salePayload } from './salePayload';
import { copyFlashSale, newSale, saleErrors, saleValues, withItem } from './saleValues';

const now = Date.parse('2025-12-12T10:25+07:00');

test.each([
  ['2025-12-12 10:25', '2025-12-12 10:26', '1', 'active'],
  ['2025-12-12T03:26:00Z', '2025-12-13', true, 'upcoming'],
  ['2025-12-11 10:00', '2025-12-12T10:25', 0, 'ended'],
  ['2025-12-11 10:00', '2025-12-13 10:00', 'true', 'off'],
  ['soon', null, 1, 'active'],
])('a sale from %s to %s with the switch %s is %s', (start_date, end_date, is_active, phase) =>
  expect(phaseOf({ id: 1, start_date, end_date, is_active }, now)).toBe(phase),
);

test.each([
  [DAY, '1d 0h', '1h 0j'],
  [DAY - 1, '23h 59m', '23j 59m'],
  [HOUR - 1, '59m', '59m'],
  [59_999, '<1m', '<1m'],
])('%i ms are shown as %s', (span, en, id) => expect([remainingLabel(span, 'en'), remainingLabel(span, 'id')]).toEqual([en, id]));

test('the sale that ends first is highlighted if it has less than a day left', () => {
  const sales = ['13 10:25', '12 20:00', '12 12:00', '12 12:00', '12 09:00'].map((end, id) => ({
    id,
    is_active: 1,
    end_date: `2025-12-${end}`,
  }));
  expect([endingSoon(sales, now)?.sale.id, endingSoon(sales.slice(0, 1), now)]).toEqual([2, undefined]);
  expect([periodOf(sales[0], 'en'), periodOf({ id: 1 }, 'en')]).toEqual(['- – 13\u00a0Dec,\u00a010:25', '']);
});

test('a new sale starts at the next full hour, and a copy starts tomorrow with nothing sold', () => {
  expect(newSale(now)).toMatchObject({ start_date: '2025-12-12 11:00', end_date: '2025-12-13 11:00' });
  const flash_sales_details = [
    { id: 1, product_id: 5, price: '15000.00', sold_qty: 4 },
    { id: 2, product_id: 6, statuss: false },
  ];
  expect(salePayload(copyFlashSale({ id: 1, flash_sales_details }, '(copy)', now))).toMatchObject({
    flash_sale_name: '(copy)',
    start_date: '2025-12-13 10:00',
    end_date: '2025-12-14 10:00',
    flash_sales_details: [{ id: expect.stringMatching(/^flash-detail-/), price: '15000', sold_qty: '0', isNew: true }],
  });
});

const storedItem = { id: 7, product_id: 5, price: '9000.00', sold_qty: 4 };

test('a new item that an earlier write has saved is sent with its stored id, and a removed item as removed', () => {
  const sale = saleValues({ id: 1, flash_sales_details: [storedItem, { id: 8, product_id: 6 }] });
  const typed = { ...withItem(sale, { product_id: 5, price: 8000 }), statuss_8: false };
  const sentItems = (...knownIds: number[]) =>
    salePayload({
      ...typed,
      added: typed.added.map(({ id }) => ({ id, maybeSaved: { knownIds, sentTexts: ['5 null 9000 0 0'] } })),
    }).flash_sales_details;
  expect(sentItems(8)).toMatchObject([
    { id: 8, statuss: false, isNew: false },
    { id: 7, price: '8000', sold_qty: '4', isNew: false },
  ]);
  // No write has saved this item, so it is sent as new.
  for (const items of [sentItems(7, 8), salePayload(typed).flash_sales_details])
    expect(items).toMatchObject([{ id: 7, price: '9000' }, { id: 8 }, { price: '8000', isNew: true }]);
});

test('a date with a zone is shown in the zone of the phone, and is sent as stored if it was not edited', () => {
  const sale = saleValues({ id: 1, start_date: '2026-12-30T22:00:30.000Z', end_date: '2027-01-01T05:00:00+07:00' });
  expect(sale).toMatchObject({ start_date: '2026-12-31 05:00', end_date: '2027-01-01 05:00' });
  expect(salePayload({ ...sale, end_date: '2027-01-01 05:05' })).toMatchObject({
    start_date: '2026-12-30T22:00:30.000Z',
    end_date: '2027-01-01 05:05',
  });
});

test.each([
  [{ statuss_7: false, price_7: '' }, {}],
  [{ stock_qty_7: '' }, { stock_qty_7: 'flashSales.priceMin' }],
  [
    { start_date: ' ', end_date: '2026-02-28' },
    { start_date: 'flashSales.required', end_date: 'flashSales.dateInvalid' },
  ],
  [{ end_date: '2025-12-12T11:00' }, { end_date: 'flashSales.endBeforeStart' }],
  [
    { product_id_7: null, price_7: '0' },
    { product_id_7: 'flashSales.required', price_7: 'flashSales.priceMin' },
  ],
])('the sale %j has the errors %j', (changes, errors) => {
  const { start_date, end_date } = newSale(now);
  // The second item was stored without promo stock, which is not an error.
  const items = [
    { ...storedItem, stock_qty: 20 },
    { ...storedItem, id: 8 },
  ];
  const sale = saleValues({ id: 1, flash_sale_name: 'A', start_date, end_date, flash_sales_details: items });
  expect(saleErrors({ ...sale, ...changes })).toEqual(errors);
});

test('a new item needs promo stock', () => {
  const sale = withItem({ ...newSale(now), flash_sale_name: 'A', added: [] }, { product_id: 5, price: 2500 });
  expect(saleErrors(sale)).toEqual({ [`stock_qty_${sale.added[0].id}`]: 'flashSales.priceMin' });
});
