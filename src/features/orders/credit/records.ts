/** Amounts are whole rupiah, dates are "YYYY-MM-DD" and times are in UTC. */

export type CreditSettings = { default_credit_limit?: number; default_terms_days?: number; allow_cashier_payments?: boolean };

export type CreditAccount = {
  id: number;
  customer_id: number;
  customer_name?: string | null;
  credit_limit: number;
  terms_days: number;
  status: 'ACTIVE' | 'BLOCKED';
  blocked_reason?: string | null;
  notes?: string | null;
  balance: number;
  available_credit: number;
  overdue_days?: number | null;
};

/** A new account needs its customer. An update needs the status instead. */
export type CreditAccountPayload = Pick<CreditAccount, 'credit_limit' | 'terms_days' | 'notes'> &
  (Pick<CreditAccount, 'customer_id'> | Pick<CreditAccount, 'status' | 'blocked_reason'>);

type CreditStatus = 'OPEN' | 'PARTIAL' | 'OVERDUE' | 'PAID' | 'WRITTEN_OFF' | 'CREDITED';

/** An invoice of a sale on account. In a list of invoices, `payments`, `credit_notes` and `ledger` are missing. */
export type CreditReceivable = {
  id: number;
  invoice_no: string;
  customer_id: number;
  customer_name?: string | null;
  sales_id?: number | null;
  status: CreditStatus;
  issue_date: string;
  due_date: string;
  days_past_due: number;
  amount_total: number;
  amount_paid: number;
  amount_credited: number;
  amount_written_off: number;
  amount_due: number;
  write_off_reason?: string | null;
  payments?: { amount: number; method?: string | null; reference?: string | null; received_at?: string | null }[];
  /** `refund_due` is the money that the customer had already paid and must get back. */
  credit_notes?: { amount?: number; credit_note_amount?: number; refund_due?: number | null }[];
  ledger?: CreditLedgerEntry[];
};

/** A change of a customer's balance. A negative amount lowers the balance. */
export type CreditLedgerEntry = {
  id: number;
  created_at: string;
  entry_type: string;
  invoice_no?: string | null;
  note?: string | null;
  amount: number;
  balance_before: number;
  balance_after: number;
};

export type CreditStatement = {
  opening_balance: number;
  invoiced: number;
  paid: number;
  credit_notes: number;
  written_off: number;
  closing_balance: number;
  entries?: CreditLedgerEntry[];
};

export const PAYMENT_METHODS = ['CASH', 'TRANSFER', 'OTHER'] as const;

export type CreditPaymentRequest = {
  customer_id: number;
  amount: number;
  method: (typeof PAYMENT_METHODS)[number];
  reference?: string;
  /** Null lets the back end spread the payment over the invoices of the customer. */
  receivable_id: number | null;
  request_id: string;
};

export type CreditPaymentPreview = {
  allocations?: { receivable_id: number; invoice_no?: string | null; amount: number }[];
  balance_after: number;
};

/** The ages of a debt: not yet due, then by days past due. */
export const BUCKETS = ['current', 'd1_30', 'd31_60', 'd61_90', 'd90_plus'] as const;
export type Bucket = (typeof BUCKETS)[number];
type Aged = Record<Bucket | 'total', number>;

export type Debtor = Aged & { customer_id: number; customer_name?: string | null; count: number };

export type CreditAgingReport = { as_of: string; totals?: Aged & { overdue: number }; customers?: Debtor[] };

export type CreditSummary = {
  outstanding: number;
  overdue: number;
  overdue_pct?: number | null;
  period?: { dso?: number | null; collection_rate_pct?: number | null };
};
