import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { formatQty, withUnit } from '@/lib/numbers/quantity';
import { formatUtcInZone } from '@/lib/time/dates';
import { transferErrorMessage } from './messages';

/** Returns functions for texts, quantities, times and error messages, in the user's language and the shop's time zone. */
export function useTransferWords() {
  const locale = useLocale();
  const zone = useShopTimezone();
  const t = useT();
  return {
    t,
    qtyText: (value: number | string | null | undefined, unit?: string | null) => withUnit(formatQty(value, locale), unit),
    timeText: (value: string | null | undefined) => formatUtcInZone(value, locale, zone),
    failureText: (error: unknown) => transferErrorMessage(error, locale),
  };
}
