/*
 * Holds the rules of purchase orders from draft to delivery. saveDraft validates and stores an
 * order, and checkAllows compares its status with the table of permitted actions. receiveGoods
 * plans a delivery, moves the stock, updates cost prices and hands over to addReceipt, which
 * updates the order and stores the receipt. Order lines are shared rows that are changed in place,
 * and their received and canceled counts feed remainingOf. The totals of an order are calculated
 * by shownOrder rather than stored.
 */
import { sumOf } from '@/lib/numbers/number';
import { addDays, isIsoDay, shopToday } from '@/lib/time/dates';
import { branchFor, byLine, itemColumns, nameOf, postMovements, stockItem } from '../../books/stockBook';
import { badRequest, type Caller, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';
import type { Fields } from '../catalogue/productWrites';

export const COST_POLICIES = ['AVERAGE', 'LATEST', 'KEEP'];

/**
 * Both limits are inclusive. Nothing is converted, so the string "5" is refused just like 2.5 or
 * NaN.
 */
export function wholeNumber(field: string, value: unknown, least = 0, most = Number.MAX_SAFE_INTEGER): number {
  if (typeof value === 'number' && Number.isInteger(value) && value >= least && value <= most) return value;
  throw badRequest(`Nilai ${field} tidak valid`, field);
}

/**
 * A missing value gives null rather than an error. ISO days sort as text in calendar order, so
 * comparing strings is enough: 2024-03-09 comes before 2024-03-10.
 */
export function dayOrNull(field: string, value: unknown, earliest = ''): string | null {
  if (!value) return null;
  if (!isIsoDay(String(value)) || String(value) < earliest) throw badRequest(`Tanggal ${field} tidak valid`, field);
  return String(value);
}

/**
 * Each shop has its own series per table: 12 stored rows give PO-0013. Past 9999 the number grows
 * by a digit.
 */
const nextNumber = (store: Store, table: string, shopRow: Row, prefix: string) =>
  `${prefix}-${String(store.where(table, 'shop_id', shopRow.id).length + 1).padStart(4, '0')}`;

/**
 * Stops at 0 because an accepted over-delivery can exceed the order: 6 ordered and 7 received
 * leaves 0, not -1.
 */
export const remainingOf = (line: Row): number => Math.max(0, line.qty_ordered - line.qty_received - line.qty_canceled);
export const receiptsOf = (store: Store, order: Row) => store.where('purchase-receipts', 'purchase_order_id', order.id);
export const isAwaited = ({ status }: Row): boolean => status === 'ORDERED' || status === 'PARTIALLY_RECEIVED';

/**
 * Also sent to the client as allowed_actions, so a change here alters both the server check and
 * what the client is told. An order can be canceled before its first delivery and closed after a
 * partial one.
 */
const ACTIONS: Record<string, string[]> = {
  DRAFT: ['edit', 'mark_ordered', 'cancel', 'delete'],
  ORDERED: ['receive', 'payment', 'edit', 'cancel'],
  PARTIALLY_RECEIVED: ['receive', 'payment', 'edit', 'close'],
  RECEIVED: ['payment'],
  CLOSED: ['payment'],
  CANCELED: ['delete'],
};

export function checkAllows({ status }: Row, action: string) {
  if (!ACTIONS[status].includes(action)) throw new Refusal(409, 'INVALID_STATUS', `Tidak bisa untuk pesanan berstatus ${status}`);
}

/** Returns an order with all values that are calculated from its lines. In a closed order, undelivered pieces cost nothing. */
export function shownOrder(store: Store, order: Row): Row {
  // In a closed order, a line of 10 pieces with 6 canceled costs 4 times the unit cost. A canceled
  // order keeps its full line totals, but isOwed sets its amount due to 0.
  const lines: Row[] = order.lines.map((line: Row) => ({
    ...line,
    qty_remaining: remainingOf(line),
    line_total: (line.qty_ordered - (order.status === 'CLOSED' ? line.qty_canceled : 0)) * line.unit_cost,
  }));
  const receipts = receiptsOf(store, order);
  const supplier = store.find('suppliers', order.supplier_id)!;
  const total = (field: string) => sumOf(lines, (line) => line[field]);
  const subtotal = total('line_total');
  // The discount was checked against the subtotal of the draft, and closing the order can shrink
  // that subtotal. The cap keeps the discounted amount from falling below 0.
  const discount_amount = Math.min(order.discount_amount, subtotal);
  // A tax rate takes precedence over the stored amount and applies after the discount: a subtotal
  // of 100,000 less 10,000 at 11 percent gives 9,900.
  const tax_amount =
    order.tax_rate === null ? order.tax_amount : Math.round(((subtotal - discount_amount) * order.tax_rate) / 100);
  const grand_total = subtotal - discount_amount + tax_amount + order.shipping_amount;
  const unpaid = Math.max(0, grand_total - order.paid_amount);
  // Drafts and canceled orders owe nothing, but that does not make them PAID: their payment status
  // depends on paid_amount alone.
  const isOwed = order.status !== 'DRAFT' && order.status !== 'CANCELED';
  return {
    ...order,
    ...{ lines, receipts, supplier, subtotal, discount_amount, tax_amount, grand_total },
    supplier_name: supplier.supplier_name,
    branch_name: store.find('shop-branches', order.branch_id)?.branch_name ?? null,
    line_count: lines.length,
    qty_ordered: total('qty_ordered'),
    qty_received: total('qty_received'),
    qty_canceled: total('qty_canceled'),
    received_value: sumOf(receipts, (receipt) => receipt.total_value),
    amount_due: isOwed ? unpaid : 0,
    payment_status: isOwed && unpaid === 0 ? 'PAID' : order.paid_amount > 0 ? 'PARTIAL' : 'UNPAID',
    allowed_actions: ACTIONS[order.status],
  };
}

/** Saves a whole draft, as a new order or in place of the earlier draft. */
export function saveDraft(shop: Shop, caller: Caller, body: Fields, before?: Row): Row {
  const { store } = shop;
  const shopRow = caller.shop;
  const sent: Fields[] = Array.isArray(body.lines) ? body.lines : [];
  if (!body.supplier_id) throw badRequest('Pilih pemasok', 'supplier_id');
  if (sent.length > 200) throw badRequest('Paling banyak 200 baris', 'lines');

  // Holds the variant row, or the product row if there is no variant. Two variants of one product
  // may therefore share an order, while the same item twice is refused.
  const seen = new Set<Row>();
  const lines = byLine(sent, ({ product_id, product_variant_id, qty_ordered, unit_cost, note }) => {
    const { product, variant } = stockItem(shop, shopRow, { product_id, product_variant_id });
    if (seen.has(variant ?? product)) throw badRequest(`${product.product_name} tercantum dua kali`, 'product_id');
    seen.add(variant ?? product);
    return {
      ...itemColumns(product, variant),
      qty_ordered: wholeNumber('qty_ordered', qty_ordered, 1, 1e7),
      qty_received: 0,
      qty_canceled: 0,
      unit_cost: wholeNumber('unit_cost', unit_cost ?? Math.round(variant?.cost_price ?? product.cost_price ?? 0), 0, 1e9),
      note: note || null,
    };
  });
  const tax_rate = body.tax_rate ?? null;
  // The range is negated as a whole so that NaN, for which both comparisons are false, is refused
  // too.
  if (tax_rate !== null && !(tax_rate >= 0 && tax_rate <= 100)) throw badRequest('Tarif pajak antara 0 dan 100', 'tax_rate');
  const order_date = dayOrNull('order_date', body.order_date) ?? shopToday(shopRow.timezone);
  const subtotal = sumOf(lines, (line) => line.qty_ordered * line.unit_cost);

  // Fields are evaluated from top to bottom, so a refused supplier, branch, date or amount throws
  // before the last field adds order lines to the store.
  const draft = {
    supplier_id: shop.rowFor(shopRow, 'suppliers', body.supplier_id).id,
    branch_id: branchFor(shop, caller, body.branch_id).id,
    order_date,
    expected_date: dayOrNull('expected_date', body.expected_date, order_date),
    notes: body.notes || null,
    discount_amount: wholeNumber('discount_amount', body.discount_amount ?? 0, 0, subtotal),
    tax_rate,
    tax_amount: wholeNumber('tax_amount', body.tax_amount ?? 0),
    shipping_amount: wholeNumber('shipping_amount', body.shipping_amount ?? 0),
    lines: lines.map((line) => store.add('purchase-order-lines', line)),
  };
  // The earlier order keeps its number, status and payment fields, because the draft contains none
  // of them.
  if (before) return store.change(before, draft);
  return store.add('purchase-orders', {
    ...draft,
    ...{ shop_id: shopRow.id, status: 'DRAFT', ordered_at: null, cancel_reason: null, close_reason: null },
    ...{ paid_amount: 0, paid_at: null, due_date: null, payment_note: null },
    po_number: nextNumber(store, 'purchase-orders', shopRow, 'PO'),
    created_by_name: nameOf(caller.user),
  });
}

type Arrival = {
  line: Row;
  qty: number;
  unit_cost: number;
  stock_before: number;
  cost_before: number | null;
  cost_after: number | null;
};

/** Records a delivery of an order. If the supplier has payment terms, the first delivery sets the due date of the payment. */
export function addReceipt(store: Store, caller: Caller, order: Row, arrivals: Arrival[], day: string, note: unknown): Row {
  // Must run before the status is chosen, because remainingOf reads qty_received. Stock and cost
  // prices are left to the caller.
  for (const { line, qty } of arrivals) line.qty_received += qty;
  const terms = store.find('suppliers', order.supplier_id)!.payment_terms_days ?? null;
  // A remainder of 0 counts as false, so the status becomes RECEIVED once no line has pieces left.
  // An existing due date is kept, so later deliveries do not postpone the payment.
  store.change(order, {
    status: order.lines.some(remainingOf) ? 'PARTIALLY_RECEIVED' : 'RECEIVED',
    due_date: order.due_date ?? (terms === null ? null : addDays(day, terms)),
  });
  const lines: Row[] = arrivals.map(
    ({ line: { id, product_id, product_variant_id, product_name, variant_name }, ...figures }) => ({
      ...{ id, product_id, product_variant_id, product_name, variant_name },
      ...figures,
      stock_after: figures.stock_before + figures.qty,
    }),
  );
  return store.add('purchase-receipts', {
    shop_id: order.shop_id,
    purchase_order_id: order.id,
    receipt_number: nextNumber(store, 'purchase-receipts', caller.shop, 'GR'),
    received_at: day === shopToday(caller.shop.timezone) ? new Date().toISOString() : `${day} 03:00:00`,
    received_by_name: nameOf(caller.user),
    total_qty: sumOf(lines, (line) => line.qty),
    total_value: sumOf(lines, (line) => line.qty * line.unit_cost),
    note: note || null,
    lines,
  });
}

/** Adds a delivery to the stock and updates the cost prices according to the policy. If one line is refused, saves nothing. */
export function receiveGoods(shop: Shop, caller: Caller, order: Row, body: Fields): Row {
  const { store } = shop;
  checkAllows(order, 'receive');
  const today = shopToday(caller.shop.timezone);
  const day = dayOrNull('received_at', body.received_at) ?? today;
  const policy = body.cost_policy ?? costPolicyOf(store, caller.shop);
  if (day > today) throw badRequest('Tanggal diterima tidak boleh setelah hari ini', 'received_at');
  if (!COST_POLICIES.includes(policy)) throw badRequest('Aturan harga modal tidak dikenal', 'cost_policy');
  if (!Array.isArray(body.lines) || body.lines.length === 0) throw new Refusal(422, 'NO_LINES', 'Tidak ada barang yang diterima');

  // This step checks and calculates but writes nothing, so a refusal leaves no half-booked
  // delivery. It must also run before postMovements, because the average needs the stock from
  // before the delivery.
  const planned = byLine(body.lines as Fields[], ({ purchase_order_line_id, ...sent }) => {
    const line: Row | undefined = order.lines.find(({ id }: Row) => id === purchase_order_line_id);
    if (!line) throw new Refusal(404, 'NOT_FOUND', 'Baris pesanan tidak ditemukan');
    const qty = wholeNumber('qty', sent.qty, 1, 1e7);
    const remaining = remainingOf(line);
    if (qty > remaining && !body.allow_over_receive)
      throw new Refusal(422, 'OVER_RECEIVE', `Sisa pesanan ${remaining}`, { remaining, purchase_order_line_id });

    const unit_cost = wholeNumber('unit_cost', sent.unit_cost ?? line.unit_cost, 0, 1e9);
    const { product, variant } = stockItem(shop, caller.shop, {
      product_id: line.product_id,
      product_variant_id: line.product_variant_id,
    });
    const item = variant ?? product;
    const cost_before: number | null = item.cost_price ?? product.cost_price ?? null;
    // All branches share one cost price, so calculate the average with the stock of all branches.
    const stockBefore = policy === 'AVERAGE' && cost_before !== null ? Math.max(0, item.stock) : 0;
    // With 30 pieces at 2,000 and 10 arriving at 6,000, the average is 120,000 / 40 = 3,000. Under
    // LATEST, or if no earlier cost is known, stockBefore is 0 and the result is the delivered
    // cost. The divisor cannot be 0, because qty is at least 1.
    const cost_after =
      policy === 'KEEP' ? null : Math.round((stockBefore * (cost_before ?? 0) + qty * unit_cost) / (stockBefore + qty));
    return { item, line, qty, unit_cost, cost_before, cost_after };
  });

  const cause = { reason: 'PURCHASE', source: 'PURCHASE', branch_id: order.branch_id, note: order.po_number };
  const movements = planned.map(({ line: { product_id, product_variant_id }, qty }) => ({
    product_id,
    product_variant_id,
    qty_delta: qty,
  }));
  const moved = postMovements(shop, caller, cause, movements);
  for (const { item, cost_after } of planned) if (cost_after !== null) store.change(item, { cost_price: cost_after });
  // Relies on postMovements returning its results in the order of the planned lines. The item is
  // dropped so that the receipt stores figures and not the product row.
  const arrivals = planned.map(({ item, ...arrival }, i) => ({ ...arrival, stock_before: moved[i].qty_before }));
  return addReceipt(store, caller, order, arrivals, day, body.note);
}

/**
 * Settings are appended, so the last row counts. A shop without a saved setting uses AVERAGE.
 */
export const costPolicyOf = (store: Store, shopRow: Row): string =>
  store.where('purchase-settings', 'shop_id', shopRow.id).at(-1)?.cost_policy ?? 'AVERAGE';

/**
 * Takes the last matching receipt in stored order, not the one with the latest received_at.
 * Without a variant id, a line for any variant of the product matches. Returns null if no receipt
 * matches.
 */
export function lastPurchase(store: Store, shopRow: Row, productId: number, variantId?: number | null) {
  const isIt = (line: Row) => line.product_id === productId && (!variantId || line.product_variant_id === variantId);
  const receipt = store.where('purchase-receipts', 'shop_id', shopRow.id).findLast(({ lines }) => lines.some(isIt));
  if (!receipt) return null;
  const { supplier_id, po_number } = store.find('purchase-orders', receipt.purchase_order_id)!;
  const { supplier_name } = store.find('suppliers', supplier_id)!;
  return { product_id: productId, supplier_id, supplier_name, po_number, unit_cost: receipt.lines.find(isIt).unit_cost };
}
