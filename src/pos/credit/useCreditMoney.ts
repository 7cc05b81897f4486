import { commaMoney } from '@/lib/numbers/money';
import { useGlobalStore } from '@/pos/data/stores';

export function useCreditMoney() {
  const currency = useGlobalStore(({ state }) => state.shop_currency) || 'Rp';
  return { currency, money: (amount: unknown) => commaMoney(amount, currency) };
}
