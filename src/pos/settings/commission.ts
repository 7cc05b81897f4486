import { isRecord } from '@/lib/net/http';
import { rowsOf } from '@/lib/net/responseBody';
import { num, sumOf } from '@/lib/numbers/number';
import type { CommissionSummary } from '@/pos/signin/deviceApi';

export type CommissionTileFigures = Record<'earned' | 'net' | 'balance' | 'reversed' | 'paid' | 'sales', number>;

export function commissionTile(data?: CommissionSummary | null): CommissionTileFigures | null {
  if (!isRecord(data?.totals)) return null;
  const { earned, net, balance_owed, reversed, paid } = data.totals;
  const amounts = {
    earned: num(earned),
    net: num(net),
    balance: num(balance_owed),
    reversed: num(reversed),
    paid: num(paid),
  };
  if (!Object.values(amounts).some(Boolean)) return null;
  return { ...amounts, sales: sumOf(rowsOf(data.staff), ({ sales_count }) => num(sales_count)) };
}
