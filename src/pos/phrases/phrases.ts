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
import type { PhrasePair } from './phrasePair';

/** A text of the till is translated only if a pair contains exactly the same text, with the same spaces. */
export const PHRASE_PAIRS: readonly PhrasePair[] = [
  // If two pairs contain the same text, the later pair is used.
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
