/*
 * Pairs a money formatter with the shop's currency, or with Rp if that is empty.
 */
import { commaMoney } from '@/lib/numbers/money';
import { useCurrency } from '@/pos/data/shopFacts';

export function useCreditMoney() {
  const currency = useCurrency() || 'Rp';
  return { currency, money: (amount: unknown) => commaMoney(amount, currency) };
}
