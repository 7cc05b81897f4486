/*
 * Derives the displayed and searched figures of a cart from fields that may be missing or appear
 * under different names. The list and the sheet both rely on these functions, so a rule changed
 * here changes both.
 */
import { t } from '@/core/i18n/translate';
import { rowsOf } from '@/lib/net/responseBody';
import { num, sumOf } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { readInstant } from '@/lib/time/dates';
import { relativeTime } from '@/lib/time/relativeTime';
import '@/texts/storefront/carts';
import type { StorefrontCart, StorefrontCartLine } from './api';

/**
 * An empty `cart_details` list still wins, because `??` moves on only for null or undefined.
 */
export const resolveCartItems = (cart: StorefrontCart) => rowsOf(cart.cart_details ?? cart.cart_items ?? cart.products);

export const lineName = (line: StorefrontCartLine) => line.products?.product_name || line.product_name || line.name;

/**
 * A `qty` of 0 is kept, and `quantity` is read only when `qty` is absent.
 */
export const lineQty = (line: StorefrontCartLine) => num(line.qty ?? line.quantity);

export const getCartCustomerName = (cart: StorefrontCart, locale: AppLocale = 'en') =>
  cart.customers?.fullname || cart.customer_name || t(locale, 'carts.guest');

const getCartTotalQty = (cart: StorefrontCart) => sumOf(resolveCartItems(cart), lineQty);

export function itemCount(cart: StorefrontCart): number {
  // `NaN` marks a missing count, since `Number(null)` would be 0 and pass as a real one. A stored
  // "3" gives 3; with no count, lines of 2 and 1 are summed to 3.
  const storedCount = Number(cart.items_count ?? cart.itemsCount ?? Number.NaN);
  return Number.isFinite(storedCount) ? storedCount : getCartTotalQty(cart);
}

/**
 * " Expired " matches after trimming and lowering, while a missing status counts as active.
 */
export const isAbandonedCart = ({ status }: StorefrontCart) =>
  ['abandoned', 'expired', 'inactive'].includes(String(status).trim().toLowerCase());

/** A cart without a customer is found by "Guest cart", in English and in the chosen language. */
export const searchedTexts = (cart: StorefrontCart, locale: AppLocale) => [
  getCartCustomerName(cart),
  getCartCustomerName(cart, locale),
  String(cart.status ?? ''),
  `#${cart.id}`,
  ...resolveCartItems(cart).map(lineName),
];

export function formatRelativeTime(value: string | null | undefined, locale: AppLocale, now = Date.now()): string {
  // A missing or unreadable time is shown as "just now".
  const instant = readInstant(value);
  return instant === undefined ? t(locale, 'carts.justNow') : relativeTime(instant, locale, now);
}

/**
 * An empty `updated_at` also falls back to the creation time.
 */
export const lastActivity = (cart: StorefrontCart, locale: AppLocale, now?: number) =>
  formatRelativeTime(cart.updated_at || cart.created_at, locale, now);
