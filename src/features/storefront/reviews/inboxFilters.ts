/*
 * Defines the tabs, sort orders and filter panel of the review inbox, and combines them into the
 * filters of a request. `filtersOf` starts from the fixed filter of the tab and adds the user's
 * choices and the search text. The result goes to `inboxPath` in api.ts, which decides what
 * appears in the URL.
 */
import type { ChipTone } from '@/kit/Chip';
import { num } from '@/lib/numbers/number';
import { isIsoDay } from '@/lib/time/dates';
import '@/texts/storefront/reviews';
import type { ReviewInboxFilters, ReviewStats } from './records';

type Tab = { filter: ReviewInboxFilters; count: (stats: ReviewStats) => number; tone?: ChipTone };

/**
 * `satisfies` checks the entries but keeps the exact keys, from which `TabKey` is derived. The
 * 'all' tab has no count of its own and returns 0.
 */
const TAB_TABLE = {
  pending: { filter: { status: 'PENDING' }, count: ({ by_status }) => num(by_status?.PENDING), tone: 'warning' },
  reported: { filter: { reported: true }, count: ({ reported_open }) => num(reported_open), tone: 'danger' },
  published: { filter: { status: 'PUBLISHED' }, count: ({ by_status }) => num(by_status?.PUBLISHED) },
  hidden: { filter: { status: 'HIDDEN,REJECTED' }, count: ({ by_status }) => num(by_status?.HIDDEN) + num(by_status?.REJECTED) },
  all: { filter: {}, count: () => 0 },
} satisfies Record<string, Tab>;

type TabKey = keyof typeof TAB_TABLE;
/**
 * Widens each entry to `Tab`, so that `tone` can be read on every tab, also on those without one.
 */
export const TABS: Record<TabKey, Tab> = TAB_TABLE;
export const TAB_KEYS = Object.keys(TABS) as TabKey[];

export const SORTS = {
  newest: 'reviews.sort.newest',
  oldest: 'reviews.sort.oldest',
  rating_low: 'reviews.sort.ratingLow',
  rating_high: 'reviews.sort.ratingHigh',
  most_reported: 'reviews.sort.mostReported',
};

/** The filter panel before the user chooses anything. `from` and `to` hold the typed text, even if it is not a date. */
export const NO_CHOICES = {
  ratings: [] as number[],
  withPhotos: false,
  noReply: false,
  pinned: false,
  product: null as { id: number; name: string } | null,
  from: '',
  to: '',
  sort: 'newest',
};
export type FilterValues = typeof NO_CHOICES;

/**
 * An empty field is not invalid, because it means no limit. '2025-02-30' is invalid, as that day
 * does not exist.
 */
export const hasInvalidDay = ({ from, to }: FilterValues) => [from, to].some((day) => day && !isIsoDay(day));

/**
 * Counts kinds of filters, not values: the ratings 4 and 5 add 1 together, while `from` and `to`
 * add 1 each. Typed text counts even if it is not a valid date.
 */
export const countActiveFilters = ({ ratings, withPhotos, noReply, pinned, product, from, to, sort }: FilterValues) =>
  [ratings.length, withPhotos, noReply, pinned, product, from, to, sort !== 'newest'].filter(Boolean).length;

export function filtersOf(tab: TabKey, choices: FilterValues, search: string): ReviewInboxFilters {
  // One invalid day drops both dates. With `from` '2025-02-30' and `to` '2025-03-01', neither
  // limit is sent.
  const { from, to } = hasInvalidDay(choices) ? NO_CHOICES : choices;
  // The filter of the tab sets only `status` or `reported`, and no key below repeats these, so the
  // choices cannot override the tab.
  return {
    ...TABS[tab].filter,
    rating: choices.ratings,
    has_photos: choices.withPhotos,
    replied: choices.noReply ? false : null,
    featured: choices.pinned,
    product_id: choices.product?.id ?? null,
    date_from: from || undefined,
    date_to: to || undefined,
    search,
    sort: choices.sort,
  };
}
