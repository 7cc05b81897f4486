/*
 * Lists the sample bookings of the salon as short tuples, with days counted from today so that the
 * calendar is never out of date. Extra columns come from a few shared objects, which several rows
 * can reuse. Services and staff are referred to by name, so the spelling must match the salon's
 * settings.
 */
import { hoursAgo } from './times';

type More = { order?: string; notes?: string | null; [column: string]: unknown };
/**
 * `inDays` is -1 for yesterday, 0 for today and 1 for tomorrow.
 */
type SalonBooking = [inDays: number, start: string, service: string, staff: string, customer: string, more?: More];

/**
 * `order` and `status` are separate: the first belongs to the order, the second to the booking.
 * The time is computed once, when this module loads.
 */
const done = { order: 'DELIVERED', status: 'COMPLETED', completed_at: hoursAgo(24), completed_by_type: 'MERCHANT' };
const unpaid = { order: 'PAYMENT-WAITING' };
/**
 * The keys match `attendee_fields` in `SALON_SETTINGS`, and 'Ikal' is one of the options there.
 */
const child = { attendee_name: 'Alya', attendee_data: { jenis_rambut: 'Ikal', alergi: 'Kulit kepala sensitif' } };
const atHome = {
  service_mode: 'AT_CUSTOMER',
  service_address: {
    recipient_name: 'Bu Sri',
    phone: '0813-1120-0123',
    address: 'Jl. Kutilang No. 8, Caturtunggal',
    notes: 'Pagar hijau, bel di kiri',
    latitude: '-7.7713',
    longitude: '110.3875',
  },
};

/** Some of yesterday's bookings are still open, so that there is a booking to complete at any hour. */
export const SALON_BOOKINGS: SalonBooking[] = [
  [-1, '10:00', 'Potong Rambut Wanita', 'Rina', 'Dian Permata', done],
  [-1, '13:00', 'Pewarnaan Rambut', 'Sinta', 'Mega Utami'],
  [-1, '14:00', 'Pijat Relaksasi 60 Menit', 'Maya', 'Ilham Maulana'],
  [-1, '16:00', 'Manikur & Pedikur', 'Sinta', 'Nur Aisyah'],
  [0, '09:00', 'Potong Rambut Wanita', 'Rina', 'Siti Rahmawati', child],
  [0, '10:00', 'Manikur & Pedikur', 'Sinta', 'Yohana Simanjuntak', unpaid],
  [0, '10:00', 'Pijat Relaksasi 60 Menit', 'Maya', 'Agung Setiawan'],
  [0, '11:00', 'Smoothing', 'Rina', 'Dian Permata', { notes: 'Rambut sepunggung, pernah diwarnai.' }],
  [0, '13:30', 'Pewarnaan Rambut', 'Sinta', 'Nur Aisyah'],
  [0, '14:00', 'Lulur Bali 90 Menit', 'Maya', 'Sri Wahyuni', atHome],
  [0, '15:00', 'Potong Rambut Pria', 'Rina', 'Kevin Tanuwijaya'],
  [1, '14:00', 'Pewarnaan Rambut', 'Rina', 'Yohana Simanjuntak'],
  [1, '15:00', 'Lulur Bali 90 Menit', 'Maya', 'Mega Utami', unpaid],
];
