import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import { daysBetween, formatDay, isIsoDay } from '@/lib/time/dates';
import '@/texts/bookings/blockedDates';
import type { BlockedDate, BlockedDateLists } from './api';

export const SCOPES = ['global', 'seller', 'product', 'calendar'] as const;
type Scope = (typeof SCOPES)[number];
export const TIMES = ['upcoming', 'past', 'all'] as const;

const LONGEST_MARKED = 3660;

const scopeOf = (block?: BlockedDate): Scope =>
  block?.product_id ? 'product' : block?.calendar_id ? 'calendar' : block?.seller_id ? 'seller' : 'global';

export const dayLabel = (day: string, locale: AppLocale) => (isIsoDay(day) ? formatDay(day, locale) : day || '-');

const byId = <Row extends { id: number }>(rows: Row[], id: unknown) => rows.find((row) => Number(row.id) === Number(id));

function targetName(block: BlockedDate, lists: BlockedDateLists, locale: AppLocale): string {
  const { product_id, calendar_id, seller_id } = block;
  if (product_id) return byId(lists.products, product_id)?.product_name || `#${product_id}`;
  if (calendar_id) return byId(lists.calendars, calendar_id)?.name || `#${calendar_id}`;
  if (seller_id) return byId(lists.sellers, seller_id)?.display_name || `Seller #${seller_id}`;
  return t(locale, 'blockedDates.allSellers');
}

/** The rows with what follows from them. `start` never lies after `end`. */
export const toBlocks = (lists: BlockedDateLists, locale: AppLocale) =>
  lists.rows.map((row) => {
    const [start, end] = [row.date_start, row.date_end || row.date_start].map((day) => day?.slice(0, 10) ?? '').sort();
    const rangeLabel = [...new Set([start, end])].map((day) => dayLabel(day, locale)).join(' → ');
    return { ...row, start, end, rangeLabel, scope: scopeOf(row), target: targetName(row, lists, locale) };
  });
export type Block = ReturnType<typeof toBlocks>[number];

const covers = ({ start, end }: Block, day: string) => start <= day && day <= end;

export const isMarked = (blocks: Block[], day: string): boolean =>
  blocks.some(
    (block) =>
      covers(block, day) && isIsoDay(block.start) && isIsoDay(block.end) && daysBetween(block.start, day) < LONGEST_MARKED,
  );

/** What is still to come, nearest first; then what has ended, latest first. A day counts over the time filter. */
export function listed(blocks: Block[], day: string | undefined, time: (typeof TIMES)[number], today: string): Block[] {
  const hasEnded = (block: Block) => block.end < today;
  return blocks
    .filter((block) => (day ? covers(block, day) : time === 'all' || hasEnded(block) === (time === 'past')))
    .sort((a, b) => Number(hasEnded(a)) - Number(hasEnded(b)) || a.start.localeCompare(b.start) * (hasEnded(a) ? -1 : 1));
}

/** Without a block, the blank form. */
export const blockValues = (block?: BlockedDate) => ({
  id: block?.id,
  scope: scopeOf(block),
  seller_id: block?.seller_id || null,
  product_id: block?.product_id || null,
  calendar_id: block?.calendar_id || null,
  date_start: block?.date_start?.slice(0, 10) ?? '',
  date_end: block?.date_end?.slice(0, 10) ?? '',
  notes: block?.notes ?? '',
});
export type BlockValues = ReturnType<typeof blockValues>;

export function validate(form: BlockValues): Record<string, 'required' | 'dayFormat' | 'endBeforeStart'> {
  const faults: ReturnType<typeof validate> = {};
  const days = { date_start: form.date_start.trim(), date_end: form.date_end.trim() };
  for (const [field, day] of Object.entries(days)) if (!isIsoDay(day)) faults[field] = day ? 'dayFormat' : 'required';
  if (!faults.date_start && !faults.date_end && days.date_end < days.date_start) faults.date_end = 'endBeforeStart';
  if (form.scope !== 'global' && !form[`${form.scope}_id`]) faults[`${form.scope}_id`] = 'required';
  return faults;
}

/** Only the id of the chosen scope is sent, and with a product its seller's. */
export function toPayload(form: BlockValues, products: BlockedDateLists['products']) {
  const idOf = (scope: Exclude<Scope, 'global'>) => (form.scope === scope ? Number(form[`${scope}_id`]) : null);
  return {
    seller_id: form.scope === 'product' ? Number(byId(products, form.product_id)?.seller_id) || null : idOf('seller'),
    product_id: idOf('product'),
    calendar_id: idOf('calendar'),
    date_start: form.date_start.trim() || null,
    date_end: form.date_end.trim() || null,
    notes: form.notes.trim() || null,
  };
}
