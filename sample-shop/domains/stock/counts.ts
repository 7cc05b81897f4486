/*
 * Runs stock counts from start to finish. Starting a count stores a header and one line per item
 * with its stock at that time. Counted quantities are then saved on the lines, and finalising
 * posts the differences to the stock and freezes the figures. The status guards this path: DRAFT
 * and COUNTING are open, while FINALIZED and CANCELED counts take no more changes. The answers
 * about a count get their summary from `reviewOf`, so an open count is compared with the current
 * stock each time it is read.
 */
import type { Context } from 'hono';
import { branchFor, callerForStock, nameOf, postMovements } from '../../books/stockBook';
import { isPerBranch } from '../../books/stockLevels';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { changeOf, isCounted, linesOf, reviewOf, snapshotOf } from './countLines';

/**
 * Limits the lines, not the products: a product with three variants uses three of them.
 */
const MOST_LINES = 5000;
const OPEN = ['DRAFT', 'COUNTING'];

const FILTERS: Record<string, (line: Row) => boolean> = {
  uncounted: (line) => !isCounted(line),
  counted: isCounted,
  // Compares with the snapshot, while the review compares with the current stock. A line can
  // therefore show here and still have nothing to post.
  variance: (line) => isCounted(line) && line.counted_qty !== line.system_qty,
};

const goodsOf = (store: Store, shopId: number) => store.live('products', 'shop_id', shopId);

function titleOf({ title }: Record<string, unknown>): string {
  if (typeof title !== 'string' || !title.trim() || title.length > 150)
    throw invalid('Isi judul, paling banyak 150 huruf', 'title');
  return title.trim();
}

/**
 * Turns the requested scope into a test for one product. An unknown scope, or one without its list
 * of ids, is refused instead of matching nothing. The ids must be numbers, because `includes` does
 * not match '3' with 3.
 */
function inScope({ scope_type, category_ids, product_ids }: Record<string, unknown>): (product: Row) => boolean {
  if (scope_type === 'ALL') return () => true;
  if (scope_type === 'CATEGORY' && Array.isArray(category_ids)) return (row) => category_ids.includes(row.product_category_id);
  if (scope_type === 'PRODUCTS' && Array.isArray(product_ids)) return (row) => product_ids.includes(row.id);
  throw invalid('Pilih cakupan opname', 'scope_type');
}

/** `counted_branch_id` is the branch whose stock is counted. It is set even if the request contains no branch. */
export function startCount(store: Store, fields: Omit<Row, 'id'>, products: Row[]): Row {
  // The lines are built and checked before anything is stored, so a refused count leaves no header
  // behind.
  const lines = snapshotOf(store, products, fields.counted_branch_id);
  if (lines.length === 0) throw invalid('Tidak ada barang untuk dihitung dalam cakupan ini', 'scope_type');
  if (lines.length > MOST_LINES) throw new Refusal(422, 'SCOPE_TOO_LARGE', `Paling banyak ${MOST_LINES} barang`);
  // Numbers run per shop: with four counts found, the next code is SO-0005.
  const code = `SO-${String(store.where('stock-opnames', 'shop_id', fields.shop_id).length + 1).padStart(4, '0')}`;
  // `fields` comes last and can replace the defaults, as the sample count does with its status.
  const count = store.add('stock-opnames', { code, status: 'DRAFT', notes: null, finalized_at: null, ...fields });
  for (const line of lines) store.add('stock-opname-lines', { ...line, opname_id: count.id });
  return count;
}

/** Adds an unfinished count for the second branch of a shop, if there is one. */
function addOpenCount(store: Store, shopRow: Row) {
  const branch = store.where('shop-branches', 'shop_id', shopRow.id).find((row) => !row.is_main);
  const products = goodsOf(store, shopRow.id).filter(isPerBranch);
  if (!branch || products.length === 0) return;
  const owner = store.rows('users').find((user) => user.shop_id === shopRow.id)!;
  const fields = { shop_id: shopRow.id, branch_id: branch.id, counted_branch_id: branch.id, created_by_name: nameOf(owner) };
  const count = startCount(store, { ...fields, title: 'Opname mingguan', status: 'COUNTING', created_at: hoursAgo(3) }, products);
  const [first] = linesOf(store, count);
  // Leaves one line two pieces short of its snapshot, but never below zero, so the sample has a
  // difference to show.
  first.counted_qty = Math.max(first.system_qty - 2, 0);
}

