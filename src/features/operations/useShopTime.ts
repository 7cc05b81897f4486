import { useLocaleStore } from '@/core/i18n/localeStore';
import { useShopTimezone } from '@/core/shop/timeZones';
import { formatShopDateTime } from '@/lib/dates';

/** Writes a server's timestamp as the shop's clock shows it; "-" for none. */
export function useShopTime() {
  const locale = useLocaleStore((state) => state.locale);
  const zone = useShopTimezone();
  return (value: string | null | undefined, withTime = true) => formatShopDateTime(value, zone, locale, withTime);
}
