/*
 * Walks through the till of three shops while the server's answers are altered, and collects the
 * errors that the app reports. Each test picks one alteration and one shop, opens the till as the
 * owner and taps a fixed list of names. Reported errors and names that were not found do not fail
 * a test. They gather in `out`, which is written to a text file at the end.
 */
import { act, screen, fireEvent } from '@testing-library/react-native';
import { openTill, resetTill } from '@/pos/testing/till';
import { meddle } from '@/testing/meddle';
import { testShop } from '@/testing/shop';
import { sendToKitchen } from '../../sample-shop/domains/kitchenTickets';
import { recordSale } from '../../sample-shop/domains/saleRecords';
import { seat } from '../../sample-shop/domains/tables';
import { rowAtKenanga } from '@/pos/testing/restaurant';
jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));
/**
 * Jest moves `jest.mock` calls to the top of the file and lets their factories use outer variables
 * only if the name starts with `mock`.
 */
const mockErr: string[] = [];
// Keeps the first three lines of the stack, joined into one line. The module's other exports stay
// real.
jest.mock('@/platform/reportError', () => ({ ...jest.requireActual('@/platform/reportError'), reportError: (e: any) => mockErr.push(String(e.stack).split('\n').slice(0,3).join(' | ')) }));
const isO = (v: any) => v && typeof v === 'object';
/**
 * A result other than undefined replaces the value and ends the descent there. The depth grows
 * with each object but not with arrays, and array items get the key "[]". In a list of rows, the
 * rows have depth 0 and their fields depth 1.
 */
const deep = (v: any, f: any, d = 0, k = ''): any => { const r = f(v, d, k); if (r !== undefined) return r; return Array.isArray(v) ? v.map((x) => deep(x, f, d, '[]')) : isO(v) ? Object.fromEntries(Object.entries(v).map(([k, x]) => [k, deep(x, f, d + 1, k)])) : v; };
/**
 * In `{ order: { customer: {} } }`, `nullRel1` clears `order`, while `nullRel2` keeps it and
 * clears `customer`. `plain` changes nothing, so its errors do not come from altered data.
 */
const M: any = {
  plain: (d: any) => d,
  strings: (d: any) => deep(d, (v: any) => typeof v === 'number' ? String(v) : undefined),
  nullRel1: (d: any) => deep(d, (v: any, n: number, k: string) => n >= 1 && k !== '[]' && isO(v) ? null : undefined),
  nullRel2: (d: any) => deep(d, (v: any, n: number, k: string) => n >= 2 && k !== '[]' && isO(v) ? null : undefined),
  nullLeaves: (d: any) => deep(d, (v: any, n: number, k: string) => !isO(v) && !/^(id|status|fullname|sales_no|table_number|operational_status|balance)$/.test(k) ? null : undefined),
  numTexts: (d: any) => deep(d, (v: any, n: number, k: string) => /^(sales_no|phone|area|notes|name)$/.test(k) ? 123 : undefined),
  empty: () => ({}), nul: () => null, rowsNull: (d: any) => Array.isArray(d) ? [null, ...d] : d,
};
const wait = (ms = 150) => act(async () => { await new Promise((r) => setTimeout(r, ms)); });
const out: string[] = [];
async function tap(name: any) {
  // Tries four times with a pause after each miss, because the screen may still be loading. Labels
  // go before texts, and the last match is pressed.
  for (let i = 0; i < 4; i++) { const e = screen.queryAllByLabelText(name).at(-1) ?? screen.queryAllByText(name).at(-1); if (e) { fireEvent.press(e); await wait(); return; } await wait(100); }
  out.push('  no ' + name);
}
beforeAll(() => { const { store } = testShop(); const t = rowAtKenanga('fnb-tables','table_number','A1'); const own = store.find('shops', 2)!;
 // The sale comes first, because the table and the kitchen ticket both refer to it.
 const sale = recordSale(testShop(), own, { products: [{ id: rowAtKenanga('products', 'product_name', 'Es Jeruk').id, qty: 2 }], fnb: { order_type: 'DINE_IN', fnb_table_id: t.id } }); seat(store, t, sale); sendToKitchen(testShop(), own, sale); });
afterAll(() => require('fs').writeFileSync('/tmp/bd_fuzz.txt', out.join('\n')));
/**
 * The order matters, because a tap finds only what the earlier taps have left on the screen.
 */
const W: any = { kenanga: ['Kitchen', 'Recently served', 'Tables', 'Table A1', 'Split bill', 'Evenly', 'Cancel', 'Table A1', 'Open bill', 'Close', 'Map Layout', 'Orders'],
 anggrek: ['Customers', 'Rina Wijaya', 'Renew', 'Cancel', 'Close', /^Check.?in$|Kehadiran|Absen/i, 'Roster', 'Orders', /^#/], melati: ['Customers', 'Rina Wijaya', 'Receive payment', 'Cancel', 'Close', 'Orders', /^#/] };
for (const m of Object.keys(M)) for (const shop of Object.keys(W)) test(`${m} ${shop}`, async () => {
  resetTill(); jest.spyOn(console, 'error').mockImplementation(() => {}); out.push(`${m} ${shop}`);
  // Only `data` is altered. The status and the other fields of the answer stay as they were.
  meddle(/kitchen|fnb-tables|pos\/order|pos\/customers|credit-acc|api\/passes|checkin/, async (send) => { const r = await send(); const b = await r.json(); return Response.json({ ...b, data: M[m](b.data) }, { status: r.status }); });
  await openTill({ as: `owner@${shop}.test` }); await screen.findByText('Shortcuts').catch(() => {});
  for (const s of W[shop]) await tap(s);
  // `splice(0)` also empties the shared list, so the next test starts without these errors. The
  // set removes repeats.
  out.push(...new Set(mockErr.splice(0).map((e) => '  ERR ' + e.replaceAll('/work/main/src/', ''))));
}, 60000);
