import { useLocale } from '@/core/i18n/localeStore';
import { useShopTimezone } from '@/core/shop/timeZones';
import { formatShopDateTime } from '@/lib/time/dates';

/** Returns a function that formats a timestamp in the shop's time zone. */
export function useShopTime({ withTime = true } = {}) {
  const locale = useLocale();
  const zone = useShopTimezone();
  return (value: string | null | undefined) => formatShopDateTime(value, zone, locale, withTime);
}
