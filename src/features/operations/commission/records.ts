/** In all types of this file, amounts are whole rupiah, and days such as `period_from` are YYYY-MM-DD in the shop's time zone. */

export type CommissionRule = { type: 'PERCENT' | 'FLAT'; value: number };
/** The rule for a product category. `value` is always a percentage. */
export type CommissionCategoryRule = { category_id: number; value: number; category_name?: string | null };
export type CommissionRuleSet = { default?: CommissionRule | null; categories?: CommissionCategoryRule[] | null };

export type StaffRef = { staff_id: number; staff_name?: string | null };

/** The commission rules of a staff member. If `rules` is missing, the rules of the shop apply. */
export type StaffRules = { id: number; rules?: CommissionRuleSet };

export type CommissionSettings = CommissionRuleSet & { enabled: boolean; staff_overrides: (CommissionRuleSet & StaffRef)[] };

export type CommissionGroup = 'day' | 'week' | 'month';
export type CommissionTotals = Record<'earned' | 'reversed' | 'net' | 'paid' | 'balance_owed', number>;
export type CommissionStaffSummary = StaffRef & CommissionTotals & { sales_count: number };
export type CommissionPeriodSummary = Omit<CommissionStaffSummary, 'balance_owed'> & {
  /** The first day of the period. */
  bucket: string;
  group: CommissionGroup;
};
export type CommissionSummary = { totals: CommissionTotals; staff: CommissionStaffSummary[]; periods: CommissionPeriodSummary[] };

export type CommissionLedgerEntry = {
  id: number;
  occurred_at: string;
  staff_name?: string | null;
  /** The type of the entry: "ACCRUAL" (earned), "REVERSAL" or "PAYOUT". */
  type: string;
  sales_no?: string | null;
  /** The amount that the commission was calculated from. */
  basis_amount?: number | null;
  /** Negative for reversals and payouts. */
  amount: number;
  note?: string | null;
};

export type CommissionPayout = StaffRef & {
  id: number;
  period_from: string;
  period_to: string;
  amount: number;
  paid_by_name?: string | null;
  paid_at: string;
  note?: string | null;
};

export const nameOf = ({ staff_id, staff_name }: StaffRef): string => staff_name || `#${staff_id}`;

export const hasOwnRules = (rules?: CommissionRuleSet): boolean => !!rules?.default || !!rules?.categories?.length;
