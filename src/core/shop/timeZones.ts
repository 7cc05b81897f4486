import { useAuthStore } from '@/core/session/authStore';
import { clockIn, timeOf } from '@/lib/time/dates';

export const DEFAULT_SHOP_TIMEZONE = 'Asia/Jakarta';

export const INDONESIA_TIMEZONES = [
  { value: 'Asia/Jakarta', abbr: 'WIB', offset: 'UTC+7' },
  { value: 'Asia/Makassar', abbr: 'WITA', offset: 'UTC+8' },
  { value: 'Asia/Jayapura', abbr: 'WIT', offset: 'UTC+9' },
] as const;

export const OTHER_TIMEZONES = [
  'Asia/Singapore',
  'Asia/Kuala_Lumpur',
  'Asia/Brunei',
  'Asia/Dili',
  'Asia/Manila',
  'Asia/Bangkok',
  'Asia/Ho_Chi_Minh',
  'Asia/Phnom_Penh',
  'Asia/Yangon',
  'Asia/Hong_Kong',
  'Asia/Taipei',
  'Asia/Shanghai',
  'Asia/Tokyo',
  'Asia/Seoul',
  'Asia/Kolkata',
  'Asia/Dhaka',
  'Asia/Karachi',
  'Asia/Dubai',
  'Asia/Riyadh',
  'Australia/Perth',
  'Australia/Darwin',
  'Australia/Brisbane',
  'Australia/Sydney',
  'Australia/Melbourne',
  'Pacific/Auckland',
  'Europe/London',
  'Europe/Amsterdam',
  'Europe/Berlin',
  'Europe/Paris',
  'America/New_York',
  'America/Chicago',
  'America/Denver',
  'America/Los_Angeles',
  'UTC',
];

export const isIndonesiaTimezone = (zone: string): boolean => INDONESIA_TIMEZONES.some(({ value }) => value === zone);

/** Returns "Ho Chi Minh (Asia)" for "Asia/Ho_Chi_Minh". */
export function timezoneLabel(zone: string): string {
  const [region, ...place] = zone.split('/');
  return place.length ? `${place.join(' / ').replaceAll('_', ' ')} (${region})` : zone;
}

/** Returns the time in a zone, such as "13:05". Undefined if the phone does not know the zone. */
export function nowInTimezone(zone: string, time = Date.now()): string | undefined {
  const clock = clockIn(zone, time);
  return clock && timeOf(clock);
}

export const timezoneOf = (shop: { timezone?: unknown } | null | undefined): string =>
  String(shop?.timezone ?? '').trim() || DEFAULT_SHOP_TIMEZONE;

export const useShopTimezone = (): string => useAuthStore((state) => timezoneOf(state.shop));
