export type Amount = number | string | null;
export type CommissionType = 'PERCENT' | 'FLAT';
export type SellerAction = 'approve' | 'reject' | 'suspend' | 'reactivate';

export type SellerRecord = {
  id: number;
  customer_id?: number | null;
  display_name?: string | null;
  email?: string | null;
  phone?: string | null;
  /** Older records have a digit here, so read the status with `normalizeSellerStatus`. */
  status?: string | number | null;
  status_reason?: string | null;
  notes?: string | null;
  commission_type?: string | null;
  /** A percentage, or rupiah per piece. */
  commission_value?: Amount;
  default_meeting_url?: string | null;
  verified_at?: string | null;
  provider_cancel_count?: Amount;
  provider_no_show_count?: Amount;
  customers?: { fullname?: string | null } | null;
  is_verified?: boolean | number | string;
  verification_stale?: boolean | number | string;
};

export type SellerBalance = {
  seller_id?: number | string | null;
  available?: Amount;
  /** Earned, but not available yet. */
  pending?: Amount;
  total?: Amount;
  withdrawn?: Amount;
  pending_withdrawals?: Amount;
};

export type SellerLedgerEntry = {
  id: number;
  type?: string | null;
  /** Positive for credits, negative for debits. */
  amount?: Amount;
  balance_after?: Amount;
  created_at?: string | null;
  sales_id?: number | null;
  notes?: string | null;
  is_pending?: boolean | number | string;
  available_at?: string | null;
};
