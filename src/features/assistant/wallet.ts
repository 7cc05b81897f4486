import type { AiWallet } from '@/core/session/authCalls';
import { isOn } from '@/lib/flags';
import { groupedThousands } from '@/lib/money';

/** "Rp12.500": without the space of `formatIdr`. */
export const saldo = (amount: unknown): string => `Rp${groupedThousands(Number(amount))}`;

export const maySpend = (wallet?: AiWallet | null): boolean => !wallet || isOn(wallet.unlimited) || Number(wallet.available) > 0;

export const saldoLabelOf = (wallet?: AiWallet | null): string =>
  isOn(wallet?.unlimited) ? 'AI: Unlimited' : `Saldo AI: ${saldo(wallet?.available)}`;
