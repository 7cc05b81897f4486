type Account = {
  customer: string;
  credit_limit: number;
  terms_days: number;
  blocked_reason?: string;
  /** What is still owed from before: how much, and since how many days. */
  invoices: [amount: number, daysAgo: number][];
};

/** Who buys on account, by the shop's user name. */
export const CREDIT_ACCOUNTS: Record<string, Account[]> = {
  melati: [
    { customer: 'Rina Wijaya', credit_limit: 500_000, terms_days: 14, invoices: [[125_000, 4]] },
    { customer: 'Tono Hartono', credit_limit: 750_000, terms_days: 7, invoices: [[310_000, 19]] },
    { customer: 'Maya Sari', credit_limit: 300_000, terms_days: 0, invoices: [] },
    {
      customer: 'CV Mitra Sejahtera',
      credit_limit: 5_000_000,
      terms_days: 30,
      invoices: [
        [850_000, 21],
        [400_000, 6],
      ],
    },
    {
      customer: 'Joko Susilo',
      credit_limit: 400_000,
      terms_days: 14,
      blocked_reason: 'Sering terlambat',
      invoices: [[95_000, 9]],
    },
  ],
};

export const CREDIT_SETTINGS = {
  default_credit_limit: 500_000,
  default_terms_days: 14,
  allow_cashier_payments: true,
  grace_days: 3,
};
