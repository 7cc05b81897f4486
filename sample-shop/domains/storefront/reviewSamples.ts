/*
 * Writes the sample reviews of a shop, with their photos and reports. A short handwritten list
 * covers the special cases, such as waiting, reported, hidden and rejected reviews, and a
 * generated list adds plain published ones behind it. writeReviews joins both lists and derives
 * product and times from the position, so moving an entry changes these too.
 */
import { samplePicture } from '../../data/pictures';
import { hoursAgo } from '../../data/times';
import type { Shop } from '../../shop';
import type { Row } from '../../store';
import { keepFile } from '../catalogue/media';

export const REVIEWS = 'product-reviews';
export const REPORTS = 'review-reports';

/**
 * Named fields are translated by writeReviews. Other fields, such as status, go into the stored
 * row under their own names.
 */
type Sample = { by: string; stars: number; text: string; title?: string; photos?: number; reports?: string[] } & Partial<Row>;

const THANKS = 'Terima kasih, Kak! Ditunggu pesanan berikutnya.';
const SORRY = 'Maaf sudah menunggu lama, Kak. Akan kami perbaiki.';

/** The newest review comes first. */
const LATEST: Sample[] = [
  {
    by: 'Rina',
    stars: 5,
    title: 'Puas banget',
    text: 'Sesuai foto dan penjualnya ramah. Pasti pesan lagi.',
    status: 'PENDING',
    photos: 5,
  },
  { by: 'Bambang', stars: 2, text: 'Menunggunya lama dan chat baru dibalas besoknya.', status: 'PENDING' },
  { by: 'Putri', stars: 4, text: 'Bagus untuk harga segini.', status: 'PENDING', photos: 1 },
  { by: 'Joni', stars: 1, text: 'Di toko sebelah lebih murah, cek profil saya!', reports: ['SPAM', 'FAKE'] },
  {
    by: 'Wulan',
    stars: 5,
    title: 'Langganan',
    text: 'Sudah ketiga kalinya, selalu memuaskan.',
    photos: 2,
    reply: THANKS,
    is_featured: 1,
  },
  { by: 'Hendra', stars: 3, text: 'Lumayan, tapi agak lama.', reply: SORRY },
  { by: 'Yanto', stars: 1, text: 'Hubungi saya di nomor ini saja.', status: 'HIDDEN', moderation_reason: 'Memuat data pribadi' },
  { by: '', stars: 5, text: 'Pinjaman cepat cair tanpa jaminan', status: 'REJECTED', moderation_reason: 'Spam atau iklan' },
];
const NAMES = ['Lina', 'Dedi', 'Fitri', 'Eko', 'Nur', 'Bayu', 'Citra'];
const PRAISE = ['Cepat dan rapi.', 'Harga pas, kualitas oke.', '', 'Pelayanannya ramah sekali.', 'Mantap, terima kasih!'];
/**
 * Names repeat after 7 and texts after 5, so no pair of name and text occurs twice among the 18.
 * Every third review, from the first on, has 4 stars and the others 5; every second one has a
 * reply.
 */
const OLDER = Array.from(
  { length: 18 },
  (_, i): Sample => ({
    by: NAMES[i % NAMES.length],
    stars: i % 3 ? 5 : 4,
    text: PRAISE[i % PRAISE.length],
    reply: i % 2 ? THANKS : undefined,
  }),
);

export function writeReviews(shop: Shop, shopRow: Row) {
  const { store } = shop;
  // The reviews are dealt out in turn over at most five products, so with five the sixth review is
  // again about the first product.
  const products = store.where('products', 'shop_id', shopRow.id).slice(0, 5);
  // Used as the mapping function of Array.from, so only the index counts. Each call stores a new
  // file for the shop and puts its key in url.
  const photo = (_: unknown, i: number) => {
    const content = new TextEncoder().encode(samplePicture(`Foto ${i + 1}`, i));
    return {
      id: i + 1,
      url: keepFile(shop, shopRow.id, { prefix: 'reviews', name: 'foto.svg', type: 'image/svg+xml', content }).key,
    };
  };
  // Without products the remainder below would be NaN and the lookup of a product would fail.
  if (products.length === 0) return;

  // reply is taken out here so that it isn't stored as a field of its own. What remains in state
  // is spread last into the row, where it overrides defaults such as the status PUBLISHED.
  for (const [i, { by, stars, text, title, photos = 0, reports = [], reply, ...state }] of [...LATEST, ...OLDER].entries()) {
    // Reviews are 24.5 hours apart and handled two hours after they were written. The first is 3
    // hours old and handled 1 hour ago, the second 27.5 and 25.5 hours.
    const [written, handled] = [hoursAgo(3 + i * 24.5), hoursAgo(1 + i * 24.5)];
    const review = store.add(REVIEWS, {
      shop_id: shopRow.id,
      product_id: products[i % products.length].id,
      status: 'PUBLISHED',
      rating: stars,
      review_title: title ?? null,
      review: text,
      photos: Array.from({ length: photos }, photo),
      customer: { name: by },
      verified_purchase: stars > 1 && !!by,
      is_featured: 0,
      reported_at: reports.length > 0 ? handled : null,
      created_at: written,
      ...(reply && { admin_reply: reply, reply_at: handled, reply_by_name: 'Agus Admin' }),
      ...(state.moderation_reason && { moderated_at: handled, moderated_by_name: 'Agus Admin' }),
      ...state,
    });
    // Only the first report of a review has a note and counts as made by a customer.
    for (const [n, reason] of reports.entries()) {
      const note = n ? '' : 'Isinya iklan toko lain.';
      store.add(REPORTS, { shop_id: shopRow.id, review_id: review.id, reason, note, by_customer: !n, created_at: handled });
    }
  }
}
