/*
 * Turns the visits of a shop into the figures of its analytics pages: a full report, a product
 * list and a list of traffic sources. Each request passes through requestedVisits, which checks
 * the caller, settles the period and loads the visits once. The helpers above it are functions
 * over such a list of visits: groupsOf splits it by a key, and figuresOf sums up the whole list or
 * one group. Nothing is kept between requests.
 */
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { addDays, dayOf, daysBetween, isIsoDay, wibClock } from '@/lib/time/dates';
import { badRequest, type Domain, ok } from '../../shop';
import type { Store } from '../../store';
import type { Days } from '../reports/figures';
import { CARTED, PAID, STEPS, type Visit, visitsIn } from './visits';

/**
 * Lengths in days, with the last day counted.
 */
const LENGTHS: Record<string, number> = { today: 1, yesterday: 1, '7d': 7, '30d': 30, '90d': 90 };
const DIMS = ['source', 'medium', 'campaign', 'referrer', 'link'] as const;

/**
 * Returns the first and last day of the period, both included. Without a range it is the last 7
 * days, today among them.
 */
function daysOf({ range = '7d', from = '', to = '' }: Record<string, string>): Days {
  const today = dayOf(wibClock(Date.now()));
  const last = range === 'yesterday' ? addDays(today, -1) : today;
  // With today at 10 May, 7d starts at 10 - 6 = 4 May, and yesterday gives 9 May for both ends.
  if (LENGTHS[range]) return { from: addDays(last, 1 - LENGTHS[range]), to: last };
  // ISO days sort as text, so plain comparison puts them in order. The difference may be at most
  // 365, which makes 366 days with both ends counted.
  if (range === 'custom' && isIsoDay(from) && isIsoDay(to) && from <= to && to <= today && daysBetween(from, to) < 366)
    return { from, to };
  throw badRequest('Periode tidak valid');
}

/**
 * Null means that there is nothing to compare with, which differs from a rate of 0.
 */
const ratio = (part: number, whole: number) => (whole > 0 ? part / whole : null);
/**
 * A visit counts for its furthest step and for each step before it, so the counts can't rise from
 * one step to the next.
 */
const reached = (visits: Visit[], step: number) => visits.filter((visit) => visit.step >= step).length;

/**
 * Also works for an empty list, where every figure is 0. A visit adds at most one paid order, and
 * the average is the revenue per paid order, not per session.
 */
function figuresOf(visits: Visit[]) {
  const paid_orders = reached(visits, PAID);
  const revenue = sumOf(visits, 'revenue');
  return {
    visitors: new Set(visits.map(({ visitor }) => visitor)).size,
    sessions: visits.length,
    paid_orders,
    revenue,
    conversion_rate: ratio(paid_orders, visits.length) ?? 0,
    average_order_value: Math.round(ratio(revenue, paid_orders) ?? 0),
  };
}

/** Groups visits by their keys, the largest group first. A visit with several keys is in several groups. */
function groupsOf<Key>(visits: Visit[], keysOf: (visit: Visit) => Iterable<Key | undefined>): [Key, Visit[]][] {
  const groups = new Map<Key, Visit[]>();
  // push returns the new length, which is above zero, so the right side runs only when the key has
  // no group yet. Empty keys are skipped, and their visits are then missing from the groups.
  for (const visit of visits) for (const key of keysOf(visit)) if (key && !groups.get(key)?.push(visit)) groups.set(key, [visit]);
  return [...groups].sort(([, a], [, b]) => b.length - a.length);
}

/**
 * The share is taken of all visits, also those without a key. Four visits with the keys a, a, b
 * and none give a 0.5 and b 0.25, so the shares needn't add up to 1.
 */
const sharesBy = (visits: Visit[], keyOf: (visit: Visit) => string | undefined) =>
  groupsOf(visits, (visit) => [keyOf(visit)]).map(([key, group]) => ({
    key,
    ...figuresOf(group),
    share: group.length / visits.length,
  }));

function sourcesOf(visits: Visit[], dim: (typeof DIMS)[number]) {
  if (dim !== 'link') return sharesBy(visits, (visit) => visit[dim]).map((row) => ({ ...row, label: row.key }));
  return sharesBy(visits, ({ link }) => link?.slug).map((row) => {
    // The key came from one of these visits, so find succeeds. The campaign shown is that of the
    // first visit with this link.
    const { link, campaign } = visits.find((visit) => visit.link?.slug === row.key)!;
    return { ...row, label: row.key, link_slug: row.key, campaign_id: link?.campaign_id, campaign_name: campaign };
  });
}

