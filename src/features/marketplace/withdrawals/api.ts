/*
 * Reads and writes the withdrawals of the shop and of its sellers. Both kinds share one request
 * builder and one rejection hook, and differ in path, HTTP method and the caches they refresh.
 * Each query has a fixed key, and each write names the keys that become stale after it. A
 * rejection additionally rereads its list, to compare the current status with the one in the
 * dialog.
 */
import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { num } from '@/lib/numbers/number';
import { useStaleRecordCheck } from '@/ui/hooks/useStaleRecordCheck';
import { SELLERS } from '../sellers/api';
import type { SellerWithdrawal, ShopWithdrawal, WithdrawalBalance, WithdrawalId, WithdrawalsOverview } from './records';
import { statusOf } from './rules';

/**
 * Covers the shop's list and its balance, because `fetchWithdrawals` returns both. Invalidating
 * this key therefore refreshes the two together.
 */
const WITHDRAWALS = ['withdrawals'] as const;
const PAYOUTS = ['seller-withdrawals'] as const;
/** A payout changes the balance of the shop and of the seller. */
const PAYOUTS_AND_BALANCES = [PAYOUTS, WITHDRAWALS, SELLERS];
/**
 * Shared by both lists and asks for the newest requests first. `inStage` keeps that order when it
 * filters.
 */
const LIST_QUERY = 'limit=0&orderByDesc=created_at';

/**
 * Loads both parts in parallel. If one fails, the whole call fails, so a list is not shown beside
 * a balance that could not be loaded.
 */
export async function fetchWithdrawals(): Promise<WithdrawalsOverview> {
  const [list, response] = await Promise.all([
    apiRequest(`withdrawals?${LIST_QUERY}`),
    apiRequest('withdrawals/current-balance'),
  ]);
  const balances = dataOf<WithdrawalBalance | null>(response, 'Unable to load withdrawal balance');
  // `??` keeps a real 0: an `owner_available` of 0 beside a `current_balance` of 900 gives 0. With
  // null and "750.00" the result is 750, and without any balance record it is 0.
  const balance = num(balances?.owner_available ?? balances?.current_balance);
  const withdrawals = listOf<ShopWithdrawal>(list, 'Unable to load withdrawals');
  return { withdrawals, currentBalance: balance, ownerAvailable: balance };
}

/**
 * Asks for the `sellers` relation because the rows take the display name from it. Without it, a
 * row falls back to the seller number.
 */
const fetchSellerWithdrawals = async () =>
  listOf<SellerWithdrawal>(
    await apiRequest(`seller-withdrawals?${LIST_QUERY}&$relations=[sellers]`),
    'Unable to load seller withdrawals',
  );

export const useWithdrawalsQuery = () => useQuery({ queryKey: WITHDRAWALS, queryFn: fetchWithdrawals });
export const useSellerWithdrawalsQuery = () => useQuery({ queryKey: PAYOUTS, queryFn: fetchSellerWithdrawals });

/**
 * Returns a function whose promise settles after all three invalidations. Keys match by their
 * first element, so `withdrawals` does not cover `seller-withdrawals` and both must be listed.
 */
export function useRefreshPayouts() {
  const cache = useQueryClient();
  return () => Promise.all(PAYOUTS_AND_BALANCES.map((queryKey) => cache.invalidateQueries({ queryKey })));
}

type Rejection = { id: WithdrawalId; rejected_reason: string };

/**
 * Builds the three status changes for one resource. For example, approving id 7 of the shop sends
 * POST to `withdrawals/7/approve`.
 */
function withdrawalRequests(resource: string, method: string, noun: string) {
  // `dataOf` also turns an answer with `status: false` into an error, even if its HTTP code is
  // 200.
  const sendRequest = async (id: WithdrawalId, name: string, body: object, failure: string) =>
    dataOf(await apiRequest(`${resource}/${id}/${name}`, { method, body }), failure);
  return {
    approve: (id: WithdrawalId) => sendRequest(id, 'approve', {}, `Unable to approve ${noun}`),
    pay: (id: WithdrawalId, body = {}) => sendRequest(id, 'pay', body, `Unable to mark ${noun} as paid`),
    reject: ({ id, rejected_reason }: Rejection) => sendRequest(id, 'reject', { rejected_reason }, `Unable to reject ${noun}`),
  };
}

const shopRequests = withdrawalRequests('withdrawals', 'POST', 'withdrawal');
const sellerRequests = withdrawalRequests('seller-withdrawals', 'PUT', 'seller withdrawal');

/**
 * Trims the reference, so " TRF-1 " becomes "TRF-1". A blank one becomes undefined rather than an
 * empty text.
 */
const paySeller = ({ id, payout_ref }: { id: WithdrawalId; payout_ref?: string }) =>
  sellerRequests.pay(id, { payout_ref: payout_ref?.trim() || undefined });

/**
 * The first key in `stale` must be that of the list that `read` loads, because the check is given
 * just that one. The write itself refreshes all the keys.
 */
function useRejection(
  reject: typeof shopRequests.reject,
  read: () => Promise<ShopWithdrawal[]>,
  stale: QueryKey[],
  dialog: { open: boolean; row: ShopWithdrawal },
) {
  // If another device has approved the withdrawal, the money may already be transferred.
  const { check } = useStaleRecordCheck({
    open: dialog.open,
    live: statusOf(dialog.row),
    // Gives undefined if the request is no longer in the list, which then differs from the status
    // shown. Both sides pass through `statusOf`, so a change from "PENDING" to "REQUESTED" does
    // not count as a difference.
    read: async () => (await read()).filter(({ id }) => id === dialog.row.id).map(statusOf)[0],
    compare: (now, shown) => now === shown,
    stale: [stale[0]],
  });
  return { reject: useWrite(reject, stale), check };
}

/**
 * One key is enough for the shop's own requests, since its query includes the balance.
 */
export const useApproveWithdrawalMutation = () => useWrite(shopRequests.approve, [WITHDRAWALS]);
export const usePayWithdrawalMutation = () => useWrite(shopRequests.pay, [WITHDRAWALS]);
export const useRejectWithdrawalMutation = (dialog: { open: boolean; row: ShopWithdrawal }) =>
  useRejection(shopRequests.reject, async () => (await fetchWithdrawals()).withdrawals, [WITHDRAWALS], dialog);
export const useApproveSellerWithdrawalMutation = () => useWrite(sellerRequests.approve, PAYOUTS_AND_BALANCES);
export const usePaySellerWithdrawalMutation = () => useWrite(paySeller, PAYOUTS_AND_BALANCES);
/**
 * Accepts the wider `ShopWithdrawal` because the check uses nothing but the id and the status.
 */
export const useRejectSellerWithdrawalMutation = (dialog: { open: boolean; row: ShopWithdrawal }) =>
  useRejection(sellerRequests.reject, fetchSellerWithdrawals, PAYOUTS_AND_BALANCES, dialog);
