import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { formatCurrency } from '@/lib/numbers/money';
import { formatCount, num } from '@/lib/numbers/number';
import { formatRate } from './figures';

/** The returned functions write a missing count or amount of money as 0, and a missing rate as a dash. */
export function useFigures() {
  const locale = useLocale();
  return {
    locale,
    t: useT(),
    countText: (value: unknown) => formatCount(num(value), locale),
    rateText: (value: unknown, decimals?: number) => formatRate(value, locale, decimals),
    moneyText: (value: unknown) => formatCurrency(value),
  };
}