function productsOf(store: Store, visits: Visit[], sort: string) {
  // A visit is grouped under every product in its goods. The cart and order counts use the step of
  // the whole visit, so a paid visit counts as an order for each of its products, while the
  // revenue is read per product. A group has at least one visit, so the rates never divide by
  // zero.
  const rows = groupsOf(visits, ({ goods }) => goods.keys()).map(([product_id, group]) => {
    const product = store.find('products', product_id);
    const [views, add_to_carts, orders] = [group.length, reached(group, CARTED), reached(group, PAID)];
    return {
      product_id,
      name: product?.product_name ?? '',
      image: store.where('product-images', 'product_id', product_id)[0]?.url ?? null,
      is_deleted: !product || !!product.deleted_at,
      views,
      add_to_carts,
      orders,
      revenue: sumOf(group, ({ goods }) => goods.get(product_id) ?? 0),
      add_to_cart_rate: add_to_carts / views,
      conversion_rate: orders / views,
    };
  });
  const by = sort as keyof (typeof rows)[number];
  return rows.sort((a, b) => b[by] - a[by]);
}

/**
 * A change is relative to the earlier figure: from 10 to 15 sessions is 0.5. It is null where the
 * earlier figure is 0.
 */
function overviewOf(visits: Visit[], earlier: Visit[]) {
  const [current, previous] = [figuresOf(visits), figuresOf(earlier)];
  const keys = Object.keys(current) as (keyof typeof current)[];
  return {
    current: { ...current, visitors_exact: true },
    previous: earlier.length > 0 ? previous : null,
    change: Object.fromEntries(keys.map((key) => [key, ratio(current[key] - previous[key], previous[key])])),
  };
}

/** Calculates all figures from the same visits, so that the figures agree with each other. */
export const storefrontAnalytics: Domain = (shop) => {
  const { api, store } = shop;

  function requestedVisits(c: Context) {
    const shopRow = shop.callerBut(c, ['CASHIER'], 'Kasir tidak bisa melihat analitik').shop;
    const days = daysOf(c.req.query());
    const respond = (data: unknown) => c.json(ok(data, { meta: { ...days, updated_at: new Date().toISOString() } }));
    return { shopRow, days, visits: visitsIn(store, shopRow, days), limit: Number(c.req.query('limit')) || 10, respond };
  }

  api.get('/storefront-analytics/report', (c) => {
    const { shopRow, days, visits, limit, respond } = requestedVisits(c);
    const length = daysBetween(days.from, days.to) + 1;
    // The period just before, with the same length: 8 to 14 May has 7 days and is compared with 1
    // to 7 May.
    const earlier = visitsIn(store, shopRow, { from: addDays(days.from, -length), to: addDays(days.from, -1) });
    const daily = new Map(groupsOf(visits, ({ day }) => [day]));
    // Indexes match STEPS. The first step has no step before it, so its rate below is divided by 0
    // and becomes null.
    const counts = STEPS.map((_, step) => reached(visits, step));
    // Built from the calendar and not from the groups, so that a day without visits still gets a
    // point, with zeros.
    const points = Array.from({ length }, (_, i) => addDays(days.from, i)).map((day) => ({
      day,
      ...figuresOf(daily.get(day) ?? []),
    }));
    return respond({
      overview: overviewOf(visits, earlier),
      funnel: {
        steps: STEPS.map((key, i) => ({ key, count: counts[i], rate_from_previous: ratio(counts[i], counts[i - 1] ?? 0) })),
      },
      timeseries: { points },
      top_products: productsOf(store, visits, 'views').slice(0, limit),
      channels: sharesBy(visits, ({ channel }) => channel),
      sources: sourcesOf(visits, 'source').slice(0, limit),
      devices: sharesBy(visits, ({ device }) => device),
      searches: groupsOf(visits, ({ term }) => [term])
        .slice(0, limit)
        .map(([term, group]) => ({ term, searches: group.length })),
    });
  });

  api.get('/storefront-analytics/products', (c) => {
    const { visits, limit, respond } = requestedVisits(c);
    return respond(productsOf(store, visits, c.req.query('sort') ?? 'views').slice(0, limit));
  });

  api.get('/storefront-analytics/sources', (c) => {
    const { visits, limit, respond } = requestedVisits(c);
    // An unknown or missing dimension falls back to source instead of being refused.
    return respond(sourcesOf(visits, DIMS.find((dim) => dim === c.req.query('dim')) ?? 'source').slice(0, limit));
  });
};
