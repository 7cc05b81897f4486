import { ApiError } from '@/core/api/envelope';
import { stationRecord } from './api';
import { kitchenErrorText } from './errors';
import { formatPrepDuration, lateFigure, prepTimesCsv, slowest } from './prepTime';
import { choiceOf, routeKind, ruleFor, shownProducts } from './routing';

test.each([
  [null, '-'],
  ['soon', '-'],
  [0, '0s'],
  [59.4, '59s'],
  [59.5, '1m 00s'],
  ['125.00', '2m 05s'],
  [3725, '62m 05s'],
])('%j seconds are shown as %s', (seconds, text) => expect(formatPrepDuration(seconds)).toBe(text));

test('the percentage of late tickets is shown if the back end sends one, even if it is 0', () => {
  expect([null, 0, 12.5].map((late_pct) => lateFigure({ tickets: 24, late_tickets: 3, late_pct }, 'id'))).toEqual([
    '3',
    '3 (0%)',
    '3 (12,5%)',
  ]);
});

test('only the ten slowest items are listed, and equally slow items keep their order', () => {
  const seconds = [null, 5, 9, 5, 1, 1, 1, 1, 1, 1, 1, 30];
  const products = seconds.map((avg_total_seconds, product_id) => ({ product_id, name: '', qty_done: 1, avg_total_seconds }));
  expect(slowest(products).map(({ product_id }) => product_id)).toEqual([11, 2, 1, 3, 4, 5, 6, 7, 8, 9]);
});

test('the export contains the original numbers, and a name in it cannot run as a formula', () => {
  const station = { station_id: 1, name: '=Bar, atas', tickets: 3, items_done: 4, late_tickets: 0, avg_prep_seconds: 12.5 };
  expect(prepTimesCsv([station], { date_from: '2025-03-01', date_to: '2025-03-31' })).toEqual({
    name: 'kitchen-prep-times-2025-03-01-2025-03-31.csv',
    text: `station,tickets,items_done,late_tickets,avg_wait_seconds,avg_prep_seconds,avg_total_seconds,p90_total_seconds\n"'=Bar, atas",3,4,0,,12.5,,`,
  });
});

test('a target time of 0 is not saved as "no target time", and the back end decides whether a new station is active', () => {
  const { values, payload } = stationRecord;
  const stored = { id: 1, name: ' Bar ', target_minutes: 0, is_default: '1', is_active: '0' };
  const rest = { color: '#F97316', printer_name: null, printer_id: null };
  expect(payload(values(stored))).toEqual({
    ...rest,
    name: 'Bar',
    sort_order: 1,
    target_minutes: 0,
    is_default: true,
    is_active: false,
  });
  expect(payload({ ...values(), sort_order: '' })).toStrictEqual({
    ...rest,
    name: '',
    sort_order: 0,
    target_minutes: null,
    is_default: false,
  });
});

test.each([
  [null, 'CATEGORY', 'default', 'viaCategory', { station_id: null }],
  [null, null, 'default', 'viaDefault', { station_id: null }],
  [{ skip: true }, 'PRODUCT', 'skip', 'goesNowhere', { skip: true }],
  [{ skip: '0', station_id: 4 }, 'PRODUCT', '4', 'viaProduct', { station_id: 4 }],
])('the rule %j from %s is shown as the choice %s', (rule, source, choice, kind, ending) => {
  const entry = { id: 7, name: 'Teh', rule, source };
  expect([choiceOf(entry), routeKind(entry)]).toEqual([choice, kind]);
  expect(ruleFor('PRODUCT', 7, choice)).toEqual({ target_type: 'PRODUCT', target_id: 7, ...ending });
});

test('the page lists products with their own rule, or up to 25 products that match the search', () => {
  const products = Array.from({ length: 30 }, (_, id) => ({ id, name: `Es Teh ${id}`, rule: id === 28 ? { skip: true } : null }));
  expect(shownProducts(products, ' ')).toEqual([products[28]]);
  expect(shownProducts(products, ' TEH ')).toEqual(products.slice(0, 25));
});

test.each([
  [403, 'DUPLICATE_NAME', 'No', /may not set up/],
  [400, 'duplicate_name', 'No', /already has this name/],
  [500, 'OTHER', 'Own words', /^Own words$/],
  [500, 'OTHER', '', /could not be saved/],
])('an error with status %i, code %s and message %j has the right text', (status, code, message, text) =>
  expect(kitchenErrorText(new ApiError(message, status, { code }), 'en')).toMatch(text),
);
