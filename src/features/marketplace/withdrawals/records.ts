import type { Amount } from '../sellers/records';

export type WithdrawalId = number | string;

/** The shop's request for its own money. */
export type ShopWithdrawal = {
  id: WithdrawalId;
  amount?: Amount;
  /** In upper or lower case. "pending" means the same as "requested". */
  status?: string | null;
  bank_name?: string | null;
  bank_account_name?: string | null;
  bank_account_number?: string | null;
  requested_at?: string | null;
  created_at?: string | null;
};

export type WithdrawalBalance = { owner_available?: Amount; current_balance?: Amount };

/** `currentBalance` and `ownerAvailable` are the same amount. */
export type WithdrawalsOverview = { withdrawals: ShopWithdrawal[]; currentBalance: number; ownerAvailable: number };

/** A seller's request for a payout. */
export type SellerWithdrawal = ShopWithdrawal & {
  seller_id?: number | string | null;
  sellers?: { display_name?: string | null } | null;
  bank_verified?: boolean | null;
  /** The amount that the seller can withdraw. If this is not a number, the amount is unknown. */
  available?: Amount;
  payout_channel?: string | null;
  payout_ref?: string | null;
  rejected_reason?: string | null;
  failure_reason?: string | null;
};
