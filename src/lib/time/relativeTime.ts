/*
 * Turns the distance between two instants into words by picking the first unit whose limit is
 * above it and counting in that unit. Days are counted by the local calendar, the other units by
 * rounding.
 */
import type { AppLocale } from '../texts';
import { daysBetween, localDate } from './dates';

type Name = Record<AppLocale, string>;
type Unit = {
  /**
   * The limit in seconds, itself excluded. It equals the `seconds` of the next unit, so a distance
   * of exactly 3600 counts as 1 hour.
   */
  below: number;
  seconds: number;
  name: Name;
  last?: Name;
  next?: Name;
};

/**
 * Must stay sorted by `below`, because the search takes the first match. The infinite last limit
 * gives every finite distance a unit.
 */
const UNITS: Unit[] = [
  { below: 60, seconds: 1, name: { id: 'detik', en: 'second' } },
  { below: 3600, seconds: 60, name: { id: 'menit', en: 'minute' } },
  { below: 86_400, seconds: 3600, name: { id: 'jam', en: 'hour' } },
  {
    below: 604_800,
    seconds: 86_400,
    name: { id: 'hari', en: 'day' },
    last: { id: 'kemarin', en: 'yesterday' },
    next: { id: 'besok', en: 'tomorrow' },
  },
  {
    below: 2_629_800,
    seconds: 604_800,
    name: { id: 'minggu', en: 'week' },
    last: { id: 'minggu lalu', en: 'last week' },
    next: { id: 'minggu depan', en: 'next week' },
  },
  {
    below: 31_557_600,
    seconds: 2_629_800,
    name: { id: 'bulan', en: 'month' },
    last: { id: 'bulan lalu', en: 'last month' },
    next: { id: 'bulan depan', en: 'next month' },
  },
  {
    below: Number.POSITIVE_INFINITY,
    seconds: 31_557_600,
    name: { id: 'tahun', en: 'year' },
    last: { id: 'tahun lalu', en: 'last year' },
    next: { id: 'tahun depan', en: 'next year' },
  },
];

/** Returns texts such as "yesterday" or "in 2 hours", because `Intl` on Android cannot write them. */
export function relativeTime(instant: number, locale: AppLocale, now = Date.now()): string {
  const distance = Math.round((instant - now) / 1000);
  const unit = UNITS.find(({ below }) => Math.abs(distance) < below) as Unit;
  // Count calendar days, because 30 hours ago may be yesterday or the day before.
  const isDays = unit.seconds === 86_400;
  // `Math.round` rounds halves up, so 90 seconds ahead gives 2 minutes, but 90 seconds ago gives
  // -1. A count can reach the next unit's size: -3599 seconds is "60 minutes ago".
  const count = isDays ? daysBetween(localDate(now), localDate(instant)) : Math.round(distance / unit.seconds);
  if (count === 0) return locale === 'id' ? 'sekarang' : 'now';
  // Seconds, minutes and hours have no such words, so a count of 1 or -1 goes on to the number
  // below.
  const word = count === -1 ? unit.last : count === 1 ? unit.next : undefined;
  if (word) return word[locale];

  const size = Math.abs(count);
  const amount = `${size} ${unit.name[locale]}${locale === 'en' && size > 1 ? 's' : ''}`;
  if (locale === 'id') return count < 0 ? `${amount} yang lalu` : `dalam ${amount}`;
  return count < 0 ? `${amount} ago` : `in ${amount}`;
}
