/*
 * Serves the records, status changes, balances and ledgers of sellers, and connects the ledger to
 * the orders of the shop. Lists and single sellers are read for the caller's shop, while balances,
 * ledgers and status changes are limited to the owner by `ownedShop`. The routes only read the
 * money: income is booked by the order hooks at the end, which all lead to `bookSale`.
 */
import type { Context } from 'hono';
import { cleanMeetingUrl } from '@/lib/links/meetingUrl';
import { onOrder } from '../../books/orderHooks';
import { listRows, showRow } from '../../list';
import { resource } from '../../resource';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import { one, type Row, type Store } from '../../store';
import { balanceOf, bookSale, isOnHold, ledgerOf, NEW_SELLER, ownedShop } from './sellerBook';
import { shownSeller } from './verification';

/**
 * The current status must be in `from`. A rejected seller can still be approved, but a suspended
 * one returns only through `reactivate`.
 */
const MOVES: Record<string, { from: string[]; to: string }> = {
  approve: { from: ['PENDING', 'REJECTED'], to: 'ACTIVE' },
  reject: { from: ['PENDING'], to: 'REJECTED' },
  suspend: { from: ['ACTIVE'], to: 'SUSPENDED' },
  reactivate: { from: ['SUSPENDED'], to: 'ACTIVE' },
};

/** Returns the body of a response with one page of the rows. The URL can contain `page` and `per_page`. */
export function requestedPage(store: Store, c: Context, rows: Row[]) {
  // Passes only the page and its size to `listRows`, which calls the size `limit`. Other
  // parameters, such as a status filter, must be applied to the rows before the call.
  const { page = '1', per_page = '20' } = c.req.query();
  const { data, metadata } = listRows(store, '', rows, new URLSearchParams({ page, limit: per_page }));
  return ok(data, { metadata });
}

/** The sellers of a marketplace: their records, their status and their income. */
export const sellers: Domain = (shop) => {
  const { api, store } = shop;
  // Limits the request to the owner by default. The route that shows one seller passes the
  // caller's shop instead, so that staff can read it too.
  const requestedSeller = (c: Context, shopRow = ownedShop(shop, c)) => shop.rowFor(shopRow, 'sellers', c.req.param('id'));
  /** Adds both verification flags to `$select`, because the app expects the flags in every row without selecting them. */
  function queryOf(c: Context) {
    const query = new URL(c.req.url).searchParams;
    const columns = query.get('$select');
    // `id, display_name` becomes `id, display_name, is_verified, verification_stale`. Without a
    // selection the query stays as it is.
    if (columns) query.set('$select', `${columns}, is_verified, verification_stale`);
    return query;
  }

  api.get('/sellers', (c) => {
    // The flags are derived for each seller before `listRows` runs, so that they can be selected
    // like columns.
    const rows = store.where('sellers', 'shop_id', shop.caller(c).shop.id).map((seller) => shownSeller(store, seller));
    const { data, metadata } = listRows(store, 'sellers', rows, queryOf(c));
    return c.json(ok(data, { metadata }));
  });
  // The pattern accepts digits only. Without it, `/sellers/balances` would match here with
  // `balances` as the ID.
  api.get('/sellers/:id{[0-9]+}', (c) =>
    c.json(ok(showRow(store, 'sellers', shownSeller(store, requestedSeller(c, shop.caller(c).shop)), queryOf(c)))),
  );
  api.get('/sellers/balances', (c) =>
    c.json(ok(store.where('sellers', 'shop_id', ownedShop(shop, c).id).map(({ id }) => balanceOf(store, id)))),
  );
  api.get('/sellers/:id/balance', (c) => c.json(ok(balanceOf(store, requestedSeller(c).id))));
  api.get('/sellers/:id/ledger', (c) => {
    const entries = ledgerOf(store, requestedSeller(c).id).map((entry) => ({ ...entry, is_pending: isOnHold(entry) }));
    // Shows the newest entry first. `reverse` changes its array, but here that is the new one from
    // `map`.
    return c.json(requestedPage(store, c, entries.reverse()));
  });

  for (const [action, { from, to }] of Object.entries(MOVES))
    api.post(`/sellers/:id/${action}`, async (c) => {
      const shopRow = ownedShop(shop, c);
      const seller = requestedSeller(c, shopRow);
      const { reason } = await bodyOf(c);
      if (!shopRow.is_multivendor) throw new Refusal(409, 'MULTIVENDOR_DISABLED', 'Fitur multi-penjual sedang mati');
      if (!from.includes(seller.status)) throw new Refusal(409, 'INVALID_STATE', 'Status penjual sudah berubah');
      // The status alone would allow this approval, because such a seller is `PENDING` too.
      if (action === 'approve' && seller.status_reason === 'EMAIL_UNVERIFIED')
        throw new Refusal(409, 'EMAIL_UNVERIFIED', 'Penjual belum mengonfirmasi email');
      // Each move replaces the old reason. Reactivating without a reason therefore clears the
      // reason of the suspension.
      return c.json(ok(shownSeller(store, store.change(seller, { status: to, status_reason: reason || null }))));
    });

  resource(shop, 'sellers', {
    links: { customers: one('customers', 'customer_id') },
    defaults: NEW_SELLER,
    check({ display_name, default_meeting_url }) {
      if (!String(display_name ?? '').trim()) throw invalid('Nama penjual wajib diisi');
      if (cleanMeetingUrl(default_meeting_url) === null) throw new Refusal(422, 'INVALID_MEETING_URL', 'Tautan tidak sah');
    },
    beforeDelete({ id }) {
      // Tests the total, so money on hold and a negative balance prevent the deletion too.
      if (balanceOf(store, id).total !== 0) throw new Refusal(409, 'SELLER_HAS_BALANCE', 'Penjual ini masih punya saldo');
    },
  });

  // The page of a seller shows the number of license keys. The sample products have no license keys.
  resource(shop, 'product-license-keys', { readOnly: true, links: { products: one('products', 'product_id') } });

  // Passes only the sale to `bookSale`, so that its date is the current time. Booking an unpaid
  // order is harmless, because nothing is earned and nothing has to be reversed.
  const book = (sale: Row) => void bookSale(store, sale);
  // `placed` hands over the order first and the sale second, so it needs its own function.
  onOrder(shop, { placed: (_order, sale) => book(sale), moved: book, collected: book, refunded: book });
};
