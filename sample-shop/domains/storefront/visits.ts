import { addDays, DAY, dayOf, wibClock } from '@/lib/time/dates';
import { isSold, linesOf } from '../../books/saleRecords';
import type { Row, Store } from '../../store';
import { CAMPAIGNS, LINKS } from '../marketing/marketingBook';
import { type Dice, diceOf } from '../orders/imaginedOrder';
import { type Days, moneyOf } from '../reports/figures';

/** The steps from a visit to a paid order. A visit that has reached a step has also passed all earlier steps. */
export const STEPS = ['sessions', 'product_view', 'add_to_cart', 'checkout_start', 'paid'];
export const [VIEWED, CARTED, CHECKED_OUT, PAID] = [1, 2, 3, 4];

export type Visit = ReturnType<typeof originOf> & {
  day: string;
  visitor: number;
  device: string;
  term?: string;
  step: number;
  revenue: number;
  /** The products that the visitor has seen, and the amount paid for each. */
  goods: Map<number, number>;
};

const ORIGINS = [
  { channel: 'social', source: 'instagram', medium: 'social', referrer: 'instagram.com' },
  { channel: 'direct', source: '(direct)', medium: '(none)', referrer: '(direct)' },
  { channel: 'search', source: 'google', medium: 'organic', referrer: 'google.com' },
  { channel: 'social', source: 'tiktok', medium: 'social', referrer: 'tiktok.com' },
  { channel: 'referral', source: 'infokota.test', medium: 'referral', referrer: 'infokota.test' },
];
const DEVICES = [...Array(8).fill('mobile'), 'desktop', 'desktop', 'tablet'];
/** The last steps of visitors who order nothing, as indexes of `STEPS`. A step that occurs more often here is more likely. */
const BROWSING = [0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1, 1, 1, 1, 2, 2, 3];

/** Chooses an item at random. Items at the start of the list are more likely. */
const favourite = <T>(list: readonly T[], dice: Dice): T | undefined => list[Math.min(dice(list.length), dice(list.length))];

function originOf(store: Store, links: readonly Row[], dice: Dice) {
  const link = dice(5) === 0 ? favourite(links, dice) : undefined;
  const campaign: string = (link && store.find(CAMPAIGNS, link.campaign_id)?.name) ?? '(not set)';
  const tags = link && {
    channel: 'campaign',
    source: String(link.source ?? '(direct)'),
    medium: String(link.medium ?? '(none)'),
  };
  return { ...favourite(ORIGINS, dice)!, ...tags, campaign, link };
}

/** Invents visits, because the online store of the sample shop has no real visitors. */
export function visitsIn(store: Store, shopRow: Row, { from, to }: Days): Visit[] {
  const orders = new Map<string, Row[]>();
  for (const sale of store.where('sales', 'shop_id', shopRow.id)) {
    const day = dayOf(wibClock(Date.parse(sale.created_at)));
    if (!sale.sold_by_name && !sale.sold_by_id) orders.set(day, [...(orders.get(day) ?? []), sale]);
  }
  const [firstOrderDay] = [...orders.keys()].sort();
  const products = store.where('products', 'shop_id', shopRow.id);
  const links = store.where(LINKS, 'shop_id', shopRow.id).filter((link) => link.clicks_count > 0);
  const visits: Visit[] = [];
  if (!firstOrderDay || products.length === 0) return visits;

  for (let day = from > firstOrderDay ? from : firstOrderDay; day <= to; day = addDays(day, 1)) {
    // Each day has its own seed, so that each request returns the same visits.
    const dice = diceOf((Date.parse(day) / DAY) ** 2 + shopRow.id);
    const arrive = (step: number, goods: Visit['goods'], revenue = 0) => {
      const term = dice(7) === 0 ? favourite(products, dice)?.product_name.split(' ')[0].toLowerCase() : undefined;
      const who = { visitor: dice(900), device: DEVICES[dice(DEVICES.length)] };
      visits.push({ ...originOf(store, links, dice), ...who, day, term, step, goods, revenue });
    };
    for (let left = 30 + dice(25); left > 0; left -= 1) {
      const step = BROWSING[dice(BROWSING.length)];
      arrive(step, new Map(step >= VIEWED ? [[favourite(products, dice)!.id, 0]] : []));
    }
    for (const sale of orders.get(day) ?? []) {
      const paid = isSold(sale);
      const goods = new Map<number, number>();
      for (const { product_id, price, qty, refunded_qty } of linesOf(store, sale))
        goods.set(product_id, (goods.get(product_id) ?? 0) + (paid ? price * (qty - refunded_qty) : 0));
      arrive(paid ? PAID : CHECKED_OUT, goods, paid ? moneyOf(sale).collected : 0);
    }
  }
  return visits;
}
