/*
 * Serves a shop's referral programme: its settings, the list of referrals, three actions on a
 * single referral, and two reports. Handlers first resolve the caller's shop through `ownOf` and
 * then read only that shop's rows. Rewards are given and withdrawn by `grant` and `takeBack` from
 * the referral book, while a rejection is written here. Both reports select rows with `inPeriod`
 * and count them with `figuresOf`, so their totals follow the same rules.
 */
import type { Context } from 'hono';
import { sumOf } from '@/lib/numbers/number';
import { shopToday } from '@/lib/time/dates';
import { bodyOf, CREW, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { costOf, grant, NEVER_SAVED, rewardsUnder, settingsOf, takeBack } from './referralBook';
import { addReferrals } from './referralSamples';

/**
 * Both bounds are allowed values. The keys are also the field names that a refusal reports.
 */
const DAYS = { qualify_window_days: [1, 365], hold_days: [0, 60], reward_expiry_days: [1, 730] };
/**
 * The statuses from which each action may start. The keys become the last part of the route.
 */
const ALLOWED: Record<string, string[]> = {
  approve: ['IN_REVIEW'],
  reject: ['PENDING', 'QUALIFIED', 'IN_REVIEW'],
  reverse: ['REWARDED'],
};

/**
 * Gives a percentage with one decimal: 1 of 3 is 333.33, rounded to 333, then 33.3. An empty whole
 * gives null instead of a division by zero.
 */
const rate = (part: number, whole: number) => (whole ? Math.round((part * 1000) / whole) / 10 : null);
const having = (rows: Row[], status: string) => rows.filter((row) => row.status === status);
const costIn = (rows: Row[], status: string) => costOf(having(rows, status).flatMap((row) => row.rewards));

function figuresOf(rows: Row[]) {
  const orders = rows.filter((row) => row.order_amount !== null);
  // A canceled or refunded order still counts in `ordered`, but adds nothing to `revenue`.
  const standing = orders.filter((row) => !['ORDER_CANCELED', 'ORDER_REFUNDED'].includes(row.status_reason));
  return {
    invited: rows.length,
    ordered: orders.length,
    rewarded: having(rows, 'REWARDED').length,
    revenue: sumOf(standing, 'order_amount'),
    reward_cost: costIn(rows, 'REWARDED'),
  };
}

/** The referral programme: its settings, the review of referrals, and the reports. */
export const referrals: Domain = (shop) => {
  const { api, store } = shop;
  for (const shopRow of store.rows('shops')) addReferrals(store, shopRow);

  // A list passed as `refused` replaces the default one and does not extend it. The list of
  // referrals uses this to apply its own limit.
  const ownOf = (c: Context, refused = CREW) =>
    shop.callerBut(c, refused, 'Hanya pemilik dan admin yang boleh melakukan ini').shop;

  // The customer row must still exist, because reading its fields throws otherwise.
  function partyOf(id: number) {
    const { fullname: name, phone } = store.find('customers', id)!;
    return { id, name, phone };
  }
  // Makes a copy, so the names and phones of both customers never end up in the stored row.
  const shown = (row: Row): Row => ({ ...row, referrer: partyOf(row.referrer_id), referred: partyOf(row.referred_id) });

  api.get('/referral-settings', (c) => c.json(ok(settingsOf(store, ownOf(c)))));
  api.put('/referral-settings', async (c) => {
    const shopRow = ownOf(c);
    const body = await bodyOf(c);
    // Only the keys of `NEVER_SAVED` are taken, so other fields in the body are dropped. A missing
    // or null field gets the value from `NEVER_SAVED`, not the one saved before, so the app must
    // send the complete settings.
    const sent = Object.fromEntries(Object.entries(NEVER_SAVED).map(([name, unset]) => [name, body[name] ?? unset]));
    // The negated test also refuses text that is no number: it becomes NaN, and both comparisons
    // are false. Testing for "too low or too high" would let NaN through.
    for (const [name, [least, most]] of Object.entries(DAYS))
      if (!(Number(sent[name]) >= least && Number(sent[name]) <= most))
        throw invalid(`Jumlah hari harus ${least} sampai ${most}`, name);
    // A programme that is switched off may be saved without any reward.
    if (rewardsUnder(store, sent, shopRow, 0).length === 0 && sent.enabled)
      throw invalid('Paling tidak satu pihak harus mendapat hadiah');
    const settings = store.change(settingsOf(store, shopRow), sent);
    // Grant the rewards that an earlier, lower limit has prevented.
    if (settings.enabled)
      for (const row of store.live('referrals', 'shop_id', shopRow.id)) if (row.blocked_reason) grant(store, shopRow, row);
    return c.json(ok(settings));
  });

  api.get('/referrals', (c) => {
    const { status, flagged, referrer_id, q = '', page = 1, per_page = 20 } = c.req.query();
    // The line breaks keep a search from matching across the end of one field and the start of the
    // next.
    const wordsOf = ({ code, referrer, referred }: Row) =>
      [code, referrer.name, referrer.phone, referred.name, referred.phone].join('\n');
    // The text filter runs after `shown`, because it needs the names and phones of both customers.
    const found = store
      .live('referrals', 'shop_id', ownOf(c, ['KITCHEN']).id)
      .filter((row) => (!status || row.status === status) && (!flagged || row.fraud_flags.length > 0))
      .filter((row) => !referrer_id || row.referrer_id === Number(referrer_id))
      .map(shown)
      .filter((row) => wordsOf(row).toLowerCase().includes(q.toLowerCase()))
      .reverse();
    // Query values are text, hence the conversions. With 45 rows and 20 per page there are 3
    // pages, and page 2 is the slice from 20 up to 40.
    const size = Number(per_page);
    const meta = { total: found.length, total_pages: Math.ceil(found.length / size) };
    return c.json(ok(found.slice((Number(page) - 1) * size, Number(page) * size), { meta }));
  });

  for (const [action, statuses] of Object.entries(ALLOWED))
    api.post(`/referrals/:id{[0-9]+}/${action}`, async (c) => {
      const shopRow = ownOf(c);
      const { note = null } = await bodyOf(c);
      const row = shop.rowFor(shopRow, 'referrals', c.req.param('id'));
      // Stops an action on a referral whose status has moved on since the app loaded it. The
      // refusal carries the current status, so the app can show it.
      if (!statuses.includes(row.status))
        throw new Refusal(409, action === 'reverse' ? 'NOT_VOIDABLE' : 'NOT_REVIEWABLE', 'Status referral sudah berubah', {
          current_status: row.status,
        });
      // A rejection must clear `blocked_reason`, because saving the settings grants rewards to
      // each live referral that still has one.
      if (action === 'approve') grant(store, shopRow, row);
      else if (action === 'reverse') takeBack(store, row);
      else store.change(row, { status: 'REJECTED', status_reason: 'OWNER_REJECTED', blocked_reason: null, hold_until: null });
      // The note is written for all three actions. Without a note in the body, an earlier one is
      // replaced by null.
      return c.json(ok(shown(store.change(row, { note }))));
    });

  function inPeriod(c: Context, table: string, column: string): Row[] {
    const shopRow = ownOf(c);
    // Days are compared as text, and both ends are included. The defaults leave the period open,
    // because an empty text sorts before every day and '9999' after the days of current years.
    const { from = '', to = '9999' } = c.req.query();
    return store.live(table, 'shop_id', shopRow.id).filter((row) => {
      // The day is that of the shop's own time zone: 18:00 UTC on 1 May is already 2 May in
      // Jakarta.
      const day = shopToday(shopRow.timezone ?? 'Asia/Jakarta', Date.parse(row[column]));
      return day >= from && day <= to;
    });
  }

  api.get('/referral-reports/summary', (c) => {
    const rows = inPeriod(c, 'referrals', 'attributed_at');
    const traffic = inPeriod(c, 'referral-traffic', 'created_at');
    const visits = sumOf(traffic, 'visits');
    const { invited, ordered, rewarded, revenue, reward_cost } = figuresOf(rows);
    // Each rate compares a step with the one before it, so 8 registrations from 50 visits give 16.
    const rates = {
      visit_to_registered: rate(invited, visits),
      registered_to_ordered: rate(ordered, invited),
      ordered_to_rewarded: rate(rewarded, ordered),
    };
    return c.json(
      ok({
        funnel: { shared: sumOf(traffic, 'shared'), visits, registered: invited, ordered, rewarded, rates },
        reward_cost: { standing: reward_cost, reversed: costIn(rows, 'REVERSED') },
        revenue_from_referred: revenue,
        revenue_per_reward_rupiah: rewarded ? Math.round(revenue / rewarded) : null,
        review_queue: having(rows, 'IN_REVIEW').length,
        waiting_on_caps: rows.filter((row) => row.blocked_reason).length,
        by_status: Object.fromEntries(rows.map(({ status }) => [status, having(rows, status).length])),
      }),
    );
  });

  api.get('/referral-reports/top-referrers', (c) => {
    const rows = inPeriod(c, 'referrals', 'attributed_at');
    // Each id comes from the rows themselves, so `theirs` has at least one row and `theirs[0]`
    // exists.
    const top = [...new Set(rows.map((row) => row.referrer_id))].map((customer_id) => {
      const theirs = rows.filter((row) => row.referrer_id === customer_id);
      return { customer_id, name: partyOf(customer_id).name, code: theirs[0].code, ...figuresOf(theirs) };
    });
    // Revenue decides only between referrers with equally many rewarded referrals. The limit is
    // applied after sorting, so it keeps the best ones.
    top.sort((a, b) => b.rewarded - a.rewarded || b.revenue - a.revenue);
    return c.json(ok(top.slice(0, Number(c.req.query('limit') ?? 10))));
  });
};
