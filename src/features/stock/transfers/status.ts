import { num } from '@/lib/numbers/number';
import type { StatusTone } from '@/ui/bento/StatusChip';
import type { TransferAccess } from './access';
import type { StockTransferLine, StockTransferRecord, TransferStatus } from './records';

export const transferStatusKey = (status: string): string => `xfer.status.${status}`;

export const TRANSFER_STATUS_TONE: Record<TransferStatus, StatusTone> = {
  DRAFT: 'neutral',
  IN_TRANSIT: 'info',
  RECEIVED: 'success',
  PARTIALLY_RECEIVED: 'warning',
  CANCELED: 'danger',
};

/** Returns which actions to offer to this user. The back end checks again whether the user may do them. */
export function allowedActions(
  { status, to_branch_id }: Pick<StockTransferRecord, 'status' | 'to_branch_id'>,
  { canManage, cashierBranchId }: Pick<TransferAccess, 'canManage' | 'cashierBranchId'>,
) {
  return {
    editOrSend: canManage && status === 'DRAFT',
    receive: status === 'IN_TRANSIT' && (canManage || cashierBranchId === Number(to_branch_id)),
    cancel: canManage && (status === 'DRAFT' || status === 'IN_TRANSIT'),
    seeAdjustments: canManage && (status === 'RECEIVED' || status === 'PARTIALLY_RECEIVED'),
  };
}

export const isShortAtSource = (status: TransferStatus, { available_at_source, qty_sent }: StockTransferLine): boolean =>
  status === 'DRAFT' && available_at_source != null && num(available_at_source) < num(qty_sent);
