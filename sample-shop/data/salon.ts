/** The settings of the sample salon. A service that is missing in `SERVICE_RULES` has no booking rules yet. */

const timed = (duration_minutes: number, staff_mode: string, more = {}) => ({
  mode: 'DURATION',
  duration_minutes,
  staff_mode,
  ...more,
});

/**
 * The keys are service names, and `SALON_BOOKINGS` uses the same spelling. The unit of
 * `deposit_value` depends on `deposit_type`: 30 is a percentage for 'Pewarnaan Rambut', but
 * 100_000 is an amount for 'Smoothing'. Services with mode `FIXED` carry no duration here.
 */
export const SERVICE_RULES: Record<string, object> = {
  'Potong Rambut Wanita': timed(60, 'CHOOSE_OR_ANY'),
  'Potong Rambut Pria': timed(30, 'AUTO'),
  'Pewarnaan Rambut': timed(120, 'CHOOSE', { buffer_minutes: 15, deposit_type: 'PERCENT', deposit_value: 30 }),
  Smoothing: timed(150, 'CHOOSE', { min_notice_minutes: 120, deposit_type: 'FIXED', deposit_value: 100_000 }),
  'Pijat Relaksasi 60 Menit': timed(60, 'CHOOSE_OR_ANY', { buffer_minutes: 15, deposit_type: 'FIXED', deposit_value: 50_000 }),
  'Lulur Bali 90 Menit': timed(90, 'AUTO', { buffer_minutes: 15, deposit_type: 'PERCENT', deposit_value: 25 }),
  'Manikur & Pedikur': timed(60, 'AUTO'),
  Creambath: { mode: 'FIXED' },
  'Cuci & Blow': { mode: 'FIXED' },
  'Facial Dasar': { mode: 'FIXED' },
  'Rias Pesta': { mode: 'FIXED' },
};

/**
 * Makes one entry for each weekday and stretch, and turns hours into minutes after midnight. Seven
 * weekdays with [9, 12] and [13, 18] give 14 entries, 540 to 720 and 780 to 1080 for each day,
 * which leaves a break from 12 to 13. A weekday that is left out gets no entry.
 */
const week = (weekdays: number[], ...stretches: [from: number, to: number][]) =>
  weekdays.flatMap((weekday) => stretches.map(([from, to]) => ({ weekday, start_minute: from * 60, end_minute: to * 60 })));

/** Staff with empty `hours` work during the opening hours of the shop. */
export const SALON_STAFF = [
  { name: 'Rina', color: '#C2185B', phone: '081223344501', does: /Potong|Pewarnaan|Smoothing/, hours: [] },
  { name: 'Sinta', color: '#1565C0', phone: '081223344502', does: /Wanita|Pewarnaan|Manikur/, hours: [], login: 'CASHIER' },
  { name: 'Maya', color: '#2E7D32', phone: null, does: /Pijat|Lulur/, hours: week([0, 1, 2, 3, 4, 5, 6], [9, 12], [13, 18]) },
  { name: 'Bayu', color: '#EF6C00', phone: '081223344504', does: /Pria|Pijat/, hours: week([0, 2, 3, 4, 5, 6], [11, 20]) },
  { name: 'Lestari', color: '#6A1B9A', phone: null, does: /Manikur/, hours: [], status: 0 },
];

/**
 * The reminder offsets are minutes: 1440 is one day and 120 is two hours. The `key` of each
 * attendee field is also the key in a booking's `attendee_data`, so rename both together. One
 * option contains a comma, so the options must stay a list and not become comma-separated text.
 */
export const SALON_SETTINGS = {
  customer_reschedule_enabled: 1,
  reschedule_max_count: 2,
  reminder_offsets_minutes: [1440, 120],
  attendee_mode: 'OPTIONAL',
  attendee_fields: [
    { key: 'jenis_rambut', label: 'Jenis rambut', type: 'select', required: false, options: ['Lurus', 'Ikal', 'Kering, rapuh'] },
    { key: 'alergi', label: 'Alergi atau keluhan', type: 'text', required: false },
  ],
};
