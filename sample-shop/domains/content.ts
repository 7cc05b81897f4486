import { resource } from '../resource';
import type { Domain } from '../shop';

/** Has no page of links yet: the one sample shop where the first steps of a new shop still show. */
const NOT_SHARED = 'anggrek';

const FAQS = [
  ['Berapa lama pengiriman ke luar kota?', '2–3 hari kerja untuk Pulau Jawa.', 'shipping'],
  ['Apakah bisa bayar di tempat?', 'Bisa, untuk alamat di dalam kota.', 'payment'],
  ['Bagaimana cara menukar barang?', 'Bawa barang dan struknya dalam 7 hari.', 'returns'],
];

/** What shoppers read on the store page. */
export const content: Domain = (shop) => {
  for (const [question, answer, topic] of FAQS) shop.store.add('faqs', { shop_id: 1, question, answer, topic, is_shown: 1 });
  for (const { id, shop_username, shop_name, shop_bio, shop_phone } of shop.store.rows('shops'))
    if (shop_username !== NOT_SHARED)
      shop.store.add('shop-links', { shop_id: id, title: shop_name, sub_title: shop_bio, whatsapp_link: shop_phone });
  resource(shop, 'faqs', { search: ['question'] });
};
