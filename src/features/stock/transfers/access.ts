import type { UserRecord } from '@/core/session/authCalls';
import { useAuthStore } from '@/core/session/authStore';
import { useIsCashier, useIsOwner } from '@/core/shop/roles';
import { useStockTracked } from '@/core/shop/stockTracking';
import { isActiveBranch, useBranchesQuery } from '@/features/operations/branches/api';
import { useStockTransfersQuery } from './api';
import type { StockTransferRecord, TransferBranch } from './records';

type Transfer = Pick<StockTransferRecord, 'from_branch_id' | 'to_branch_id' | 'from_branch' | 'to_branch'>;
export type BranchOption = { value: number; label: string };

export type TransferAccess = {
  /** Whether the user sees stock transfers at all. */
  visible: boolean;
  loading: boolean;
  /** The error, if the requests that decide about access have failed. */
  error: Error | null;
  retry: () => void;
  isOwner: boolean;
  isCashier: boolean;
  /** Whether the user may create, edit, send and cancel transfers. */
  canManage: boolean;
  /** The branch where this cashier receives transfers. */
  cashierBranchId: number | null;
  branchOptions: BranchOption[];
};

/** Collects the branches from the transfers, because `useTransferAccess` loads the full list only for an owner. */
export function branchesOfStaff(user: UserRecord | null, transfers: Transfer[]): BranchOption[] {
  const labels = new Map<number, string>();
  const add = (id: number, branch: TransferBranch | undefined) =>
    labels.set(id, branch?.branch_name || labels.get(id) || `#${id}`);

  if (user?.branch_id) add(Number(user.branch_id), user.branch);
  for (const transfer of transfers) {
    add(transfer.from_branch_id, transfer.from_branch);
    add(transfer.to_branch_id, transfer.to_branch);
  }
  return [...labels].map(([value, label]) => ({ value, label })).sort((a, b) => a.label.localeCompare(b.label));
}

export function useTransferAccess(): TransferAccess {
  const user = useAuthStore((state) => state.user);
  const isOwner = useIsOwner();
  const isCashier = useIsCashier();
  const stockTracked = useStockTracked();
  const cashierBranchId = (isCashier && Number(user?.branch_id)) || null;

  const loadsTransfers = stockTracked && user !== null && !isOwner && (!isCashier || cashierBranchId !== null);
  const branches = useBranchesQuery({ enabled: stockTracked && isOwner });
  const transfers = useStockTransfersQuery({}, 1, 100, loadsTransfers);

  const branchOptions = isOwner
    ? (branches.data ?? []).filter(isActiveBranch).map(({ id, branch_name }) => ({ value: id, label: branch_name || `#${id}` }))
    : branchesOfStaff(user, transfers.data?.rows ?? []);
  const transferCount = Number(transfers.data?.meta.item_total ?? transfers.data?.rows.length ?? 0);
  const query = isOwner ? branches : transfers;

  return {
    visible: stockTracked && (isOwner ? branchOptions.length > 1 : transferCount > 0),
    loading: query.isLoading,
    error: query.data ? null : query.error,
    retry: query.refetch,
    isOwner,
    isCashier,
    canManage: !isCashier,
    cashierBranchId,
    branchOptions,
  };
}
