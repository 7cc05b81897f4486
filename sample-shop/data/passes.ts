/** The salon that sells passes. */
export const PASS_SHOP = 'anggrek';
export const PASS_CATEGORY = 'Paket Perawatan';
export const JOINING_FEE = { name: 'Biaya Pendaftaran', price: 50_000 };

/** What a product holds that is no plan. A plan overrides some. */
export const NO_TERMS = {
  pass_period_unit: null,
  pass_period_count: null,
  pass_credits: null,
  pass_valid_days: null,
  pass_cap_per_day: null,
  pass_cap_per_week: null,
  pass_max_holders: 1,
  pass_start_mode: 'PURCHASE',
  pass_joining_fee_product_id: null,
  pass_grace_days: 0,
};

type Plan = {
  price: number;
  terms: Record<string, unknown>;
  joiningFee?: true;
  /** The only services that it pays for; without them it pays for all, and opens the door. */
  covers?: string[];
};

export const PLANS = {
  'Member Bulanan': {
    price: 450_000,
    joiningFee: true,
    terms: {
      pass_kind: 'TIME',
      pass_period_unit: 'MONTH',
      pass_period_count: 1,
      pass_cap_per_day: 2,
      pass_cap_per_week: 4,
      pass_start_mode: 'CHOOSE',
      pass_grace_days: 5,
    },
  },
  'Paket 10 Kunjungan': { price: 800_000, terms: { pass_kind: 'CREDITS', pass_credits: 10, pass_valid_days: 120 } },
  'Paket 5x Creambath': { price: 400_000, covers: ['Creambath'], terms: { pass_kind: 'CREDITS', pass_credits: 5 } },
  'Paket Keluarga 3 Bulan': {
    price: 1_500_000,
    terms: { pass_kind: 'HYBRID', pass_period_unit: 'MONTH', pass_period_count: 3, pass_credits: 18, pass_max_holders: 3 },
  },
} satisfies Record<string, Plan>;

type Held = [customer: string, plan: keyof typeof PLANS, startedDaysAgo: number, now?: Record<string, unknown>];

/** One pass in every state. */
export const HELD_PASSES: Held[] = [
  ['Rina Wijaya', 'Member Bulanan', 75],
  ['Rina Wijaya', 'Paket 5x Creambath', 20, { credits_left: 4 }],
  ['Rina Wijaya', 'Member Bulanan', 12],
  ['Putri Lestari', 'Paket Keluarga 3 Bulan', 30, { credits_left: 11 }],
  ['Tono Hartono', 'Member Bulanan', 50],
  ['Maya Sari', 'Paket 10 Kunjungan', 40, { credits_left: 7 }],
  ['Andi Pratama', 'Member Bulanan', 8, { status: 'FROZEN' }],
  ['Siti Rahmawati', 'Member Bulanan', -6, { holder_label: 'Ibu Aminah' }],
  ['Dian Permata', 'Paket 10 Kunjungan', 60, { credits_left: 0 }],
  ['Fajar Nugroho', 'Member Bulanan', 32],
];

/** Who may come in on a customer's pass. */
export const ATTENDEES: Record<string, string[]> = { 'Putri Lestari': ['Nadia Lestari', 'Bima Lestari'] };

type Booked = [customer: string, service: string, inDays: number, start: string, end: string, plan?: keyof typeof PLANS];

export const BOOKED: Booked[] = [
  ['Rina Wijaya', 'Creambath', 0, '10:00', '11:00', 'Paket 5x Creambath'],
  ['Putri Lestari', 'Creambath', 0, '10:00', '11:00', 'Paket Keluarga 3 Bulan'],
  ['Wulan Anggraini', 'Facial Dasar', 0, '15:00', '16:00'],
  ['Lina Marlina', 'Rias Wisuda', 1, '07:00', '08:30'],
];
