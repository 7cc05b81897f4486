import type { Context } from 'hono';
import { Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';
import { rankedCustomers } from '../customers/standing';

/** Shoppers sign in to the online store, not to this app, so tests create their sessions here. */

export function shopInPath({ store }: Shop, c: Context): Row {
  const [shopRow] = store.where('shops', 'shop_username', c.req.param('shop'));
  if (!shopRow) throw new Refusal(404, 'NOT_FOUND', 'Toko tidak ditemukan');
  return shopRow;
}

export function profileOf(store: Store, customer: Row): Row {
  const { standingOf } = rankedCustomers(store, store.find('shops', customer.shop_id)!);
  return { ...customer, total_transaction: standingOf(customer).total_spent };
}

/** Creates a session, and returns the session in the form in which the app stores it. */
export function openShopperSession({ store }: Shop, customer: Row) {
  const { token } = store.add('shopper-sessions', {
    customer_id: customer.id,
    token: `shopper-${Math.random().toString(36).slice(2)}`,
  });
  return { token: token as string, refresh_token: `${token}-refresh`, customer: profileOf(store, customer) };
}

function signedInCustomer({ store }: Shop, c: Context): Row | undefined {
  const [session] = store.where('shopper-sessions', 'token', c.req.header('Authorization')?.replace(/^Bearer /i, ''));
  return session && store.find('customers', session.customer_id);
}

/** Returns the signed-in shopper of the shop in the path. Refuses all other callers, even the shop's staff. */
export function shopperOf(shop: Shop, c: Context) {
  const shopRow = shopInPath(shop, c);
  const customer = signedInCustomer(shop, c);
  if (customer?.shop_id !== shopRow.id) throw new Refusal(401, undefined, 'Masuk sebagai pembeli terlebih dahulu');
  return { shopRow, customer: customer as Row };
}

/** Replaces the staff member in an order from the online store. */
export const NO_STAFF = {} as Row;

export type Buyer = { shop: Row; user: Row; cart_session?: string };

export function staffOrShopper(shop: Shop, c: Context): Buyer {
  const customer = signedInCustomer(shop, c);
  if (!customer) return shop.caller(c);
  // A shopper has only one cart, so the request does not name the cart.
  return { shop: shop.store.find('shops', customer.shop_id)!, user: NO_STAFF, cart_session: `shopper${customer.id}` };
}
