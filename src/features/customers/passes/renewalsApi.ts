import { useQuery } from '@tanstack/react-query';
import { listOf } from '@/core/api/envelope';
import { r18Call } from '@/core/api/r18Call';
import { useR18Write } from '@/core/api/useR18Write';
import { PASSES_KEY } from './api';

/** An order for the next period of a pass. The customer pays the order at `pay_url`. */
export type PassRenewal = {
  id: number;
  status: string;
  total_price?: number | null;
  amount?: number | null;
  sales_no?: string | null;
  /** The end of the current period. The new period starts there. */
  period_ends_at?: string | null;
  pay_url?: string | null;
};

type RenewalAction =
  | { action: 'create'; customer_pass_id: number }
  | { action: 'cancel'; id: number; reason?: string }
  | { action: 'stop'; customer_pass_id: number; reason: string };

function requestOf(change: RenewalAction): [path: string, body: object] {
  if (change.action === 'cancel') return [`pass-renewals/${change.id}/cancel`, { reason: change.reason || undefined }];
  const { action, ...body } = change;
  return [action === 'stop' ? 'pass-renewals/stop-auto-renew' : 'pass-renewals', body];
}

async function changeRenewal(change: RenewalAction) {
  const [path, body] = requestOf(change);
  const response = await r18Call<PassRenewal>(path, 'POST', body);
  return { renewal: response.data, created: change.action === 'create' && response.created !== false };
}

export const usePassRenewalsQuery = (passId: number | undefined, enabled = true) =>
  useQuery({
    queryKey: [...PASSES_KEY, 'renewals', passId],
    queryFn: async () =>
      listOf<PassRenewal>(await r18Call(`pass-renewals?customer_pass_id=${passId}&limit=10`), 'Unable to load the renewal'),
    enabled: enabled && !!passId,
  });

export const useRenewalActionMutation = () => useR18Write(changeRenewal, [PASSES_KEY]);
