/*
 * Serves marketing posts and the social accounts they go out through. A post stores pointers to a
 * campaign, template and link, and shownPost looks these up at each request, so names and click
 * counts are current. The paged list filters and sorts these shown posts, since the sort by clicks
 * or orders needs the looked-up figures. Publishing needs a connected account and marks the post
 * as queued.
 */
import { DAY } from '@/lib/time/dates';
import { badRequest, bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import {
  ACCOUNTS,
  CAMPAIGNS,
  checkTimes,
  eventsOf,
  fieldsOf,
  instantOf,
  LINKS,
  ownRows,
  POSTS,
  shortUrl,
  TEMPLATES,
  withZone,
} from './marketingBook';

/**
 * Maps each pointer column to its table. The list drives both the check in postFields and the
 * columns that are stored, so a new pointer needs an entry here and nowhere else in those two.
 */
const POINTERS = { campaign_id: CAMPAIGNS, template_id: TEMPLATES, marketing_link_id: LINKS };
const FIELDS = [...Object.keys(POINTERS), 'channel', 'status', 'headline', 'caption', 'cta'];

const HELP: Record<string, string> = {
  instagram: 'Use a business account that is linked to a Facebook page.',
  facebook: 'Use a page token that may manage posts.',
  tiktok: 'Videos are queued with their cover image.',
};

/**
 * Shifts the instant by seven hours and reads the UTC date, which gives the day in western
 * Indonesia whatever zone the server runs in. 18:30 UTC becomes 01:30 on the next day.
 */
const wibDay = (instant: number) => new Date(instant + 7 * 3_600_000).toISOString().slice(0, 10);
/**
 * The time that stands for a post: when it was published, else when it is planned, else when it
 * was created.
 */
const timeOf = (post: Row) => instantOf(post.published_at || post.scheduled_at || post.created_at);

/**
 * Days are compared as text, which works because year, month and day have fixed widths in that
 * order.
 */
const RANGES: Record<string, (day: string, now: number) => boolean> = {
  today: (day, now) => day === wibDay(now),
  // Covers seven days with today included: on the 10th, the 4th up to the 10th. Posts planned for
  // later days fall outside.
  last_7_days: (day, now) => day > wibDay(now - 7 * DAY) && day <= wibDay(now),
  // Compares year and month alone, so posts planned for later this month are included.
  this_month: (day, now) => day.slice(0, 7) === wibDay(now).slice(0, 7),
};

/** Posts are sorted by this value, the highest first. */
const RANKS: Record<string, (post: Row) => number> = {
  recent: timeOf,
  oldest: (post) => -timeOf(post),
  clicks: (post) => post.attribution.clicks_count,
  // A post without a link has no events, and counts as zero orders.
  orders: (post) => post.attribution.events.order_created ?? 0,
};

/**
 * Expects posts from shownPost, as the ranks read their attribution. An unknown sort falls back to
 * the most recent, and an unknown range lets all posts through.
 */
function pageOf(posts: Row[], { range = 'all', sort = 'recent', channel, status, ...paging }: Record<string, string>) {
  const rank = RANKS[sort] ?? RANKS.recent;
  const found = posts
    .filter((post) => (!channel || post.channel === channel) && (!status || post.status === status))
    .filter((post) => RANGES[range]?.(wibDay(timeOf(post)), Date.now()) ?? true)
    .sort((a, b) => rank(b) - rank(a));
  // Zero, negative or unreadable numbers become page 1, and the size falls back in a similar way.
  // With 45 posts and a size of 20 there are 3 pages, and the last holds 5.
  const page = Math.max(1, Number(paging.page) || 1);
  const size = Math.max(1, Number(paging.page_size) || 20);
  return {
    items: found.slice((page - 1) * size, page * size),
    meta: { page, page_size: size, total: found.length, total_pages: Math.ceil(found.length / size) || 1, range, sort },
  };
}

/** A response never contains access tokens. */
const shownAccount = ({ access_token, refresh_token, ...account }: Row) => ({
  ...account,
  access_token_present: !!access_token,
  help_text: HELP[account.platform],
});

/** The marketing posts, and the social media accounts that publish them. */
export const posts: Domain = (shop) => {
  const { store } = shop;
  const api = shop.api.basePath('/marketing');
  const accountOf = (shopRow: Row, platform: unknown) =>
    ownRows(store, ACCOUNTS, shopRow).find((row) => row.platform === platform);

  // Pointers may be null or refer to a row that is gone. The post is then shown with null names
  // and zero clicks.
  function shownPost(post: Row): Row {
    const link = store.find(LINKS, post.marketing_link_id);
    return {
      ...post,
      hashtags_text: post.hashtags.join(' '),
      campaign_name: store.find(CAMPAIGNS, post.campaign_id)?.name ?? null,
      link_short_url: link ? shortUrl(link) : null,
      link_target_url: link?.target_url ?? null,
      attribution: { clicks_count: link?.clicks_count ?? 0, events: link ? eventsOf([link]) : {} },
    };
  }

  // Missing columns become null and missing hashtags an empty list, so an update replaces the
  // whole post rather than merging into it.
  function postFields(shopRow: Row, body: Record<string, unknown>) {
    // The rows found aren't used: the lookup with the caller's shop is there as a check on the
    // pointers.
    for (const [column, table] of Object.entries(POINTERS)) if (body[column]) shop.rowFor(shopRow, table, body[column]);
    checkTimes(body.scheduled_at, body.published_at);
    // Runs after checkTimes and stores times with their zone, so a plain "10:00" is kept as 10:00
    // at +07:00.
    const [scheduled_at, published_at] = [body.scheduled_at, body.published_at].map((time) =>
      time ? withZone(String(time)) : null,
    );
    return { ...fieldsOf(body, FIELDS), scheduled_at, published_at, hashtags: Array.isArray(body.hashtags) ? body.hashtags : [] };
  }

  api.get('/posts', (c) => {
    const all = ownRows(store, POSTS, shop.caller(c).shop).map(shownPost);
    return c.json(ok(c.req.query('paginated') ? pageOf(all, c.req.query()) : all));
  });
  api.post('/posts', async (c) => {
    const shopRow = shop.caller(c).shop;
    return c.json(ok(shownPost(store.add(POSTS, { shop_id: shopRow.id, ...postFields(shopRow, await bodyOf(c)) }))));
  });
  api.put('/posts/:id', async (c) => {
    const shopRow = shop.caller(c).shop;
    return c.json(
      ok(shownPost(store.change(shop.rowFor(shopRow, POSTS, c.req.param('id')), postFields(shopRow, await bodyOf(c))))),
    );
  });
  // Records the request on the post and leaves its status as it was. The queue state goes into the
  // distribution column, with a label that falls back to the account's identifier.
  api.post('/posts/:id/publish', async (c) => {
    const shopRow = shop.caller(c).shop;
    const post = shop.rowFor(shopRow, POSTS, c.req.param('id'));
    const { platform, assets, note } = await bodyOf(c);
    const account = accountOf(shopRow, platform);
    if (!account?.access_token) throw badRequest('This channel is not connected');
    const distribution = {
      publish_status: 'queued',
      destination_label: account.account_label || account.account_identifier,
      note,
    };
    return c.json(ok(shownPost(store.change(post, { assets, distribution }))));
  });

  api.get('/social-accounts', (c) => c.json(ok(ownRows(store, ACCOUNTS, shop.caller(c).shop).map(shownAccount))));
  api.put('/social-accounts/:platform', async (c) => {
    const shopRow = shop.caller(c).shop;
    const platform = c.req.param('platform');
    // The help texts double as the list of known platforms. hasOwn keeps inherited names such as
    // "constructor" from passing.
    if (!Object.hasOwn(HELP, platform)) throw badRequest('Unknown platform');
    const body = await bodyOf(c);
    // A shop has one account per platform: the first PUT creates it, later ones change it.
    const account = accountOf(shopRow, platform) ?? store.add(ACCOUNTS, { shop_id: shopRow.id, platform });
    // A token that is missing or empty keeps the stored one. Responses show just whether a token
    // is present, so a client can save other settings without sending it again. The settings
    // themselves do turn null if left out.
    store.change(account, {
      ...fieldsOf(body, ['account_label', 'account_identifier', 'page_id', 'publish_mode']),
      scopes: String(body.scopes ?? '').match(/[^,\s]+/g) ?? [],
      access_token: body.access_token || account.access_token,
      refresh_token: body.refresh_token || account.refresh_token,
    });
    return c.json(ok(shownAccount(account)));
  });
  api.delete('/social-accounts/:platform', (c) => {
    const account = accountOf(shop.caller(c).shop, c.req.param('platform'));
    if (!account) throw new Refusal(404, 'NOT_FOUND', 'Data tidak ditemukan');
    store.drop(ACCOUNTS, account.id);
    return c.json(ok(null));
  });
};
