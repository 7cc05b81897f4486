import { isRecord } from '@/lib/net/http';
import { rowsOf } from '@/lib/net/reply';
import type { CommissionSummary } from '@/pos/signin/deviceApi';

export type CommissionTileFigures = Record<'earned' | 'net' | 'balance' | 'reversed' | 'paid' | 'sales', number>;

const figure = (value: unknown) => Number(value) || 0;

/** None where there is nothing to show. */
export function commissionTile(data?: CommissionSummary | null): CommissionTileFigures | null {
  if (!isRecord(data?.totals)) return null;
  const { earned, net, balance_owed, reversed, paid } = data.totals;
  const amounts = {
    earned: figure(earned),
    net: figure(net),
    balance: figure(balance_owed),
    reversed: figure(reversed),
    paid: figure(paid),
  };
  if (!Object.values(amounts).some(Boolean)) return null;
  return { ...amounts, sales: rowsOf(data.staff).reduce((sum, { sales_count }) => sum + figure(sales_count), 0) };
}
