/*
 * Offers the transfers of a shop over HTTP and adds two sample transfers to retail shops. The
 * routes find the caller and the transfer, and transferBook then checks the status and moves the
 * stock. Saving a new draft, sending and receiving run inside onceFor with the request_id of the
 * body. Replies are built by shownTransfer after the change, so they show the new status and
 * quantities.
 */
import type { Context } from 'hono';
import { shopToday } from '../../../src/lib/time/dates';
import { callerForStock, entryOf, onceFor } from '../../books/stockBook';
import { isPerBranch, piecesAt } from '../../books/stockLevels';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { cancelTransfer, lineFor, nextNumber, receiveTransfer, saveDraft, sendTransfer, shownTransfer } from './transferBook';

/** Adds a transfer that has arrived, and one that is still in transit. The current stock already includes both transfers. */
function addPast(store: Store, shopRow: Row) {
  const [main, second] = store.where('shop-branches', 'shop_id', shopRow.id);
  const [rice, oil] = store.where('products', 'shop_id', shopRow.id).filter(isPerBranch);
  // The samples need two branches and two products with stock per branch. A shop without them gets
  // no sample transfers.
  if (!second || !oil) return;

  // The times follow from one number: 75 hours means sent 74 hours ago and received 50 hours ago.
  // Goods in transit keep a qty_received of null.
  function add(status: string, hours: number, goods: [Row, number][]) {
    const isReceived = status === 'RECEIVED';
    const by = 'Sari Melati';
    const transfer = store.add('stock-transfers', {
      ...{
        shop_id: shopRow.id,
        transfer_no: nextNumber(store, shopRow),
        status,
        from_branch_id: main.id,
        to_branch_id: second.id,
      },
      ...{ created_at: hoursAgo(hours), created_by_name: by, sent_at: hoursAgo(hours - 1), sent_by_name: by },
      ...(isReceived && { received_at: hoursAgo(hours - 25), received_by_name: by }),
    });
    for (const [i, [product, qty]] of goods.entries()) {
      store.add('stock-transfer-lines', {
        ...lineFor(product, undefined, qty, i),
        qty_received: isReceived ? qty : null,
        transfer_id: transfer.id,
      });
      // Writes the adjustment row directly instead of going through postMovements, because the
      // current stock must not change again.
      const book = (reason: string, branch_id: number, change: number, created_at: string) => {
        // Works backwards from the current stock: if 20 pieces are left after 8 went out, there
        // were 28 before.
        const before = piecesAt(store, { product_id: product.id }, branch_id) - change;
        const cause = { reason, source: 'TRANSFER', branch_id, transfer_id: transfer.id, note: transfer.transfer_no };
        store.add('stock-adjustments', {
          ...entryOf(product, undefined, before, change),
          ...cause,
          created_by_name: by,
          created_at,
        });
      };
      book('TRANSFER_OUT', main.id, -qty, transfer.sent_at);
      if (isReceived) book('TRANSFER_IN', second.id, qty, transfer.received_at);
    }
  }
  add('RECEIVED', 75, [
    [rice, 3],
    [oil, 8],
  ]);
  add('IN_TRANSIT', 5, [[rice, 10]]);
}

