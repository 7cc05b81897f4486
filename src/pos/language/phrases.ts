import { addSheet } from './phrases/addSheet';
import { cart } from './phrases/cart';
import { catalog } from './phrases/catalog';
import { checkin } from './phrases/checkin';
import { checkout } from './phrases/checkout';
import { coupons } from './phrases/coupons';
import { customers } from './phrases/customers';
import { feedback } from './phrases/feedback';
import { home } from './phrases/home';
import { kitchen } from './phrases/kitchen';
import { labels } from './phrases/labels';
import { notifications } from './phrases/notifications';
import { orders } from './phrases/orders';
import { passes } from './phrases/passes';
import { receipt } from './phrases/receipt';
import { settings } from './phrases/settings';
import { shell } from './phrases/shell';
import { shopper } from './phrases/shopper';
import { signin } from './phrases/signin';
import { tables } from './phrases/tables';
import { tiles } from './phrases/tiles';

/** One whole text: Indonesian, then English. */
export type PhrasePair = readonly [id: string, en: string];

/**
 * Everything the till says. Its screens are written in English; whole texts are looked up here, to the letter, blanks
 * included. `{{name}}` is filled in after the look-up. Of two pairs with the same text, the later one counts.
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
