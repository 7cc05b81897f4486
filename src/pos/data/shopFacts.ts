import { money } from '@/lib/numbers/money';
import { useGlobalStore } from './globalState';

/** What screens ask about the shop at whose till they stand. */

export const useShopType = () => useGlobalStore(({ state }) => state.shop_type);

export const useCurrency = () => useGlobalStore(({ state }) => state.shop_currency ?? '');

/** Writes amounts in the shop's currency. */
export function useMoney() {
  const currency = useCurrency();
  return (amount?: number | string | null) => money(currency, amount);
}
