import type { AiWallet } from '@/core/session/authCalls';
import { isOn } from '@/lib/net/flags';
import { formatRupiah } from '@/lib/numbers/money';

/** Formats an amount in rupiah. The amount may be missing or a text. */
export const formatSaldo = (amount: unknown): string => formatRupiah(Number(amount));

export const maySpend = (wallet?: AiWallet | null): boolean => !wallet || isOn(wallet.unlimited) || Number(wallet.available) > 0;

export const saldoLabelOf = (wallet?: AiWallet | null): string =>
  isOn(wallet?.unlimited) ? 'AI: Unlimited' : `Saldo AI: ${formatSaldo(wallet?.available)}`;