/** Stock counts. A count starts with a snapshot of the stock, and at its end adjusts the stock to the counted quantities. */
export const counts: Domain = (shop) => {
  const { api, store } = shop;
  const countsOf = (shopRow: Row) => store.live('stock-opnames', 'shop_id', shopRow.id);

  // Finds a count in the caller's shop. Routes that change a count pass the statuses they accept,
  // and any other status gives a 409. Without `statuses`, a count in any status can be read.
  function requestedCount(c: Context, statuses?: string[]): Row {
    const count = shop.rowFor(callerForStock(shop, c).shop, 'stock-opnames', c.req.param('id'));
    if (statuses && !statuses.includes(count.status)) throw new Refusal(409, 'INVALID_STATUS', 'Status opname ini sudah berubah');
    return count;
  }

  // The total is the sum of counted and uncounted lines in the summary, so it also works for a
  // finalised count, whose summary is the stored one.
  function shown(count: Row) {
    const { summary } = reviewOf(store, count);
    const line_count = summary.counted + summary.uncounted;
    return { ...count, line_count, counted_count: summary.counted, progress: { line_count, counted: summary.counted }, summary };
  }

  const paged = (c: Context, lines: Row[]) =>
    listRows(store, 'stock-opname-lines', lines, new URL(c.req.url).searchParams, [
      'product_name',
      'variant_name',
      'sku',
      'barcode',
    ]);

  api.get('/stock-opnames', (c) => {
    const query = new URL(c.req.url).searchParams;
    const statuses = query.get('status')?.split(',');
    // `status` can hold several values, such as DRAFT,COUNTING, and is handled here. It is removed
    // so that `listRows` does not filter by it too.
    query.delete('status');
    const rows = countsOf(callerForStock(shop, c).shop).filter((row) => statuses?.includes(row.status) ?? true);
    const { data, metadata } = listRows(store, 'stock-opnames', rows.reverse(), query);
    return c.json(ok(data.map(shown), { metadata }));
  });

  api.post('/stock-opnames', async (c) => {
    const caller = callerForStock(shop, c);
    const body = await bodyOf(c);
    const title = titleOf(body);
    const branch = branchFor(shop, caller, body.branch_id);
    // A branch can have one open count at a time. Two would each correct the same stock.
    const open = countsOf(caller.shop).find((row) => OPEN.includes(row.status) && row.counted_branch_id === branch.id);
    if (open) throw new Refusal(409, 'OPNAME_OPEN', `Opname ${open.code} masih berjalan`, { opname_id: open.id });

    const wanted = goodsOf(store, caller.shop.id).filter(inScope(body));
    // Products with stock per branch can only be counted if the request names a branch. If 4 of 12
    // wanted products are of this kind and no branch is given, 8 are counted and the answer
    // reports 4 as skipped. If none are left, the request is refused.
    const taken = wanted.filter((row) => body.branch_id || !isPerBranch(row));
    if (taken.length === 0 && wanted.length > 0) throw new Refusal(422, 'BRANCH_REQUIRED', 'Pilih cabang untuk barang ini');
    // `branch_id` keeps what was asked for, with null for no branch. `counted_branch_id` is what
    // the later stock lookups use.
    const where = { shop_id: caller.shop.id, branch_id: body.branch_id ? branch.id : null, counted_branch_id: branch.id };
    const count = startCount(store, { ...where, title, created_by_name: nameOf(caller.user) }, taken);
    return c.json(ok(shown(count), { skipped: { branch_required: wanted.length - taken.length } }), 201);
  });

  api.get('/stock-opnames/:id', (c) => c.json(ok(shown(requestedCount(c)))));
  api.put('/stock-opnames/:id', async (c) => {
    const body = await bodyOf(c);
    return c.json(ok(shown(store.change(requestedCount(c, OPEN), { title: titleOf(body), notes: body.notes ?? null }))));
  });
  api.post('/stock-opnames/:id/cancel', (c) => c.json(ok(shown(store.change(requestedCount(c, OPEN), { status: 'CANCELED' })))));
  api.delete('/stock-opnames/:id', (c) => {
    // A count in progress must be canceled before it can be deleted, and a finalised one stays.
    const { id } = store.remove(requestedCount(c, ['DRAFT', 'CANCELED']));
    return c.json(ok({ id }));
  });

  api.get('/stock-opnames/:id/lines', (c) => {
    // A missing or unknown filter falls back to `Boolean`, which keeps every line.
    const { data, metadata } = paged(
      c,
      linesOf(store, requestedCount(c)).filter(FILTERS[c.req.query('filter') ?? ''] ?? Boolean),
    );
    return c.json(ok(data, { metadata }));
  });
  api.get('/stock-opnames/:id/review', (c) => {
    const { summary, lines } = reviewOf(store, requestedCount(c));
    // By default only lines that change the stock are listed. The summary still covers all counted
    // lines.
    const { data, metadata } = paged(c, c.req.query('filter') === 'all_counted' ? lines : lines.filter(changeOf));
    return c.json(ok({ summary, lines: data }, { metadata }));
  });

  api.put('/stock-opnames/:id/counts', async (c) => {
    const { counts: entries } = await bodyOf(c);
    const count = requestedCount(c, OPEN);
    if (!Array.isArray(entries) || entries.length === 0 || entries.length > 500)
      throw invalid('Isi 1 sampai 500 hitungan', 'counts');
    // Every entry is checked before the first one is written, so one bad entry refuses the whole
    // request and leaves the lines as they were. A `counted_qty` of null is allowed and makes the
    // line uncounted again.
    const changes = entries.map(({ line_id, counted_qty }) => {
      const line = store.find('stock-opname-lines', line_id);
      if (!line || line.opname_id !== count.id) throw new Refusal(404, 'NOT_FOUND', 'Baris tidak ditemukan');
      if (counted_qty !== null && !(Number.isInteger(counted_qty) && counted_qty >= 0))
        throw invalid('Hitungan harus bilangan bulat, nol atau lebih', 'counted_qty');
      return { line, counted_qty };
    });
    for (const { line, counted_qty } of changes) store.change(line, { counted_qty });
    return c.json(ok({ updated: changes.length, opname: shown(store.change(count, { status: 'COUNTING' })) }));
  });

  api.post('/stock-opnames/:id/finalize', (c) => {
    // FINALIZED is accepted so that a repeated request gets the finished count as its answer,
    // without posting the stock a second time.
    const count = requestedCount(c, [...OPEN, 'FINALIZED']);
    if (count.status === 'FINALIZED') return c.json(ok(shown(count), { already_finalized: true }));
    // The review must be made before the movements are posted. Afterwards the stock would equal
    // the counted quantities, and the differences would be lost.
    const { summary, lines } = reviewOf(store, count);
    if (lines.length === 0) throw new Refusal(422, 'NOTHING_COUNTED', 'Hitung minimal satu barang sebelum finalisasi');
    const posted = postMovements(
      shop,
      callerForStock(shop, c),
      { reason: 'OPNAME', source: 'OPNAME', branch_id: count.counted_branch_id, opname_id: count.id, note: count.code },
      lines
        .filter(changeOf)
        .map(({ product_id, product_variant_id, counted_qty }) => ({ product_id, product_variant_id, new_qty: counted_qty })),
    );
    // Stores the reviewed figures on the lines and renames `delta_to_post` to `posted_delta`,
    // which `changeOf` reads once the count is finalised.
    for (const { delta_to_post, ...line } of lines)
      store.change(store.find('stock-opname-lines', line.id)!, { ...line, posted_delta: delta_to_post });
    // From this status on, `reviewOf` returns the summary saved here, so the lines must already
    // hold their final figures.
    store.change(count, {
      status: 'FINALIZED',
      finalized_at: new Date().toISOString(),
      summary: { ...summary, adjustments_posted: posted.length },
    });
    return c.json(ok(shown(count)));
  });

  for (const shopRow of store.rows('shops')) addOpenCount(store, shopRow);
};
