/*
 * Records why stock changed outside of sales and reports the losses and gains. A posted body
 * passes the reason check, then the check of its lines, and then goes to postMovements as one
 * batch. The list and the report both start from matching, so they share the same filters for
 * date, branch and direction. The REASONS table ties these parts together: it decides what may be
 * entered by hand, which sign a quantity must have and how the report is grouped. On start, past
 * adjustments are added for shops that track stock.
 */
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { dayOf, wibClock } from '../../../src/lib/time/dates';
import { isVirtual } from '../../books/bundleFigures';
import { byLine, callerForStock, entryOf, type Movement, nameOf, onceFor, postMovements } from '../../books/stockBook';
import { piecesAt, tracksStock } from '../../books/stockLevels';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';

/**
 * The Indonesian label comes before the English one in the arguments.
 */
const reason = (code: string, direction: string, manual: boolean, id: string, en: string) => ({
  code,
  label: { en, id },
  direction,
  manual,
});

/**
 * The manual flag decides which codes a request may use. The others are refused by post, but they
 * stay in this table because the report takes its groups and labels from it.
 */
const REASONS = [
  reason('DAMAGED', 'OUT', true, 'Rusak', 'Damaged'),
  reason('EXPIRED', 'OUT', true, 'Kedaluwarsa', 'Expired'),
  reason('LOST', 'OUT', true, 'Hilang', 'Lost'),
  reason('INTERNAL_USE', 'OUT', true, 'Dipakai sendiri', 'Own use'),
  reason('FOUND', 'IN', true, 'Ditemukan', 'Found'),
  reason('CORRECTION', 'BOTH', true, 'Koreksi', 'Correction'),
  reason('OPNAME', 'BOTH', false, 'Stok opname', 'Stock opname'),
  reason('TRANSFER_OUT', 'OUT', false, 'Transfer keluar', 'Transfer out'),
  reason('TRANSFER_IN', 'IN', false, 'Transfer masuk', 'Transfer in'),
  reason('TRANSFER_RETURN', 'IN', false, 'Transfer kembali', 'Transfer returned'),
  reason('PURCHASE', 'IN', false, 'Pembelian', 'Purchase'),
];

/** Whether a stock change is a loss or a gain. Purchases and transfers are neither. */
const isLossOrGain = ({ reason }: Row) => !/^(TRANSFER|PURCHASE)/.test(reason);

/**
 * Accepts a line that gives either a new level or a change, never both. A level may be 0, but a
 * change of 0 is refused because it would record nothing.
 */
function checked(line: Movement, direction: string): Movement {
  const { new_qty, qty_delta } = line;
  const isLevel = qty_delta === undefined && Number.isInteger(new_qty) && new_qty! >= 0;
  const isChange = new_qty === undefined && Number.isInteger(qty_delta) && qty_delta !== 0;
  if (!isLevel && !isChange) throw invalid('Isi stok baru atau selisihnya, dalam bilangan bulat');
  // A level does not tell its direction in advance, so it is allowed only for reasons that go both
  // ways. For the rest the sign must agree: -2 passes for DAMAGED, which is OUT, and is refused
  // for FOUND, which is IN.
  if (direction !== 'BOTH' && (isLevel || qty_delta! > 0 !== (direction === 'IN')))
    throw new Refusal(422, 'REASON_DIRECTION', 'Jumlah ini berlawanan dengan alasannya');
  return line;
}

function figuresOf(rows: Row[]) {
  // Splits a signed column into two positive totals by flipping the sign and cutting off at 0.
  // Changes of -2, 5 and -3 give 5 out, 5 in and a net of 0.
  const sum = (column: string, sign: number) => sumOf(rows, (row) => Math.max(row[column] * sign, 0));
  const [qty_out, qty_in, loss_value, gain_value] = [
    sum('qty_delta', -1),
    sum('qty_delta', 1),
    sum('cost_value', -1),
    sum('cost_value', 1),
  ];
  return {
    count: rows.length,
    qty_out,
    qty_in,
    net_qty: qty_in - qty_out,
    loss_value,
    gain_value,
    net_value: gain_value - loss_value,
    rows_without_cost: rows.filter((row) => row.cost_price === null).length,
  };
}

const PAST: [reason: string, change: number, note: string | null][] = [
  ['DAMAGED', -2, 'Kemasan sobek'],
  ['EXPIRED', -3, null],
  ['LOST', -1, null],
  ['FOUND', 1, 'Terselip di gudang'],
  ['INTERNAL_USE', -1, null],
  ['CORRECTION', -4, 'Salah hitung'],
];

