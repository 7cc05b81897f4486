import { t } from '@/core/i18n/translate';
import { formatIdr } from '@/lib/numbers/money';
import type { AppLocale } from '@/lib/texts';
import { clockIn, dayOf, formatClock, WEEKDAY_ORDER } from '@/lib/time/dates';
import '@/texts/catalogue/priceRuleSummary';

type OptionalText = string | null | undefined;
type Schedule = Partial<Record<'rule_type' | 'start_date' | 'end_date' | 'weekdays' | 'start_time' | 'end_time', OptionalText>>;
type Adjustment = { adjustment_type?: OptionalText; adjustment_value?: unknown };

const ISO_DAY = /^\d{4}-\d{2}-\d{2}$/;

/** Returns a date as YYYY-MM-DD. A timestamp becomes the date in the time zone of this phone. */
export function toDateInput(value: OptionalText): string {
  const text = String(value ?? '');
  if (!text || ISO_DAY.test(text)) return text;
  const instant = Date.parse(text);
  return Number.isNaN(instant) ? text.slice(0, 10) : dayOf(clockIn(undefined, instant)!);
}

export const toTimeInput = (value: OptionalText): string => String(value ?? '').slice(0, 5);

/** Returns the valid weekdays in a text, sorted: "6, 0" becomes [0, 6]. */
export function parseWeekdays(value: OptionalText): number[] {
  const givenDays = String(value ?? '')
    .split(',')
    .filter((part) => part.trim())
    .map(Number);
  return [0, 1, 2, 3, 4, 5, 6].filter((day) => givenDays.includes(day));
}

/** Returns a date such as "5 Mar 2025" in Indonesian, or "Mar 5, 2025" in English. */
export function formatRuleDate(value: OptionalText, locale: AppLocale, withYear = true): string {
  const text = toDateInput(value);
  if (!ISO_DAY.test(text)) return text || '-';
  const [year, month, day] = text.split('-').map(Number);
  const [dayFormat, yearFormat] = locale === 'id' ? ['D MMM', ' YYYY'] : ['MMM D', ', YYYY'];
  return formatClock(new Date(Date.UTC(year, month - 1, day)), withYear ? dayFormat + yearFormat : dayFormat, locale);
}

export function formatAdjustment(type: OptionalText, value: unknown, locale: AppLocale): string {
  const amount = Math.round(Number(value)) || 0;
  if (type === 'FIXED_PRICE') return t(locale, 'priceRules.summary.fixed', { price: formatIdr(amount) });
  const size = Math.abs(amount);
  return (amount < 0 ? '-' : '+') + (type === 'PERCENT' ? `${size}%` : formatIdr(size));
}

function datesText(rule: Schedule, locale: AppLocale): string {
  const [start, end] = [toDateInput(rule.start_date), toDateInput(rule.end_date)];
  if (!end) return start && t(locale, 'priceRules.summary.from', { date: formatRuleDate(start, locale) });
  const lastDay = formatRuleDate(end, locale);
  if (!start) return t(locale, 'priceRules.summary.until', { date: lastDay });
  if (start === end) return lastDay;
  const firstDay = formatRuleDate(start, locale, start.slice(0, 4) !== end.slice(0, 4));
  return t(locale, 'priceRules.summary.dateRange', { start: firstDay, end: lastDay });
}

const NAMED_WEEKS: Record<string, string> = {
  '0,1,2,3,4,5,6': 'priceRules.summary.everyDay',
  '0,6': 'priceRules.summary.weekends',
  '1,2,3,4,5': 'priceRules.summary.weekdays',
};

function daysText(days: number[], locale: AppLocale): string {
  const weekName = NAMED_WEEKS[days.join()];
  if (weekName) return t(locale, weekName);
  const names = WEEKDAY_ORDER.filter((day) => days.includes(day)).map((day) => t(locale, `priceRules.day.${day}`));
  return names.join(', ') || '-';
}

export function formatSchedule(rule: Schedule, locale: AppLocale): string {
  const dates = datesText(rule, locale);
  const days =
    rule.rule_type === 'WEEKLY' ? daysText(parseWeekdays(rule.weekdays), locale) + (dates && ` (${dates})`) : dates || '-';
  const [from, to] = [toTimeInput(rule.start_time), toTimeInput(rule.end_time)];
  return from && to ? `${days} ${from}–${to}` : days;
}

/** Describes a rule in one line, such as "Weekends 10:00–14:00 · -10%". */
export const summarizePriceRule = (rule: Schedule & Adjustment, locale: AppLocale): string =>
  `${formatSchedule(rule, locale)} · ${formatAdjustment(rule.adjustment_type, rule.adjustment_value, locale)}`;
