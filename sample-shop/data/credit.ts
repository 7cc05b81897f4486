/** The amount, the age in days, and what happened three days after the invoice. `writtenOff` is the reason for a write-off. */
export type SampleInvoice = [amount: number, daysAgo: number, since?: { paid?: number; returned?: boolean; writtenOff?: string }];

/** The weekly orders of a regular customer, all of them paid. */
const PAID_WEEKS = Array.from({ length: 16 }, (_, week): SampleInvoice => {
  const amount = 350_000 + (week % 5) * 90_000;
  return [amount, 133 - week * 7, { paid: amount }];
});

type Account = {
  customer: string;
  credit_limit: number;
  terms_days: number;
  blocked_reason?: string;
  /** The oldest invoice comes first. */
  invoices: SampleInvoice[];
};

/** The customers who buy on account, by the user name of the shop. */
export const CREDIT_ACCOUNTS: Record<string, Account[]> = {
  melati: [
    { customer: 'Rina Wijaya', credit_limit: 500_000, terms_days: 14, invoices: [[125_000, 4]] },
    { customer: 'Tono Hartono', credit_limit: 750_000, terms_days: 7, invoices: [[310_000, 19]] },
    { customer: 'Maya Sari', credit_limit: 300_000, terms_days: 0, invoices: [[64_000, 40, { returned: true }]] },
    {
      customer: 'CV Mitra Sejahtera',
      credit_limit: 5_000_000,
      terms_days: 30,
      invoices: [...PAID_WEEKS, [1_100_000, 21, { paid: 250_000 }], [400_000, 6]],
    },
    {
      customer: 'Joko Susilo',
      credit_limit: 400_000,
      terms_days: 14,
      blocked_reason: 'Sering terlambat',
      invoices: [
        [180_000, 150, { paid: 100_000, writtenOff: 'Sisa tidak tertagih' }],
        [95_000, 9],
      ],
    },
    {
      customer: 'Ilham Maulana',
      credit_limit: 1_000_000,
      terms_days: 14,
      invoices: [
        [240_000, 118],
        [165_000, 52, { paid: 50_000 }],
      ],
    },
  ],
};

export const CREDIT_SETTINGS = {
  default_credit_limit: 500_000,
  default_terms_days: 14,
  allow_cashier_payments: true,
  grace_days: 3,
};
