import { addSheet } from './areas/addSheet';
import { cart } from './areas/cart';
import { catalog } from './areas/catalog';
import { checkin } from './areas/checkin';
import { checkout } from './areas/checkout';
import { coupons } from './areas/coupons';
import { customers } from './areas/customers';
import { feedback } from './areas/feedback';
import { home } from './areas/home';
import { kitchen } from './areas/kitchen';
import { labels } from './areas/labels';
import { notifications } from './areas/notifications';
import { orders } from './areas/orders';
import { passes } from './areas/passes';
import { receipt } from './areas/receipt';
import { settings } from './areas/settings';
import { shell } from './areas/shell';
import { shopper } from './areas/shopper';
import { signin } from './areas/signin';
import { tables } from './areas/tables';
import { tiles } from './areas/tiles';

/** One whole text: Indonesian, then English. */
export type PhrasePair = readonly [id: string, en: string];

/**
 * Everything the till says. Its screens are written in English; whole texts are looked up here, to the letter, blanks
 * included. `{name}` is filled in after the look-up. Of two pairs with the same text, the later one counts.
 */
export const PHRASE_PAIRS: readonly PhrasePair[] = [
  ...shopper,
  ...settings,
  ...feedback,
  ...labels,
  ...kitchen,
  ...tables,
  ...addSheet,
  ...tiles,
  ...catalog,
  ...orders,
  ...cart,
  ...coupons,
  ...checkout,
  ...shell,
  ...signin,
  ...receipt,
  ...notifications,
  ...home,
  ...customers,
  ...passes,
  ...checkin,
];
