/*
 * Moves goods between two branches of a shop and keeps the stock of both in step. A transfer goes
 * from DRAFT to IN_TRANSIT and then to RECEIVED or PARTIALLY_RECEIVED, or it is canceled before it
 * arrives. Stock leaves the source on sending and reaches the destination on receipt, so goods in
 * transit belong to neither branch. The steps that move stock go through book, and the status is
 * written last, so a refused movement leaves the transfer in its earlier status.
 */
import { sumOf } from '@/lib/numbers/number';
import { byLine, nameOf, postMovements, stockAt, stockItem } from '../../books/stockBook';
import { isPerBranch } from '../../books/stockLevels';
import { badRequest, type Caller, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

type Body = Record<string, unknown>;

/**
 * Copies names, codes and cost into the line, so that a later change to the product does not alter
 * the transfer. A variant cost of 0 or null falls back to the product's cost. A qty_received of
 * null means not counted yet, which differs from 0.
 */
export const lineFor = (product: Row, variant: Row | undefined, qty_sent: number, line_no: number) => ({
  line_no,
  product_id: product.id,
  product_variant_id: variant?.id ?? null,
  product_name: product.product_name,
  variant_name: variant?.product_variant_name ?? null,
  sku: (variant ?? product).sku,
  barcode: (variant ?? product).barcode,
  ingredient_unit: product.ingredient_unit ?? null,
  cost_price: variant?.cost_price || product.cost_price || 0,
  qty_sent,
  qty_received: null as number | null,
  skipped: false,
});

const linesOf = (store: Store, transfer: Row) => store.where('stock-transfer-lines', 'transfer_id', transfer.id);

/**
 * Adds the derived figures to a transfer without storing them. For 10 sent, 8 received and a cost
 * of 1500, qty_short is 2 and value_short is 3000. Before receipt both are null, because a
 * shortage is not known yet.
 */
export function shownTransfer(store: Store, transfer: Row) {
  const lines = linesOf(store, transfer).map((line): Row => {
    const qty_short = line.qty_received === null ? null : line.qty_sent - line.qty_received;
    return {
      ...line,
      qty_short,
      value_sent: Math.round(line.qty_sent * line.cost_price),
      value_short: qty_short && Math.round(qty_short * line.cost_price),
      available_at_source: transfer.status === 'DRAFT' ? stockAt(store, line, transfer.from_branch_id) : null,
    };
  });
  // Skipped lines never left the source, so they count as 0 in the totals, although line_count
  // still includes them.
  const sum = (column: string) => sumOf(lines, (line) => (line.skipped ? 0 : (line[column] ?? 0)));
  return {
    ...transfer,
    from_branch: store.find('shop-branches', transfer.from_branch_id),
    to_branch: store.find('shop-branches', transfer.to_branch_id),
    line_count: lines.length,
    qty_sent_total: sum('qty_sent'),
    qty_received_total: transfer.received_at ? sum('qty_received') : null,
    qty_short_total: sum('qty_short'),
    value_sent: sum('value_sent'),
    value_short: sum('value_short'),
    lines,
  };
}

/**
 * Numbers by counting the rows there are: after three transfers comes TRF-0004. It must be called
 * before the new transfer is added.
 */
export const nextNumber = (store: Store, shopRow: Row) =>
  `TRF-${String(store.where('stock-transfers', 'shop_id', shopRow.id).length + 1).padStart(4, '0')}`;

function mustBe(transfer: Row, ...statuses: string[]) {
  if (!statuses.includes(transfer.status))
    throw new Refusal(409, 'INVALID_STATUS', `Status ${transfer.transfer_no} sudah berubah`);
}

/**
 * Compares and returns what rowFor finds within this shop, so the stored ids come from the branch
 * rows and not from the body.
 */
function checkRoute(shop: Shop, shopRow: Row, { from_branch_id, to_branch_id }: Body) {
  if (!from_branch_id || !to_branch_id) throw new Refusal(422, 'BRANCHES_REQUIRED', 'Pilih cabang asal dan tujuan');
  const [from, to] = [from_branch_id, to_branch_id].map((id) => shop.rowFor(shopRow, 'shop-branches', id));
  if (from === to) throw new Refusal(422, 'SAME_BRANCH', 'Cabang asal dan tujuan harus berbeda');
  if (!from.is_active || !to.is_active) throw new Refusal(422, 'BRANCH_INACTIVE', 'Cabang tidak aktif');
  return { from_branch_id: from.id, to_branch_id: to.id };
}

/**
 * The step name forms the field names: "sent" gives sent_at and sent_by_name. Other code reads
 * these fields by name, so a step cannot be renamed here alone.
 */
const stamp = (step: string, { user }: Caller) => ({
  [`${step}_at`]: new Date().toISOString(),
  [`${step}_by_name`]: nameOf(user),
});

/** Creates or replaces a draft. The stock is checked only when the transfer is sent. */
export function saveDraft(shop: Shop, caller: Caller, body: Body, before?: Row): Row {
  const { store } = shop;
  const shopRow = caller.shop;
  if (before) mustBe(before, 'DRAFT');
  const head = { ...checkRoute(shop, shopRow, body), note: body.note ?? null };
  const seen = new Set<Row>();
  // The new lines are complete before anything is written, so a refused line leaves an existing
  // draft untouched.
  const lines = byLine(Array.isArray(body.lines) ? body.lines : [], (sent) => {
    const { product, variant } = stockItem(shop, shopRow, sent);
    const item = variant ?? product;
    if (!isPerBranch(item)) throw new Refusal(422, 'ITEM_NOT_PER_BRANCH', 'Stok barang ini tidak dicatat per cabang');
    if (!Number.isInteger(sent.qty) || sent.qty < 1) throw badRequest('Jumlah minimal 1');
    if (seen.has(item)) throw badRequest(`${product.product_name} tercantum dua kali`);
    // The set has just grown by this item, so its size minus 1 is the line number, counted from 0.
    return { ...lineFor(product, variant, sent.qty, seen.add(item).size - 1), note: sent.note ?? null };
  });

  const transfer = before
    ? store.change(before, head)
    : store.add('stock-transfers', {
        ...head,
        shop_id: shopRow.id,
        transfer_no: nextNumber(store, shopRow),
        status: 'DRAFT',
        ...stamp('created', caller),
      });
  // A draft's lines are replaced as a whole. For a new transfer there is nothing to drop.
  for (const { id } of linesOf(store, transfer)) store.drop('stock-transfer-lines', id);
  for (const line of lines) store.add('stock-transfer-lines', { ...line, transfer_id: transfer.id });
  return transfer;
}

const isGone = (store: Store, line: Row) =>
  Boolean(
    store.find('products', line.product_id)?.deleted_at || store.find('product-variants', line.product_variant_id)?.deleted_at,
  );

/** Changes the stock for each line whose product still exists. A `Refusal` contains the index of the line in the transfer. */
function book(shop: Shop, caller: Caller, transfer: Row, reason: string, branch_id: number, change: (line: Row) => number) {
  // Lines with a change of 0 are left out, so booking LOST for a full delivery posts no lines.
  const lines = linesOf(shop.store, transfer).filter((line) => !line.skipped && !isGone(shop.store, line) && change(line));
  const cause = { reason, source: 'TRANSFER', branch_id, transfer_id: transfer.id, note: transfer.transfer_no };
  try {
    postMovements(
      shop,
      caller,
      cause,
      lines.map((line) => ({
        product_id: line.product_id,
        product_variant_id: line.product_variant_id,
        qty_delta: change(line),
      })),
    );
  } catch (error) {
    if (error instanceof Refusal) error.extra.line = lines[Number(error.extra.line)]?.line_no;
    throw error;
  }
}

export function sendTransfer(shop: Shop, caller: Caller, transfer: Row) {
  const { store } = shop;
  mustBe(transfer, 'DRAFT');
  // Checked again because a branch may have become inactive after the draft was saved.
  checkRoute(shop, caller.shop, transfer);
  const lines = linesOf(store, transfer);
  if (lines.length === 0) throw badRequest('Tambahkan minimal satu barang');
  book(shop, caller, transfer, 'TRANSFER_OUT', transfer.from_branch_id, (line) => -line.qty_sent);
  // Marks what was left behind, so that receipt and cancellation do not bring in goods that never
  // went out.
  for (const line of lines) line.skipped = isGone(store, line);
  store.change(transfer, { status: 'IN_TRANSIT', ...stamp('sent', caller) });
}

export function receiveTransfer(shop: Shop, caller: Caller, transfer: Row, body: Body) {
  mustBe(transfer, 'IN_TRANSIT');
  const lines = linesOf(shop.store, transfer).filter((line) => !line.skipped);
  // Validates the counts before any line is changed. A line can be received short, but not above
  // what was sent.
  const counts = byLine(Array.isArray(body.lines) ? body.lines : [], (count) => {
    const { line_id, qty_received } = count;
    const line = lines.find(({ id }) => id === line_id);
    if (!line) throw new Refusal(404, 'NOT_FOUND', 'Baris tidak ditemukan', { line_id });
    if (!Number.isInteger(qty_received) || qty_received < 0 || qty_received > line.qty_sent)
      throw new Refusal(400, 'VALIDATION_ERROR', `Jumlah diterima antara 0 dan ${line.qty_sent}`, { line_id });
    return count;
  });

  // A line without a count is taken as fully received. The quantities must be stored before the
  // bookings below, which work out the loss from qty_received: 10 sent and 8 received give +10 and
  // then -2.
  for (const line of lines) {
    const count = counts.find(({ line_id }) => line_id === line.id);
    shop.store.change(line, { qty_received: count?.qty_received ?? line.qty_sent, receive_note: count?.note ?? null });
  }
  // First add the missing pieces too, then remove them as "LOST", so that the loss report includes them.
  book(shop, caller, transfer, 'TRANSFER_IN', transfer.to_branch_id, (line) => line.qty_sent);
  book(shop, caller, transfer, 'LOST', transfer.to_branch_id, (line) => line.qty_received - line.qty_sent);
  const status = lines.some((line) => line.qty_received < line.qty_sent) ? 'PARTIALLY_RECEIVED' : 'RECEIVED';
  shop.store.change(transfer, { status, receive_note: body.note ?? null, ...stamp('received', caller) });
}

/** Cancels a transfer. Returns whether goods went back to the branch that sent them. */
export function cancelTransfer(shop: Shop, caller: Caller, transfer: Row, reason: unknown): boolean {
  mustBe(transfer, 'DRAFT', 'IN_TRANSIT');
  // Read before the status is overwritten. A draft never took stock from the source, so there is
  // nothing to give back.
  const wasSent = transfer.status === 'IN_TRANSIT';
  if (wasSent) book(shop, caller, transfer, 'TRANSFER_RETURN', transfer.from_branch_id, (line) => line.qty_sent);
  shop.store.change(transfer, { status: 'CANCELED', cancel_reason: reason ?? null, ...stamp('canceled', caller) });
  return wasSent;
}
