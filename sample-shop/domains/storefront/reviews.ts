/*
 * Serves the review pages of a shop: an inbox with search and filters, statistics, settings, and
 * moderation of one review or many. At setup it writes the sample reviews and ties pending-review
 * notices to them. Reading goes through view, which adds the product, the number of open reports
 * and the allowed actions to a stored row. Changes go through act on the stored row itself, and
 * the answer is then built with view, so that it shows the new state.
 */
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { matching } from '@/lib/text/search';
import { shopToday } from '@/lib/time/dates';
import { badRequest, bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { act, allowedActions, openReports, PIN_LIMIT } from './reviewActions';
import { REPORTS, REVIEWS, writeReviews } from './reviewSamples';

/**
 * The times are ISO texts, which sort in order of time.
 */
const newest = (a: Row, b: Row) => b.created_at.localeCompare(a.created_at);
/**
 * most_reported reads report_count, which view adds, so the rows must have passed through view
 * before sorting.
 */
const SORTS: Record<string, typeof newest> = {
  oldest: (a, b) => newest(b, a),
  rating_low: (a, b) => a.rating - b.rating,
  rating_high: (a, b) => b.rating - a.rating,
  most_reported: (a, b) => b.report_count - a.report_count,
};

function fits(review: Row, filters: Record<string, string>, shopRow: Row): boolean {
  // The date filters use the shop's own calendar: in Jakarta, 18:00 UTC on 1 May is already 2 May.
  const day = shopToday(shopRow.timezone, Date.parse(review.created_at));
  // One test per filter name. status and rating accept several values, as in "4,5". has_photos,
  // reported and featured ignore their value, so sending any text turns them on, while replied
  // compares: 1 finds reviews with a reply, another value those without.
  const tests: Record<string, (value: string) => unknown> = {
    status: (value) => value.split(',').includes(review.status),
    rating: (value) => value.split(',').includes(String(review.rating)),
    has_photos: () => review.photos.length,
    reported: () => review.report_count,
    replied: (value) => (value === '1') === !!review.admin_reply,
    featured: () => review.is_featured,
    product_id: (value) => review.product_id === Number(value),
    date_from: (value) => day >= value,
    date_to: (value) => day <= value,
  };
  // A missing or empty filter passes, and all others must hold together. Query fields without a
  // test, such as page, have no effect here.
  return Object.entries(tests).every(([name, test]) => !filters[name] || test(filters[name]));
}

export const reviews: Domain = (shop) => {
  const { api, store } = shop;
  // The chosen mode by shop id. It is held in memory beside the store, and a shop without an entry
  // counts as MANUAL.
  const modes = new Map<number, unknown>();
  // The reviews must exist before the loop below can search them for the subject of a notice.
  for (const shopRow of store.rows('shops')) writeReviews(shop, shopRow);
  for (const notice of store.where('notifications', 'type', 'REVIEW-PENDING')) {
    // The space after the name keeps a short name from matching a longer one that begins with it.
    const isAbout = ({ customer }: Row) => notice.notification_object.title.startsWith(`${customer.name} `);
    store.change(notice, { reference_id: store.where(REVIEWS, 'shop_id', notice.shop_id).find(isAbout)?.id });
  }

  // Builds a new object for each answer. The added fields are computed from the current rows and
  // aren't stored.
  function view(review: Row): Row {
    const product = store.find('products', review.product_id);
    const image_url = store.where('product-images', 'product_id', review.product_id)[0]?.image_url;
    return {
      ...review,
      product: product && { product_name: product.product_name, image_url },
      report_count: openReports(store, review).length,
      allowed_actions: allowedActions(store, review),
    };
  }
  const reviewsOf = (shopRow: Row) => store.where(REVIEWS, 'shop_id', shopRow.id).map(view);

  function settingsOf(shopRow: Row) {
    const mode = modes.get(shopRow.id) ?? 'MANUAL';
    return { moderation_mode: mode, effective_mode: mode, max_photos: 5, pin_limit_per_product: PIN_LIMIT };
  }

  const moderator = (c: Context) => shop.callerBut(c, ['CASHIER'], 'Kasir hanya bisa melihat ulasan');

  // Shared by the routes for one review. Doing the same action again isn't an error: the review
  // comes back unchanged with replayed set to true.
  async function single(c: Context, action: string) {
    const caller = moderator(c);
    const review = shop.rowFor(caller.shop, REVIEWS, c.req.param('id'));
    const changed = act(store, caller, review, action, await bodyOf(c));
    return c.json(ok(view(review), { replayed: !changed }));
  }

  api.get('/product-reviews/inbox', (c) => {
    const shopRow = shop.caller(c).shop;
    const query = c.req.query();
    // A missing, zero or unreadable number falls back to page 1 and 20 rows.
    const [page, limit] = [Number(query.page) || 1, Number(query.limit) || 20];
    const wordsOf = (row: Row) => [row.review_title, row.review, row.product?.product_name, row.customer?.name];
    // An unknown sort gives undefined and a tie gives 0, and both fall through to the newest
    // first.
    const found = matching(reviewsOf(shopRow), query.search ?? '', wordsOf)
      .filter((review) => fits(review, query, shopRow))
      .sort((a, b) => SORTS[query.sort]?.(a, b) || newest(a, b));
    const page_total = Math.ceil(found.length / limit);
    const metadata = { item_total: found.length, page_total, has_next_page: page < page_total };
    // With 45 reviews and a limit of 20 there are 3 pages, and page 2 holds positions 20 to 39.
    return c.json(ok(found.slice((page - 1) * limit, page * limit), { metadata }));
  });

  api.get('/product-reviews/stats', (c) => {
    const shopRow = shop.caller(c).shop;
    const all = reviewsOf(shopRow);
    const published = all.filter(({ status }) => status === 'PUBLISHED');
    const by_status: Record<string, number> = {};
    for (const { status } of all) by_status[status] = (by_status[status] ?? 0) + 1;
    // The average covers published reviews only, while the reply rate covers all. Both are null
    // when there is nothing to divide by.
    return c.json(
      ok({
        total: all.length,
        average_rating: published.length ? sumOf(published, 'rating') / published.length : null,
        reply_rate: all.length ? all.filter((review) => review.admin_reply).length / all.length : null,
        by_status,
        reported_open: all.filter((review) => review.report_count).length,
        effective_mode: settingsOf(shopRow).effective_mode,
      }),
    );
  });

  api.get('/product-reviews/settings', (c) => c.json(ok(settingsOf(shop.caller(c).shop))));
  api.put('/product-reviews/settings', async (c) => {
    const shopRow = moderator(c).shop;
    const { moderation_mode } = await bodyOf(c);
    if (moderation_mode !== 'MANUAL' && moderation_mode !== 'AUTO') throw badRequest('Mode tidak dikenal', 'moderation_mode');
    modes.set(shopRow.id, moderation_mode);
    return c.json(ok(settingsOf(shopRow)));
  });

  api.post('/product-reviews/bulk', async (c) => {
    const caller = moderator(c);
    const body = await bodyOf(c);
    if (!Array.isArray(body.ids)) throw badRequest('Pilih ulasannya dulu', 'ids');
    const result = { updated: [] as Row[], replayed: [] as Row[], skipped: [] as Row[] };
    // Each review is handled on its own, so one that is refused doesn't stop the others.
    for (const id of body.ids) {
      // Declared outside the try so that the catch can report its status. It stays undefined when
      // the lookup itself was refused.
      let review: Row | undefined;
      try {
        review = shop.rowFor(caller.shop, REVIEWS, id);
        // act runs before view, because the key is evaluated before the argument, so the pushed
        // row shows the state after the action.
        result[act(store, caller, review, String(body.action), body) ? 'updated' : 'replayed'].push(view(review));
      } catch (error) {
        // A validation error or an unexpected error ends the whole request, but changes already
        // made to earlier reviews stay.
        if (!(error instanceof Refusal) || error.code === 'VALIDATION_ERROR') throw error;
        result.skipped.push({ id, code: error.code, review_status: review?.status });
      }
    }
    return c.json(ok(result));
  });

  api.get('/product-reviews/:id/reports', (c) =>
    c.json(ok(store.where(REPORTS, 'review_id', shop.rowFor(shop.caller(c).shop, REVIEWS, c.req.param('id')).id))),
  );
  api.put('/product-reviews/:id/reply', (c) => single(c, 'reply'));
  api.delete('/product-reviews/:id/reply', (c) => single(c, 'remove_reply'));
  // Paths use hyphens and actions underscores: dismiss-reports becomes dismiss_reports. Only the
  // first hyphen is replaced, which is enough for the names that act knows. Unknown names are
  // refused there.
  api.post('/product-reviews/:id/:action', (c) => single(c, c.req.param('action').replace('-', '_')));
};
