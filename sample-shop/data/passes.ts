/** The user name of the salon that sells passes. */
export const PASS_SHOP = 'anggrek';
export const PASS_CATEGORY = 'Paket Perawatan';
export const JOINING_FEE = { name: 'Biaya Pendaftaran', price: 50_000 };
export const FREEZE_FEE = { name: 'Biaya Cuti Paket', price: 25_000 };

/** The default pass columns of a plan. Each plan overrides some of them. */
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
  freezeFee?: true;
  /** The services that the pass pays for. If `covers` is missing, the pass pays for all services and for check-ins. */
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
      pass_freeze_min_days: 3,
      pass_freeze_max_days: 14,
      pass_auto_renew_allowed: 1,
    },
  },
  'Paket 10 Kunjungan': { price: 800_000, terms: { pass_kind: 'CREDITS', pass_credits: 10, pass_valid_days: 120 } },
  'Paket 5x Creambath': { price: 400_000, covers: ['Creambath'], terms: { pass_kind: 'CREDITS', pass_credits: 5 } },
  'Paket Keluarga 3 Bulan': {
    price: 1_500_000,
    freezeFee: true,
    terms: {
      pass_kind: 'HYBRID',
      pass_period_unit: 'MONTH',
      pass_period_count: 3,
      pass_credits: 18,
      pass_max_holders: 3,
      pass_freeze_max_days: 30,
    },
  },
} satisfies Record<string, Plan>;

/** The history of a pass. */
export type Story = {
  holder?: string;
  /** The reason, if the pass was a gift. */
  granted?: string;
  /** The number of check-ins, and the days since the last one. */
  visits?: [count: number, last: number];
  /** How many days ago the pass was used without a check-in. */
  usedAt?: number;
  /** How many days ago the freeze began (negative: in the future), how many days it lasts, and the reason. */
  frozen?: [since: number, days: number, reason: string];
  canceled?: string;
  autoRenew?: true;
  /** The renewal invoices, oldest first. */
  invoices?: ('CANCELED' | 'OPEN')[];
};

type Held = [customer: string, plan: keyof typeof PLANS, startedDaysAgo: number, story?: Story];

/** Passes in all states. There are enough passes for a second page. */
export const HELD_PASSES: Held[] = [
  ['Rina Wijaya', 'Member Bulanan', 75],
  ['Rina Wijaya', 'Paket 5x Creambath', 20, { usedAt: 18 }],
  ['Rina Wijaya', 'Member Bulanan', 12, { visits: [3, 4] }],
  ['Putri Lestari', 'Paket Keluarga 3 Bulan', 30, { visits: [7, 2] }],
  ['Tono Hartono', 'Member Bulanan', 50, { visits: [6, 24] }],
  ['Maya Sari', 'Paket 10 Kunjungan', 40, { visits: [3, 1] }],
  ['Andi Pratama', 'Member Bulanan', 8, { visits: [2, 4], frozen: [2, 10, 'Dinas ke luar kota'] }],
  ['Siti Rahmawati', 'Member Bulanan', -6, { holder: 'Ibu Aminah' }],
  ['Dian Permata', 'Paket 10 Kunjungan', 60, { visits: [10, 17] }],
  ['Fajar Nugroho', 'Member Bulanan', 32, { visits: [8, 5] }],
  ['Nur Aisyah', 'Member Bulanan', 26, { visits: [9, 1], autoRenew: true, invoices: ['CANCELED', 'OPEN'] }],
  ['Made Suartana', 'Member Bulanan', 24, { visits: [7, 2], autoRenew: true }],
  ['Yohana Simanjuntak', 'Paket Keluarga 3 Bulan', 55, { visits: [9, 1], frozen: [45, 7, 'Sakit'] }],
  ['Rizky Ramadhan', 'Member Bulanan', 20, { visits: [2, 15], canceled: 'Pindah kota' }],
  ['Ratna Dewi', 'Paket 10 Kunjungan', 21, { granted: 'Pemenang undian ulang tahun salon' }],
  ['Agung Setiawan', 'Paket 10 Kunjungan', 70, { visits: [4, 38] }],
  ['Mega Utami', 'Member Bulanan', 15, { visits: [5, 2], frozen: [-5, 7, 'Umrah'] }],
  ['Ilham Maulana', 'Member Bulanan', 10, { visits: [3, 3] }],
  ['Sri Wahyuni', 'Paket 10 Kunjungan', 130, { visits: [6, 22] }],
  ['Sri Wahyuni', 'Member Bulanan', 9, { visits: [3, 1] }],
  ['Kevin Tanuwijaya', 'Paket Keluarga 3 Bulan', 40, { visits: [11, 3] }],
  ['Kevin Tanuwijaya', 'Paket 5x Creambath', 5, { holder: 'Jessica' }],
];

/** The refused check-ins. The customer is null if the code of the check-in was invalid. */
export const DENIED: [customer: string | null, daysAgo: number, time: string, reason: string][] = [
  ['Tono Hartono', 9, '17:20', 'EXPIRED'],
  ['Dian Permata', 5, '10:40', 'NO_CREDITS'],
  [null, 3, '12:05', 'TOKEN_INVALID'],
  ['Andi Pratama', 1, '18:15', 'FROZEN'],
];

/** The other people who can use a customer's pass. */
export const ATTENDEES: Record<string, string[]> = { 'Putri Lestari': ['Nadia Lestari', 'Bima Lestari'] };

type Booked = [customer: string, service: string, inDays: number, start: string, end: string, plan?: keyof typeof PLANS];

export const BOOKED: Booked[] = [
  ['Rina Wijaya', 'Creambath', 0, '10:00', '11:00', 'Paket 5x Creambath'],
  ['Putri Lestari', 'Creambath', 0, '10:00', '11:00', 'Paket Keluarga 3 Bulan'],
  ['Wulan Anggraini', 'Facial Dasar', 0, '15:00', '16:00'],
  ['Lina Marlina', 'Rias Wisuda', 1, '07:00', '08:30'],
];
