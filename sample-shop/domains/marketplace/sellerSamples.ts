/*
 * Builds sellers in different states for one sample shop, then gives them documents and offered
 * products, and finally books the income from the sales that already exist. The sellers must come
 * first, because the other rows refer to them. The income must come after them, because `bookSale`
 * uses the commission that a seller has at that moment.
 */
import { addDays, shopToday } from '@/lib/time/dates';
import { hoursAgo } from '../../data/times';
import type { Domain } from '../../shop';
import type { Row } from '../../store';
import { offerProduct } from './moderation';
import { addSeller, bookSale, NEW_SELLER } from './sellerBook';
import { uploadDocument } from './verification';

/** Adds sellers of each status to Toko Melati, with documents, offered products and income. */
export const sellerSamples: Domain = ({ store }) => {
  const shopRow = store.rows('shops').find(({ shop_username }) => shop_username === 'melati')!;
  // A day relative to today in the shop's time zone, with negative numbers for the past, so the
  // samples keep their meaning whenever they are created.
  const day = (ahead: number) => addDays(shopToday(shopRow.timezone), ahead);

  /** Adds a seller. If the seller already exists because of a product in the catalogue, updates the seller instead. */
  function seller(display_name: string, email: string, phone: string, more: object): Row {
    const known = store.where('sellers', 'shop_id', shopRow.id).find((row) => row.display_name === display_name);
    // The defaults are also written over a known seller, so each column that `more` does not
    // mention is reset.
    const fields = { ...NEW_SELLER, display_name, email, phone, ...more };
    return known ? store.change(known, fields) : addSeller(store, shopRow, fields);
  }
  const ujang = seller('Camilan Mang Ujang', 'ujang@camilan.test', '081322110045', {
    customer_id: store.where('customers', 'shop_id', shopRow.id)[3].id,
    verified_at: hoursAgo(24 * 80),
    notes: 'Kirim barang tiap Senin pagi.',
  });
  // Pays 2,500 for each item in place of a percentage.
  const sari = seller('Dapur Bu Sari', 'sari@dapur.test', '085711223390', {
    commission_type: 'FLAT',
    commission_value: 2500,
    verified_at: hoursAgo(24 * 300),
  });
  const yanti = seller('Sambal Mbak Yanti', 'yanti@sambal.test', '081908070611', { status: 'PENDING' });
  // This reason is a code, unlike the sentences of the other sellers. The approval route compares
  // with it and refuses the seller.
  seller('Kopi Lereng Gede', 'halo@lerenggede.test', '', { status: 'PENDING', status_reason: 'EMAIL_UNVERIFIED' });
  const madu = seller('Madu Hutan Lestari', 'madu@lestari.test', '082144556078', {
    status: 'SUSPENDED',
    status_reason: 'Tiga keluhan kemasan bocor dalam sebulan.',
    commission_type: 'PERCENT',
    commission_value: 12.5,
  });
  seller('Grosir Pulsa Kilat', '', '089600112233', {
    status: 'REJECTED',
    status_reason: 'Barangnya tidak cocok untuk toko ini.',
  });

  // The number is the age of the upload in hours. Ujang's `pirt` runs for 365 days, from 345 days
  // ago until 20 days ahead. Sari's also runs for 365 days but ended six days ago, although its
  // stored status is `APPROVED`.
  const documents: [Row, string, number, object?][] = [
    [ujang, 'ktp', 2000, { status: 'APPROVED' }],
    [ujang, 'pirt', 2000, { status: 'APPROVED', issued_at: day(-345), expires_at: day(20) }],
    [ujang, 'halal', 30, { issued_at: day(-12) }],
    [sari, 'ktp', 7300, { status: 'APPROVED' }],
    [sari, 'pirt', 7300, { status: 'APPROVED', issued_at: day(-371), expires_at: day(-6) }],
    [yanti, 'ktp', 20],
    [yanti, 'pirt', 5, { issued_at: day(-40), revision: 2 }],
    [madu, 'ktp', 400, { status: 'REJECTED', review_note: 'Fotonya buram, nomor tidak terbaca.' }],
  ];
  // `more` is spread last, so its status, dates and revision win over the values before it.
  for (const [sender, key, hours, more] of documents)
    uploadDocument(store, sender, key, { created_at: hoursAgo(hours), updated_at: hoursAgo(hours), ...more });

  // Borrows the category from a product that Ujang already has in the catalogue. The seller needs
  // at least one, or this line fails.
  const { product_category_id } = store.where('products', 'seller_id', ujang.id)[0];
  const offers: [Row, string, number][] = [
    [ujang, 'Basreng Pedas Daun Jeruk 100 g', 13_000],
    [sari, 'Kastengel Keju Toples 400 g', 68_000],
    [yanti, 'Sambal Cumi Asin 150 g', 32_000],
  ];
  for (const [sender, product_name, price] of offers)
    offerProduct(store, sender, { product_name, price, stock: 20, product_category_id });

  // Sorts a copy, because `sort` changes its array. The oldest sale has to be booked first,
  // because each entry stores the balance after it.
  const sales = [...store.where('sales', 'shop_id', shopRow.id)].sort(
    (a, b) => Date.parse(a.created_at) - Date.parse(b.created_at),
  );
  // With the date of the sale, the holding period of an old sale is already over. The default
  // would start it now.
  for (const sale of sales) bookSale(store, sale, sale.created_at);
};