/** Adds a past adjustment for each of up to 26 products. The current stock already includes these adjustments. */
function addPast(store: Store, shopRow: Row) {
  // The history is booked on the shop's first branch, so the shop must have at least one.
  const [{ id: branch_id }] = store.where('shop-branches', 'shop_id', shopRow.id);
  const owner = store.rows('users').find((user) => user.shop_id === shopRow.id)!;
  const products = store.where('products', 'shop_id', shopRow.id).filter((product) => product.stock > 0 && !isVirtual(product));
  // Runs from the highest index to 0. A higher index means an older adjustment, so the oldest is
  // added first: with 26 products, index 25 lies 477 hours back and index 0 lies 2 hours back.
  for (const [i, product] of [...products.slice(-26).entries()].reverse()) {
    const [reason, pieces, note] = PAST[i % PAST.length];
    const [variant] = store.where('product-variants', 'product_id', product.id);
    // One piece is a sensible step for counted goods but tiny for grams and millilitres, so -3
    // becomes -300 there.
    const change = pieces * (['g', 'ml'].includes(product.ingredient_unit) ? 100 : 1);
    // Works backwards from the current stock: 10 pieces now and a change of -2 mean there were 12
    // before. With 0 now and a change of 1 the result is -1, which cannot have been, so that
    // product is passed over.
    const before = piecesAt(store, { product_id: product.id, product_varian_id: variant?.id }, branch_id) - change;
    if (before < 0) continue;
    const cause = { reason, note, branch_id, source: 'MANUAL', created_by_name: nameOf(owner), created_at: hoursAgo(2 + i * 19) };
    store.add('stock-adjustments', { ...entryOf(product, variant, before, change), ...cause });
  }
}

/** The stock changes by adjustments, counts, transfers and purchases, but not by sales. */
export const stockAdjustments: Domain = (shop) => {
  const { api, store } = shop;

  // Returns a new array from filter, so callers can sort it without reordering the store.
  function matching(c: Context): Row[] {
    // Days are compared as text. The empty string sorts before any date and "9" sorts after dates
    // that start with 2, so a missing bound lets those rows through. Both ends are included.
    const { date_from = '', date_to = '9', branch_id, direction } = c.req.query();
    return store.where('stock-adjustments', 'shop_id', callerForStock(shop, c).shop.id).filter((row) => {
      const day = dayOf(wibClock(Date.parse(row.created_at)));
      // A branch_id that is absent, 0 or not a number means all branches.
      const isOfBranch = !Number(branch_id) || row.branch_id === Number(branch_id);
      // Any direction other than IN is treated as OUT.
      return day >= date_from && day <= date_to && isOfBranch && (!direction || row.qty_delta > 0 === (direction === 'IN'));
    });
  }

  // Shared by the single and the bulk route, which differ only in how linesOf finds the lines in
  // the body.
  async function post(c: Context, linesOf: (body: Record<string, unknown>) => unknown): Promise<Row[]> {
    const caller = callerForStock(shop, c);
    const body = await bodyOf(c);
    return onceFor(store, 'adjustment', caller.shop, body.request_id, () => {
      const why = REASONS.find(({ code, manual }) => manual && code === body.reason);
      if (!why) throw new Refusal(422, 'INVALID_REASON', 'Alasan ini tidak dikenal');
      const lines = linesOf(body);
      if (!Array.isArray(lines) || lines.length === 0 || lines.length > 200) throw invalid('Isi 1 sampai 200 baris', 'lines');
      const cause = { reason: why.code, source: 'MANUAL', branch_id: body.branch_id, note: body.note };
      // The lines are checked while the arguments are built, before postMovements is called. One
      // bad line therefore stops the request before any stock moves.
      return postMovements(
        shop,
        caller,
        cause,
        byLine(lines, (line) => checked(line, why.direction)),
      );
    }).result;
  }

  api.get('/stock-adjustments', (c) => {
    const query = new URL(c.req.url).searchParams;
    // The branch has been applied in matching, where 0 stands for all branches, so listRows must
    // not filter on it again.
    query.delete('branch_id');
    // The id breaks ties between rows of the same moment, which keeps the order stable from page
    // to page.
    const newestFirst = matching(c).sort((a, b) => b.created_at.localeCompare(a.created_at) || b.id - a.id);
    const { data, metadata } = listRows(store, 'stock-adjustments', newestFirst, query, [
      'product_name',
      'variant_name',
      'sku',
      'note',
    ]);
    return c.json(ok(data, { metadata }));
  });
  api.get('/stock-adjustments/reasons', (c) => {
    shop.caller(c);
    return c.json(ok(REASONS));
  });
  api.get('/stock-adjustments/report', (c) => {
    const rows = matching(c).filter(isLossOrGain);
    // Walks through the known reasons, so the groups have labels. Reasons without rows are left
    // out, and the one with the highest loss comes first.
    const by_reason = REASONS.map(({ code, label }) => ({
      reason: code,
      label,
      ...figuresOf(rows.filter((row) => row.reason === code)),
    }))
      .filter((row) => row.count > 0)
      .sort((a, b) => b.loss_value - a.loss_value);
    const { date_from, date_to } = c.req.query();
    return c.json(ok({ period: { date_from, date_to }, by_reason, totals: figuresOf(rows) }));
  });
  // The body itself is the single line, so quantity, reason and branch sit side by side in it. The
  // result has one entry, which is unwrapped here.
  api.post('/stock-adjustments', async (c) => c.json(ok((await post(c, (body) => [body]))[0]), 201));
  api.post('/stock-adjustments/bulk', async (c) => c.json(ok(await post(c, (body) => body.lines)), 201));

  for (const shopRow of store.rows('shops')) if (tracksStock(shopRow)) addPast(store, shopRow);
};
