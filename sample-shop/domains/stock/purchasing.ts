/*
 * Exposes suppliers, purchase orders, deliveries, payments and reorder suggestions as API routes,
 * and fills the store with sample suppliers at start. Order handlers find their order through
 * requestedOrder, which also checks the status if an action is given, and usually answer through
 * respond, which recalculates the totals. Where a handler needs the body, it reads it before the
 * order, so no other request can run between the status check and the change. Deliveries pass
 * through onceFor, keyed by the request_id of the client.
 */
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { addDays, shopToday } from '@/lib/time/dates';
import { branchFor, callerForStock, onceFor } from '../../books/stockBook';
import { stockAlerts } from '../../books/stockLevels';
import { SUPPLIERS } from '../../data/suppliers';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { resource } from '../../resource';
import { badRequest, bodyOf, type Caller, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row } from '../../store';
import {
  addReceipt,
  COST_POLICIES,
  checkAllows,
  costPolicyOf,
  dayOrNull,
  isAwaited,
  lastPurchase,
  receiptsOf,
  receiveGoods,
  remainingOf,
  saveDraft,
  shownOrder,
  wholeNumber,
} from './purchaseBook';

/** Adds suppliers with their orders of the last weeks. The current stock already includes the delivered goods. */
function addSuppliers(shop: Shop, shopRow: Row) {
  const { store } = shop;
  const caller = { shop: shopRow, user: store.where('users', 'shop_id', shopRow.id)[0] } as Caller;
  // The products must already be in the store when the suppliers are added, because a name that is
  // not found makes the read of its id below fail.
  const product = (name: string) => store.where('products', 'shop_id', shopRow.id).find((row) => row.product_name === name)!;

  for (const { orders = [], ...supplier } of SUPPLIERS[shopRow.shop_username] ?? []) {
    const blank = { description: '-', contact_person: null, phone: null, email: null, address: null, notes: null };
    const { id: supplier_id } = store.add('suppliers', { shop_id: shopRow.id, ...blank, ...supplier });
    for (const { daysAgo, goods, arrived, paid = 0, draft } of orders) {
      const order_date = addDays(shopToday(shopRow.timezone), -daysAgo);
      const lines = Object.entries(goods).map(([name, qty_ordered]) => ({ product_id: product(name).id, qty_ordered }));
      // The lines carry no unit cost, so saveDraft takes the cost price of the product. The order
      // starts as a DRAFT, and the next step backdates it and marks it ordered unless the data
      // says draft.
      const order = saveDraft(shop, caller, { supplier_id, order_date, expected_date: addDays(order_date, 3), lines });
      const then = hoursAgo(24 * daysAgo);
      store.change(order, { created_at: then, ...(!draft && { status: 'ORDERED', ordered_at: then }) });
      if (!arrived) continue;
      const day = addDays(order_date, 2);
      // arrived is a share of the order: 0.5 of 20 pieces books 10 and leaves the order
      // PARTIALLY_RECEIVED. Calling addReceipt directly instead of receiveGoods leaves stock and
      // cost prices untouched.
      const arrivals = order.lines.map((line: Row) => ({
        ...{ line, qty: line.qty_ordered * arrived, stock_before: 0 },
        ...{ unit_cost: line.unit_cost, cost_before: line.unit_cost, cost_after: line.unit_cost },
      }));
      addReceipt(store, caller, order, arrivals, day, null);
      if (paid) store.change(order, { paid_amount: Math.round(shownOrder(store, order).grand_total * paid), paid_at: day });
    }
  }
}

