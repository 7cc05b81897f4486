import { t } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';
import { daysBetween, formatDay, isIsoDay } from '@/lib/time/dates';
import '@/texts/bookings/blockedDates';
import { type BlockedDate, type BlockedDateLists, type BlockValues, scopeOf } from './api';

export const TIME_FILTERS = ['upcoming', 'past', 'all'] as const;

const LONGEST_MARKED_DAYS = 3660;

export const dayLabel = (day: string, locale: AppLocale) => (isIsoDay(day) ? formatDay(day, locale) : day || '-');

const byId = <Row extends { id: number }>(rows: Row[], id: unknown) => rows.find((row) => Number(row.id) === Number(id));

function targetName(block: BlockedDate, lists: BlockedDateLists, locale: AppLocale): string {
  const { product_id, calendar_id, seller_id } = block;
  if (product_id) return byId(lists.products, product_id)?.product_name || `#${product_id}`;
  if (calendar_id) return byId(lists.calendars, calendar_id)?.name || `#${calendar_id}`;
  if (seller_id) return byId(lists.sellers, seller_id)?.display_name || `Seller #${seller_id}`;
  return t(locale, 'blockedDates.allSellers');
}

/** Adds names and labels to the blocked dates. Swaps the two dates if the stored start is after the end. */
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
      covers(block, day) && isIsoDay(block.start) && isIsoDay(block.end) && daysBetween(block.start, day) < LONGEST_MARKED_DAYS,
  );

export function filterBlocks(
  blocks: Block[],
  day: string | undefined,
  time: (typeof TIME_FILTERS)[number],
  today: string,
): Block[] {
  const hasEnded = (block: Block) => block.end < today;
  // Sort current and future dates from the earliest, and then past dates from the latest.
  return blocks
    .filter((block) => (day ? covers(block, day) : time === 'all' || hasEnded(block) === (time === 'past')))
    .sort((a, b) => Number(hasEnded(a)) - Number(hasEnded(b)) || a.start.localeCompare(b.start) * (hasEnded(a) ? -1 : 1));
}

export function validate(form: BlockValues): Record<string, 'required' | 'dayFormat' | 'endBeforeStart'> {
  const errors: ReturnType<typeof validate> = {};
  const days = { date_start: form.date_start.trim(), date_end: form.date_end.trim() };
  for (const [field, day] of Object.entries(days)) if (!isIsoDay(day)) errors[field] = day ? 'dayFormat' : 'required';
  if (!errors.date_start && !errors.date_end && days.date_end < days.date_start) errors.date_end = 'endBeforeStart';
  if (form.scope !== 'global' && !form[`${form.scope}_id`]) errors[`${form.scope}_id`] = 'required';
  return errors;
}
