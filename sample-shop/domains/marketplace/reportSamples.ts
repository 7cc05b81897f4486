/*
 * Creates reports about sellers from a table, and then two reports about bookings of a salon. For
 * the salon it first adds a seller, assigns the lines of the massages to that seller and books the
 * income. The reports come last, because `addReport` copies the seller from the line of the
 * booking at the moment of saving.
 */
import { hoursAgo } from '../../data/times';
import type { Domain } from '../../shop';
import type { Row, Store } from '../../store';
import { lineOf, saleOf } from '../bookings/standing';
import { addSeller, bookSale } from './sellerBook';
import { addReport } from './shopReports';

/**
 * Overrides the open state that `addReport` gives to a new report. The status and the time of
 * closing have to be set together.
 */
const closed = (status: string, hours: number, resolution_note: string) => ({
  status,
  resolved_at: hoursAgo(hours),
  resolution_note,
});

/**
 * The number is the age of the report in hours. The last object is spread after the other fields,
 * so it can replace them: `customer_id: null` makes a report without a known customer.
 */
const ABOUT_SELLERS: [seller: string, hours: number, category: string, message: string, more?: object][] = [
  [
    'Madu Hutan Lestari',
    400,
    'OTHER',
    'Botol madunya bocor, isinya tinggal separuh.',
    closed('RESOLVED', 380, 'Dana sudah dikembalikan.'),
  ],
  [
    'Camilan Mang Ujang',
    200,
    'OTHER',
    'Keripiknya kurang pedas.',
    { ...closed('DISMISSED', 190, 'Soal selera.'), customer_id: null },
  ],
  ['Madu Hutan Lestari', 90, 'FRAUD', 'Ditulis madu murni, tapi rasanya seperti sirup gula.', { status: 'REVIEWING' }],
  ['Camilan Mang Ujang', 26, 'CONDUCT', 'Saya tanya kapan dikirim, malah dijawab dengan kasar.'],
  [
    'Dapur Bu Sari',
    2,
    'SAFETY',
    'Ada jamur di dasar toples, padahal kedaluwarsanya masih dua bulan lagi. Anak saya sempat makan.',
  ],
];

function addSalonReports(store: Store, shopRow: Row) {
  // Gives `undefined` if the row does not exist, so the comparisons below simply do not match.
  const name = (table: string, id: number, column: string) => store.find(table, id)?.[column];
  const bookings = store.where('booking_details', 'shop_id', shopRow.id);
  const massages = bookings.filter((row) => name('products', row.product_id, 'product_name') === 'Pijat Relaksasi 60 Menit');
  // This seller cannot be suspended, because the salon is not a marketplace.
  const partner = addSeller(store, shopRow, {
    display_name: 'Maya Pijat Sehat',
    email: 'maya@pijatsehat.test',
    phone: '081227730914',
  });
  for (const booking of massages) {
    // The line needs its seller before the sale is booked, because `bookSale` finds the sellers
    // through the lines.
    store.change(lineOf(store, booking), { seller_id: partner.id });
    // The date of the sale is passed on so that the ledger entries, and any holding period, start
    // from the sale and not from now.
    bookSale(store, saleOf(store, booking), saleOf(store, booking).created_at);
  }

  // Takes the first booking of that customer. The sample data must contain one, or `addReport`
  // fails when it reads the shop of the booking.
  const about = (customer: string) => ({
    booking: bookings.find((row) => name('customers', row.customer_id, 'fullname') === customer)!,
  });
  const rushed = 'Potongannya terburu-buru dan tidak rata.';
  addReport(store, about('Dian Permata'), { category: 'CONDUCT', message: rushed, status: 'REVIEWING', created_at: hoursAgo(8) });
  const waited = 'Saya menunggu satu jam, terapisnya tidak datang dan tidak bisa dihubungi.';
  addReport(store, about('Ilham Maulana'), { category: 'NO_SHOW', message: waited, created_at: hoursAgo(6) });
}

/** Adds reports in all states about sellers of Toko Melati, and two reports about bookings of the salon. */
export const reportSamples: Domain = ({ store }) => {
  for (const [i, [name, hours, category, message, more]] of ABOUT_SELLERS.entries()) {
    const [seller] = store.where('sellers', 'display_name', name);
    // Report number `i` comes from customer number `i` of the shop, so the shop needs at least
    // five customers. The customer is looked up even where `more` then replaces it with `null`.
    const customer_id = store.where('customers', 'shop_id', seller.shop_id)[i].id;
    addReport(store, { seller }, { category, message, customer_id, created_at: hoursAgo(hours), ...more });
  }
  addSalonReports(store, store.where('shops', 'shop_username', 'anggrek')[0]);
};