export const transfers: Domain = (shop) => {
  const { api, store } = shop;

  /** A cashier sees only transfers that were sent from or to her branch. */
  const sees = (user: Row, { sent_at, from_branch_id, to_branch_id }: Row) =>
    user.staff_role !== 'CASHIER' || (sent_at && [from_branch_id, to_branch_id].includes(user.branch_id));

  // Used by the routes that handle one transfer, so they share the same rule on visibility. A
  // cashier gets a 404 for a transfer of other branches, which does not reveal that it exists.
  function requestedTransfer(c: Context): Row {
    const { user, shop: shopRow } = shop.caller(c);
    const transfer = shop.rowFor(shopRow, 'stock-transfers', c.req.param('id'));
    if (!sees(user, transfer)) throw new Refusal(404, 'NOT_FOUND', 'Data tidak ditemukan');
    return transfer;
  }

  api.get('/stock-transfers', (c) => {
    const { user, shop: shopRow } = shop.caller(c);
    const { status, date_from, date_to, date_field = 'created', ...rest } = c.req.query();
    // The field date_field picks the step, so "sent" compares sent_at. A transfer that has not
    // reached that step has no day, and it drops out as soon as a date bound is given. Days are
    // taken in the shop's own time zone.
    function inPeriod(row: Row) {
      const at = row[`${date_field}_at`];
      const day = at && shopToday(shopRow.timezone ?? 'Asia/Jakarta', Date.parse(at));
      return (!date_from || day >= date_from) && (!date_to || day <= date_to);
    }
    const rows = store.where('stock-transfers', 'shop_id', shopRow.id).filter((row) => sees(user, row) && inPeriod(row));
    // The date parameters were taken out above because inPeriod has applied them. The order comes
    // last, so it overrides an orderByDesc sent by the client.
    const query = new URLSearchParams({ ...rest, ...(status && { 'status:in': status }), orderByDesc: 'id' });
    const { data, metadata } = listRows(store, 'stock-transfers', rows, query, ['transfer_no', 'note']);
    // The lines are needed for the totals, but setting them to undefined removes them from the
    // JSON, which keeps the list short.
    return c.json(
      ok(
        data.map((row) => ({ ...shownTransfer(store, row), lines: undefined })),
        { metadata },
      ),
    );
  });

  api.get('/stock-transfers/stock', (c) => {
    const shopRow = callerForStock(shop, c).shop;
    const { from_branch_id, to_branch_id, search = '', limit = '20' } = c.req.query();
    const items = store.live('products', 'shop_id', shopRow.id).flatMap((product) => {
      const variants = store.live('product-variants', 'product_id', product.id);
      // A product without variants still gives one item, through the single undefined entry. A
      // product with variants gives one item per variant and none for itself.
      return (variants.length > 0 ? variants : [undefined]).map((variant) => {
        // The key here is product_varian_id, whereas transfer lines use product_variant_id.
        const at = (branch: string) =>
          piecesAt(store, { product_id: product.id, product_varian_id: variant?.id }, Number(branch));
        return {
          product_id: product.id,
          product_variant_id: variant?.id ?? null,
          product_name: product.product_name,
          variant_name: variant?.product_variant_name ?? null,
          sku: (variant ?? product).sku,
          barcode: (variant ?? product).barcode,
          from_stock: at(from_branch_id),
          to_stock: to_branch_id ? at(to_branch_id) : null,
          transferable: isPerBranch(variant ?? product),
          is_ingredient: Boolean(product.is_ingredient),
          ingredient_unit: product.ingredient_unit ?? null,
        };
      });
    });
    // An empty search matches any text, so it filters out nothing that has a name. Transferable
    // items are sorted to the front before the limit is applied, so the others are cut off first.
    const found = items
      .filter((item) =>
        [item.product_name, item.variant_name, item.sku, item.barcode].some((text) =>
          text?.toLowerCase().includes(search.toLowerCase()),
        ),
      )
      .sort((a, b) => Number(b.transferable) - Number(a.transferable));
    return c.json(ok(found.slice(0, Number(limit))));
  });

  // The pattern accepts digits only, so the path /stock-transfers/stock cannot be taken for an id.
  api.get('/stock-transfers/:id{[0-9]+}', (c) => c.json(ok(shownTransfer(store, requestedTransfer(c)))));

  api.post('/stock-transfers', async (c) => {
    const caller = callerForStock(shop, c);
    const body = await bodyOf(c);
    const { result } = onceFor(store, 'transfer', caller.shop, body.request_id, () => saveDraft(shop, caller, body));
    return c.json(ok(shownTransfer(store, result)), 201);
  });

  // Passing the transfer as the last argument makes saveDraft replace it. It refuses anything that
  // is no longer a draft.
  api.put('/stock-transfers/:id{[0-9]+}', async (c) =>
    c.json(ok(shownTransfer(store, saveDraft(shop, callerForStock(shop, c), await bodyOf(c), requestedTransfer(c))))),
  );

  api.post('/stock-transfers/:id{[0-9]+}/send', async (c) => {
    const caller = callerForStock(shop, c);
    const transfer = requestedTransfer(c);
    const { request_id } = await bodyOf(c);
    // The key contains the step and the transfer id, such as send-7, so a request_id counts for
    // this step of this transfer. The callback returns nothing, and the reply is read from the
    // transfer row.
    onceFor(store, `send-${transfer.id}`, caller.shop, request_id, () => sendTransfer(shop, caller, transfer));
    return c.json(ok(shownTransfer(store, transfer)));
  });

  api.post('/stock-transfers/:id{[0-9]+}/receive', async (c) => {
    const transfer = requestedTransfer(c);
    // Staff of the receiving branch may confirm the arrival as ordinary callers. Anyone else has
    // to pass callerForStock.
    const caller = shop.caller(c).user.branch_id === transfer.to_branch_id ? shop.caller(c) : callerForStock(shop, c);
    const body = await bodyOf(c);
    const { replayed } = onceFor(store, `receive-${transfer.id}`, caller.shop, body.request_id, () =>
      receiveTransfer(shop, caller, transfer, body),
    );
    const shown = shownTransfer(store, transfer);
    // The discrepancy is null when nothing is short, so a client can test for it directly.
    return c.json(ok(shown, { replayed, discrepancy: shown.qty_short_total ? { qty_short: shown.qty_short_total } : null }));
  });

  // Runs without onceFor. A repeated request finds the status CANCELED and is refused with a 409,
  // so the goods are not returned twice.
  api.post('/stock-transfers/:id{[0-9]+}/cancel', async (c) => {
    const transfer = requestedTransfer(c);
    const returned_to_source = cancelTransfer(shop, callerForStock(shop, c), transfer, (await bodyOf(c)).reason);
    return c.json(ok(shownTransfer(store, transfer), { returned_to_source }));
  });

  for (const shopRow of store.rows('shops')) if (shopRow.shop_type === 'RETAIL') addPast(store, shopRow);
};
