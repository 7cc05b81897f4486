import { useLocale } from '@/core/i18n/localeStore';
import { useShopTimezone } from '@/core/shop/timeZones';
import { formatShopDateTime } from '@/lib/time/dates';

/** Writes a server's timestamp as the shop's clock shows it, or as its day alone; "-" for none. */
export function useShopTime({ withTime = true } = {}) {
  const locale = useLocale();
  const zone = useShopTimezone();
  return (value: string | null | undefined) => formatShopDateTime(value, zone, locale, withTime);
}
