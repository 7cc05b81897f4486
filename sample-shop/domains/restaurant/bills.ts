/*
 * Handles four changes to open bills: moving them to another table, merging two tables, splitting
 * by item and splitting evenly. The routes follow one order: look up the rows, refuse what is
 * impossible, change bills, lines and tickets, then update the tables with `seat` and send the
 * news through `tell`. Since the checks come before the first write, a refused request leaves the
 * bills as they were. New bills come from `billBeside`, and amounts that follow from the dishes
 * are worked out in `reprice`.
 */
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { calculateTax, taxAddedTotal } from '@/lib/sale/orderTax';
import { checkQuantity, type PricedOrder } from '../../books/orderPricing';
import { announce, linesOf, writeSale } from '../../books/saleRecords';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { trxOf } from '../orders/paymentGateway';
import { tellKitchen, ticketsFor } from './kitchenTickets';
import { openSalesOf, seat, tableOf } from './tables';

/** The amounts that an even split divides. The payment fee and the delivery fee stay on the first bill. */
const SHARED = ['price', 'tax_amount', 'service_charge_amount', 'total_price'] as const;

/** Moves, merges and splits the unpaid bills of a restaurant. The stock does not change. */
export const bills: Domain = (shop) => {
  const { api, store } = shop;

  // Reads the tickets from the store, so it must run after the changes, or the kitchen would get
  // the old bills.
  function tell(...sales: Row[]) {
    for (const sale of sales) announce(shop, 'ORDER-STATUS-POS', sale);
    tellKitchen(
      shop,
      sales.flatMap((sale) => ticketsFor(store, sale)),
    );
  }

  // Works out tax and service from the price again instead of adding up old amounts, so rounding
  // does not pile up. The fees are added after the tax: 175,000 with 8,750 service and 18,375 tax
  // on top gives 202,125 plus the fees.
  function reprice(shopRow: Row, sale: Row, price: number) {
    const tax = calculateTax(price, 0, shopRow);
    const total_price = price + taxAddedTotal(tax) + sale.delivery_fee + sale.fee;
    const { tax_amount, service_charge_amount } = tax;
    store.change(sale, { price, tax_amount, service_charge_amount, total_price, gross_total: total_price });
  }

  /** A discount or a started payment belongs to one bill, so such a bill cannot be merged or split. */
  function checkPlain(sale: Row) {
    if (sale.status !== 'PAYMENT-WAITING') throw new Refusal(409, 'BILL_NOT_OPEN', 'Tagihan ini sudah ditutup');
    if (sale.coupon_id || sale.points_spend || sale.pass_covered_amount)
      throw new Refusal(409, 'BILL_HAS_DISCOUNT', `Tagihan ${sale.sales_no} memakai kupon atau poin`);
    if (trxOf(store, sale)) throw new Refusal(409, 'PAYMENT_IN_PROGRESS', `Pembayaran ${sale.sales_no} sedang berjalan`);
  }

  /** Creates an empty bill for the same guests. */
  function billBeside(sale: Row): Row {
    // Takes out what must not be copied or is passed on separately. The other columns, amounts
    // included, go along unchanged, so the caller has to set the amounts afterwards. Keeping
    // `created_at` leaves the new bill on the same day in the reports.
    const { id, sales_no, branch_id, sold_by_name, created_at, ...same } = sale;
    const order = { ...same, fee: 0, delivery_fee: 0, delivery_id: null, split_from_id: id };
    return writeSale(shop, { sale: order, lines: [] } as unknown as PricedOrder, { branch_id, sold_by_name, created_at });
  }

  async function requestedTables(c: Context, field: string) {
    const { shop: shopRow } = shop.caller(c);
    // The first table comes from the path and the second from the body. Both are looked up within
    // the caller's shop.
    const [table, other] = [c.req.param('id'), (await bodyOf(c))[field]].map((id) => shop.rowFor(shopRow, 'fnb-tables', id));
    if (table === other) throw new Refusal(422, 'SAME_TABLE', 'Pilih meja yang lain');
    return { shopRow, table, other };
  }

  function billsOn(table: Row): Row[] {
    const open = openSalesOf(store, table);
    if (open.length === 0) throw new Refusal(409, 'NO_OPEN_BILL', `Meja ${table.table_number} tidak punya tagihan terbuka`);
    return open;
  }

  api.post('/fnb-tables/:id{[0-9]+}/move', async (c) => {
    const { table, other } = await requestedTables(c, 'to_table_id');
    const moved = billsOn(table);
    // A table can have the status AVAILABLE and still carry an open bill, so both are checked.
    // Discounts do not matter here, because a move changes no amounts.
    if (!other.is_active || other.status !== 'AVAILABLE' || openSalesOf(store, other).length > 0)
      throw new Refusal(409, 'TABLE_NOT_AVAILABLE', `Meja ${other.table_number} sedang tidak tersedia`);
    // Stores a new `fnb_sales` object. `billBeside` passes the nested object on as it is, so
    // changing it in place could move other bills as well.
    for (const sale of moved) store.change(sale, { fnb_sales: { ...sale.fnb_sales, fnb_table_id: other.id } });
    seat(store, table);
    seat(store, other, moved.at(-1));
    tell(...moved);
    return c.json(ok({ sales_ids: moved.map(({ id }) => id), table_id: other.id }));
  });

  api.post('/fnb-tables/:id{[0-9]+}/merge', async (c) => {
    const { shopRow, table, other } = await requestedTables(c, 'from_table_id');
    // The oldest entry in the list, the first open bill of the table, takes in each open bill of
    // the other table. Further bills on the receiving table stay separate.
    const [[into], joining] = [billsOn(table), billsOn(other)];
    // Checks every bill before the loop, because a refusal halfway would leave the tables partly
    // merged.
    for (const sale of [into, ...joining]) checkPlain(sale);
    for (const sale of joining) {
      // Read again for each bill and before its tickets move, so that rounds do not collide: if
      // the highest round is 2, the rounds 1 and 2 of the joining bill become 3 and 4.
      const rounds = Math.max(0, ...ticketsFor(store, into).map(({ round_no }) => round_no));
      for (const ticket of ticketsFor(store, sale))
        store.change(ticket, { sales_id: into.id, round_no: rounds + ticket.round_no });
      for (const line of linesOf(store, sale)) store.change(line, { sales_id: into.id });
      // The mark of an even share must survive the merge, since it blocks a later split by item.
      into.is_share ||= sale.is_share;
      // Needs the price of the joining bill, so it has to run before that price is set to 0 below.
      reprice(shopRow, into, into.price + sale.price);
      // Do not call `changeSaleStatus`, which would tell the customer that the order was cancelled.
      store.change(sale, { status: 'CANCELED', merged_into_id: into.id, fee: 0, delivery_fee: 0 });
      // `reprice` adds the bill's own fees to the total, which is why they were cleared first.
      // Otherwise the cancelled bill would keep an amount.
      reprice(shopRow, sale, 0);
    }
    seat(store, other);
    tell(into, ...joining);
    return c.json(ok(into));
  });

  async function requestedBill(c: Context) {
    const { shop: shopRow } = shop.caller(c);
    return { shopRow, sale: shop.rowFor(shopRow, 'sales', c.req.param('id')), body: await bodyOf(c) };
  }

  function respondWithSplit(c: Context, sale: Row, made: Row[]) {
    // A takeaway order has no table, so there is nothing to seat.
    const table = tableOf(store, sale);
    if (table) seat(store, table, made.at(-1));
    tell(sale, ...made);
    return c.json(ok({ original: sale, new_sales: made }));
  }

  api.post('/sales/:id{[0-9]+}/split', async (c) => {
    const { shopRow, sale, body } = await requestedBill(c);
    const { request_id, items } = body;
    // Comes before the checks, because a repeated request would be judged against a bill whose
    // dishes have already moved, and could be refused or split it again. Without a `request_id`,
    // each request counts as new.
    const earlier =
      request_id && store.rows('sales').find((row) => row.split_from_id === sale.id && row.split_request_id === request_id);
    if (earlier) return c.json(ok({ original: sale, new_sales: [earlier] }, { replayed: true }));
    checkPlain(sale);
    // After an even split the dishes no longer add up to the price of their bill, so `reprice`
    // from the lines would undo the shares.
    if (sale.is_share) throw new Refusal(409, 'BILL_IS_SHARE', 'Tagihan yang sudah dibagi rata tidak bisa dipisah per item');

    const lines = linesOf(store, sale);
    const moving = new Map<Row, number>();
    for (const { sales_detail_id, qty } of Array.isArray(items) ? items : []) {
      checkQuantity(qty);
      const line = lines.find(({ id }) => id === Number(sales_detail_id));
      // Adds up entries for the same line: 1 and 2 pieces of a line with 2 make 3 and are refused.
      // An unknown line counts from 0 here and is refused in the next step.
      const units = qty + (moving.get(line!) ?? 0);
      if (!line || units > line.qty) throw new Refusal(422, 'SPLIT_TOO_MUCH', 'Jumlah melebihi yang ada di tagihan');
      moving.set(line, units);
    }
    // Also catches a body without a list of items, which leaves the map empty.
    if (moving.size === 0 || lines.every((line) => moving.get(line) === line.qty))
      throw new Refusal(422, 'SPLIT_INVALID', 'Kedua tagihan harus berisi sedikitnya satu item');

    const made = store.change(billBeside(sale), { split_request_id: request_id });
    for (const [line, qty] of moving) {
      const pieces = (count: number) => ({ qty: count, total_price: (line.price + line.addon_price) * count });
      // A line that moves as a whole keeps its id, so the kitchen items that point to it need no
      // change.
      if (qty === line.qty) store.change(line, { sales_id: made.id });
      else {
        // Part of a line becomes a new row: 1 of 3 pieces at 20,000 gives a new line of 20,000 and
        // leaves 2 pieces for 40,000. The undefined id lets the store assign its own.
        const { id: sales_detail_id } = store.add('sales_detail', {
          ...line,
          ...pieces(qty),
          id: undefined,
          sales_id: made.id,
        });
        store.change(line, pieces(line.qty - qty));
        // Split the dish in the kitchen too, so that cancelling one bill cancels only the pieces of this bill.
        for (const item of [...store.where('kitchen-items', 'sales_detail_id', line.id)]) {
          store.change(item, { qty: line.qty });
          store.add('kitchen-items', { ...item, id: undefined, sales_detail_id, qty });
        }
      }
    }
    for (const bill of [sale, made]) reprice(shopRow, bill, sumOf(linesOf(store, bill), 'total_price'));
    return respondWithSplit(c, sale, [made]);
  });

  /** The dishes stay on the first bill. Each bill gets an equal share of the amounts. The last bill also gets the remainder. */
  api.post('/sales/:id{[0-9]+}/split-even', async (c) => {
    const { sale, body } = await requestedBill(c);
    const ways = Number(body.ways);
    if (!Number.isInteger(ways) || ways < 2 || ways > 20)
      throw new Refusal(422, 'WAYS_INVALID', 'Tagihan bisa dibagi 2 sampai 20');
    checkPlain(sale);

    // A copy, because the loop overwrites the first bill and the later shares must still come from
    // the old amounts. The fees are taken out, since they are not divided.
    const whole: Row = { ...sale, total_price: sale.total_price - sale.fee - sale.delivery_fee };
    // The first bill keeps one share, so 4 ways need 3 new bills.
    const made = Array.from({ length: ways - 1 }, () => billBeside(sale));
    for (const bill of [sale, ...made]) {
      for (const column of SHARED)
        bill[column] = Math.floor(whole[column] / ways) + (bill === made.at(-1) ? whole[column] % ways : 0);
      // Adds back the bill's own fees, which are 0 on the new bills.
      const total_price = bill.total_price + bill.fee + bill.delivery_fee;
      store.change(bill, { total_price, gross_total: total_price, is_share: true });
    }
    return respondWithSplit(c, sale, made);
  });
};
