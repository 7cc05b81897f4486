import { useLocaleStore } from '@/core/i18n/localeStore';
import { useShopTimezone } from '@/core/shop/timeZones';
import { formatShopDateTime } from '@/lib/dates';

/** A time of the back end as the shop's day, or with its clock too. */
export function useShopDate({ withTime = false } = {}) {
  const locale = useLocaleStore((state) => state.locale);
  const zone = useShopTimezone();
  return (value: string | null | undefined) => formatShopDateTime(value, zone, locale, withTime);
}