export const purchasing: Domain = (shop) => {
  const { api, store } = shop;
  resource(shop, 'suppliers', {
    search: ['supplier_name', 'description', 'contact_person', 'phone'],
    check: ({ supplier_name }) => {
      if (!String(supplier_name ?? '').trim()) throw badRequest('Nama pemasok wajib diisi', 'supplier_name');
    },
  });
  for (const shopRow of store.rows('shops')) addSuppliers(shop, shopRow);

  // The digits-only pattern keeps paths such as /purchase-orders/settings from being taken for an
  // order id.
  const ORDER = '/purchase-orders/:id{[0-9]+}';
  const ownShop = (c: Context) => callerForStock(shop, c).shop;
  const ordersOf = (shopRow: Row) => store.live('purchase-orders', 'shop_id', shopRow.id);
  const respond = (c: Context, order: Row) => c.json(ok(shownOrder(store, order)));
  function requestedOrder(c: Context, action?: string) {
    const order = shop.rowFor(ownShop(c), 'purchase-orders', c.req.param('id'));
    if (action) checkAllows(order, action);
    return order;
  }

  api.get('/purchase-orders', (c) => {
    const query = new URL(c.req.url).searchParams;
    // Hands both filters to listRows under the names status:in and payment_status:in.
    // payment_status is calculated by shownOrder, so filtering has to wait until the rows are
    // built.
    for (const name of ['status', 'payment_status']) {
      if (query.has(name)) query.set(`${name}:in`, query.get(name)!);
      query.delete(name);
    }
    // Days are compared as text. The default 9 sorts after days of years that start with 2, so a
    // missing date_to sets no upper limit.
    const { date_from = '', date_to = '9' } = c.req.query();
    // Sorts the newest order date first and, within a day, the highest id first. JSON leaves out
    // keys that are undefined, so the list omits the lines, receipts and supplier.
    const rows = ordersOf(ownShop(c))
      .filter(({ order_date }) => order_date >= date_from && order_date <= date_to)
      .sort((a, b) => b.order_date.localeCompare(a.order_date) || b.id - a.id)
      .map((order) => ({ ...shownOrder(store, order), lines: undefined, receipts: undefined, supplier: undefined }));
    const { data, metadata } = listRows(store, 'purchase-orders', rows, query, ['po_number', 'supplier_name']);
    return c.json(ok(data, { metadata }));
  });
  api.post('/purchase-orders', async (c) => respond(c, saveDraft(shop, callerForStock(shop, c), await bodyOf(c))));
  api.on('GET', [ORDER, `${ORDER}/print`], (c) => respond(c, requestedOrder(c)));
  api.delete(ORDER, (c) => respond(c, store.remove(requestedOrder(c, 'delete'))));

  api.put(ORDER, async (c) => {
    const body = await bodyOf(c);
    const order = requestedOrder(c, 'edit');
    if (order.status === 'DRAFT') return respond(c, saveDraft(shop, callerForStock(shop, c), body, order));
    // Once ordered, an order accepts a new expected date and new notes, but no lines. Either field
    // is cleared to null if the body lacks it.
    if ('lines' in body) throw new Refusal(409, 'INVALID_STATUS', 'Barang hanya bisa diubah pada draf');
    const expected_date = dayOrNull('expected_date', body.expected_date, order.order_date);
    return respond(c, store.change(order, { expected_date, notes: body.notes || null }));
  });

  api.post(`${ORDER}/mark-ordered`, (c) => {
    const order = requestedOrder(c, 'mark_ordered');
    // saveDraft accepts a draft without lines, so an empty order has to be stopped here.
    if (order.lines.length === 0) throw new Refusal(422, 'NO_LINES', 'Pesanan belum berisi barang');
    return respond(c, store.change(order, { status: 'ORDERED', ordered_at: new Date().toISOString() }));
  });

  for (const [action, status] of Object.entries({ cancel: 'CANCELED', close: 'CLOSED' }))
    api.post(`${ORDER}/${action}`, async (c) => {
      const { reason = null } = await bodyOf(c);
      const order = requestedOrder(c);
      // Comes before checkAllows so that an order with deliveries gets the specific HAS_RECEIPTS
      // code instead of INVALID_STATUS.
      if (action === 'cancel' && receiptsOf(store, order).length > 0)
        throw new Refusal(409, 'HAS_RECEIPTS', 'Sudah ada barang yang diterima');
      checkAllows(order, action);
      // Moves the open remainder to canceled: of 10 ordered and 4 received, 6 are canceled. The
      // lines change in place, so the checks above must have passed first.
      for (const line of order.lines) line.qty_canceled = remainingOf(line);
      return respond(c, store.change(order, { status, [`${action}_reason`]: reason }));
    });

  api.put(`${ORDER}/payment`, async (c) => {
    const body = await bodyOf(c);
    const order = requestedOrder(c, 'payment');
    // The amount replaces the earlier one: after 50,000, a further 30,000 is sent as 80,000. Dates
    // missing from the body are cleared.
    const paid_amount = wholeNumber('paid_amount', body.paid_amount);
    const [paid_at, due_date] = ['paid_at', 'due_date'].map((field) => dayOrNull(field, body[field]));
    return respond(c, store.change(order, { paid_amount, paid_at, due_date, payment_note: body.payment_note || null }));
  });

  api.get(`${ORDER}/receipts`, (c) => c.json(ok(receiptsOf(store, requestedOrder(c)))));
  api.post(`${ORDER}/receipts`, async (c) => {
    const body = await bodyOf(c);
    // No action is given here, because receiveGoods checks the status itself. A repeated request
    // for an order that is already RECEIVED can thus still reach onceFor.
    const [caller, order] = [callerForStock(shop, c), requestedOrder(c)];
    if (!body.request_id) throw badRequest('request_id wajib diisi', 'request_id');
    const receive = () => receiveGoods(shop, caller, order, body);
    const { result: receipt, replayed } = onceFor(store, 'receipt', caller.shop, body.request_id, receive);
    // The request id is looked up with the shop and not with the order, so a reused id can bring
    // back the receipt of another order.
    if (receipt.purchase_order_id !== order.id)
      throw new Refusal(409, 'REQUEST_ID_CONFLICT', 'request_id ini milik pesanan lain');
    return c.json(ok({ receipt }, { replayed }));
  });

  api.get('/purchase-orders/settings', (c) => c.json(ok({ cost_policy: costPolicyOf(store, ownShop(c)) })));
  api.put('/purchase-orders/settings', async (c) => {
    const { cost_policy } = await bodyOf(c);
    const shopRow = ownShop(c);
    if (!COST_POLICIES.includes(String(cost_policy))) throw badRequest('Aturan harga modal tidak dikenal', 'cost_policy');
    // Adds a row instead of changing the old one, because costPolicyOf reads the last row.
    store.add('purchase-settings', { shop_id: shopRow.id, cost_policy });
    return c.json(ok({ cost_policy }));
  });

  api.get('/purchase-orders/reorder-suggestions', (c) => {
    const caller = callerForStock(shop, c);
    const shopRow = caller.shop;
    // Without the parameter this is NaN, which counts as false and switches the supplier filter
    // off.
    const supplier = Number(c.req.query('supplier_id'));
    const branch = branchFor(shop, caller, c.req.query('branch_id')).id;
    const awaited = ordersOf(shopRow).filter(isAwaited);
    const suggestions = stockAlerts(store, shopRow)
      .filter((alert) => alert.branch_id === null || alert.branch_id === branch)
      .map((alert) => {
        const { product_id, product_variant_id, branch_id, threshold, stock } = alert;
        // An alert without a branch counts the awaited orders of all branches. The strict variant
        // comparison keeps pieces of other variants out of the sum.
        const coming = awaited
          .filter((order) => branch_id === null || order.branch_id === branch_id)
          .flatMap((order): Row[] => order.lines)
          .filter((line) => line.product_id === product_id && line.product_variant_id === product_variant_id);
        const on_order = sumOf(coming, remainingOf);
        // With a limit of 5, a stock of 3 and 2 on order, the suggestion is 10 - 3 - 2 = 5. With a
        // limit of 0 the target is still 1 piece.
        return {
          ...alert,
          on_order,
          cost_price:
            store.find('product-variants', product_variant_id)?.cost_price ?? store.find('products', product_id)!.cost_price,
          // Fill the stock up to twice the low-stock limit.
          suggested_qty: Math.ceil(Math.max(2 * threshold, 1) - stock - on_order),
          last_purchase: lastPurchase(store, shopRow, product_id, product_variant_id),
        };
      })
      // A product that was never delivered is suggested for each supplier.
      .filter(
        ({ suggested_qty, last_purchase }) =>
          suggested_qty > 0 && (!supplier || (last_purchase?.supplier_id ?? supplier) === supplier),
      );
    return c.json(ok(suggestions));
  });

  api.get('/ingredients/last-purchase', (c) => {
    const shopRow = ownShop(c);
    // Text that is not a number becomes NaN, which matches no product. Products without a purchase
    // are dropped from the answer instead of appearing as null.
    const ids = (c.req.query('product_ids') ?? '').split(',').map(Number);
    return c.json(ok(ids.flatMap((id) => lastPurchase(store, shopRow, id) ?? [])));
  });
};
