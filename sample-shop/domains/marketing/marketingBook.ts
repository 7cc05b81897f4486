/*
 * Holds what the marketing code has in common: picking columns, reading times, and making and
 * opening short links. A link gets its slug from addLink, is shown through shortUrl and is found
 * again by followLink, which counts the click on the same row that the campaign metrics read.
 */
import { sumOf } from '@/lib/numbers/number';
import { badRequest, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

/** Table names and functions that campaigns, posts and automatic messages share. */

export const CAMPAIGNS = 'marketing-campaigns';
export const LINKS = 'marketing-links';
export const POSTS = 'marketing-posts';
export const TEMPLATES = 'marketing-templates';
export const ACCOUNTS = 'marketing-social-accounts';

/** Returns the shop's rows of a table, newest first. */
export const ownRows = (store: Store, table: string, shopRow: Row): Row[] =>
  store
    .rows(table)
    .filter((row) => row.shop_id === shopRow.id)
    .reverse();

/**
 * The result has every listed name and no other, with null for what is missing. Zero, false and
 * empty text are kept as they are.
 */
export const fieldsOf = (body: Record<string, unknown>, names: readonly string[]) =>
  Object.fromEntries(names.map((name) => [name, body[name] ?? null]));

/** Adds the time zone of western Indonesia to a time without one. */
export const withZone = (text: string): string =>
  /^[\d-]{10}[T ][\d:.]+$/.test(text) ? `${text.replace(' ', 'T')}+07:00` : text;

/**
 * Gives NaN for text that can't be read. A date without a time gets no zone from withZone, so it
 * counts as midnight UTC.
 */
export const instantOf = (text: string): number => Date.parse(withZone(text));

/**
 * Empty times pass, since dates are optional. The pattern is needed beside the parse, because
 * Date.parse also accepts forms other than year-month-day.
 */
export function checkTimes(...times: unknown[]) {
  if (times.some((time) => time && (!/^\d{4}-\d\d-\d\d/.test(String(time)) || Number.isNaN(instantOf(String(time))))))
    throw badRequest('Invalid date');
}

export const eventsOf = (links: readonly Row[]) => ({
  add_to_cart: sumOf(links, 'carts'),
  order_created: sumOf(links, 'orders'),
});

export const shortUrl = (link: Row) => `/m/${link.slug}`;

export function addLink(store: Store, campaign: Row, fields: Record<string, unknown>): Row {
  const counts = { clicks_count: 0, carts: 0, orders: 0, revenue: 0 };
  // The fields come after the zero counts, so a caller can pass counts of its own, as the sample
  // data does.
  const link = store.add(LINKS, { shop_id: campaign.shop_id, campaign_id: campaign.id, ...counts, ...fields });
  // The slug is made from the id, so the row has to exist first. Different ids give different
  // slugs, and because 60,466,176 is 36 to the fifth power, a slug has at least six characters.
  return store.change(link, { slug: (60_466_176 + link.id * 7_654_321).toString(36) });
}

export const addressOf = (target: string) => (/^https?:\/\//i.test(target) ? target : `https://${target}`);

/** Opens a short link: counts the click, and redirects to the target with `utm_…` parameters. */
export function followLink({ store }: Shop, slug: string): Response {
  const link = store.rows(LINKS).find((row) => row.slug === slug);
  if (!link) return new Response('Not found', { status: 404 });
  store.change(link, { clicks_count: link.clicks_count + 1 });
  const target = new URL(addressOf(link.target_url));
  const campaign = store.find(CAMPAIGNS, link.campaign_id)?.name;
  const tags = { utm_source: link.source, utm_medium: link.medium, utm_campaign: campaign, utm_content: link.channel };
  // Empty tags are left out, and a tag replaces a parameter of the same name in the target. "Promo
  // Akhir Pekan" becomes "promo-akhir-pekan".
  for (const [name, value] of Object.entries(tags))
    if (value?.trim()) target.searchParams.set(name, (value.toLowerCase().match(/[a-z0-9]+/g) ?? []).join('-'));
  return new Response(null, { status: 302, headers: { Location: target.href } });
}
