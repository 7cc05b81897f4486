import { t } from '@/core/i18n/translate';
import { imageVariantUrl } from '@/lib/links/mediaVariants';
import { formatCount, inTenths, num } from '@/lib/numbers/number';
import type { AppLocale } from '@/lib/texts';
import { dayOf, daysBetween, formatClock, isIsoDay, readInstant, wibClock } from '@/lib/time/dates';
import '@/texts/storefront/storefrontAnalytics';
import type { FunnelStep } from './records';

const MAX_CUSTOM_SPAN_DAYS = 366;

export const wibToday = (now = Date.now()) => dayOf(wibClock(now));

export function validateCustomRange(from: string, to: string, today = wibToday()) {
  if (!isIsoDay(from) || !isIsoDay(to)) return 'format';
  if (to < from) return 'order';
  if (to > today) return 'future';
  return daysBetween(from, to) + 1 > MAX_CUSTOM_SPAN_DAYS ? 'span' : null;
}

const isFigure = (value: unknown) => value !== null && Number.isFinite(Number(value));

const UNITS = [
  { size: 1e9, id: 'M', en: 'B' },
  { size: 1e6, id: 'jt', en: 'M' },
  { size: 1e3, id: 'rb', en: 'k' },
];

/** Returns a text like "1,3jt" or "1.3M". The unit is chosen before the number is rounded. */
export function formatCompact(value: number, locale: AppLocale): string {
  const unit = UNITS.find(({ size }) => Math.abs(value) >= size);
  return formatCount(Number(inTenths(value, unit?.size ?? 1)), locale) + (unit?.[locale] ?? '');
}

export function formatRate(rate: unknown, locale: AppLocale, decimals = 1): string {
  if (!isFigure(rate)) return '—';
  return `${formatCount(Math.round(Number(rate) * 100 * 10 ** decimals) / 10 ** decimals, locale)}%`;
}

export type DeltaLabel = { label: string; tone: 'up' | 'down' | 'flat' | 'none' };

export function deltaView(change: unknown, hasPrevious: boolean, current: number, locale: AppLocale): DeltaLabel {
  if (!isFigure(change))
    return hasPrevious && current > 0 ? { label: t(locale, 'sfAnalytics.deltaNew'), tone: 'up' } : { label: '—', tone: 'none' };
  const changeRate = Number(change);
  if (Math.abs(changeRate) <= 0.0005) return { label: '0%', tone: 'flat' };
  return {
    label: `${changeRate > 0 ? '▲' : '▼'} ${formatRate(Math.abs(changeRate), locale)}`,
    tone: changeRate > 0 ? 'up' : 'down',
  };
}

export function updatedAgo(time: string | null | undefined, locale: AppLocale, now = Date.now()): string {
  const instant = readInstant(time);
  if (instant === undefined) return t(locale, 'sfAnalytics.updatedNever');
  const minutes = Math.floor((now - instant) / 60_000);
  const hours = Math.floor(minutes / 60);
  if (minutes < 1) return t(locale, 'sfAnalytics.updatedJustNow');
  if (hours < 1) return t(locale, 'sfAnalytics.updatedMinutes', { count: minutes });
  if (hours < 24) return t(locale, 'sfAnalytics.updatedHours', { count: hours });
  return t(locale, 'sfAnalytics.updatedDays', { count: Math.floor(hours / 24) });
}

/** Returns a date without its year, such as "5 Mar", or "Mar 5" in English. */
export const formatDay = (day: string, locale: AppLocale): string =>
  isIsoDay(day) ? formatClock(new Date(day), locale === 'id' ? 'D MMM' : 'MMM D', locale) : day;

export function formatDayRange(from: string | undefined, to: string | undefined, locale: AppLocale): string {
  if (!from || !to) return '';
  return from === to ? formatDay(from, locale) : `${formatDay(from, locale)} – ${formatDay(to, locale)}`;
}

export const thumbnailUrl = (url?: string | null): string | null => (url ? imageVariantUrl(url, 320) : null);

/** Returns the index of the step that loses the largest share of the previous step's visitors. */
export function biggestDrop(steps: FunnelStep[]): number | null {
  const rates = steps.map(({ rate_from_previous: rate }, i) => (i > 0 && rate != null ? num(rate) : Number.POSITIVE_INFINITY));
  const lowest = Math.min(...rates);
  return num(steps[0]?.count) > 0 && Number.isFinite(lowest) ? rates.indexOf(lowest) : null;
}
