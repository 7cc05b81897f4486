import { resource } from '../resource';
import type { Domain } from '../shop';

const FAQS = [
  ['Berapa lama pengiriman ke luar kota?', '2–3 hari kerja untuk Pulau Jawa.', 'shipping'],
  ['Apakah bisa bayar di tempat?', 'Bisa, untuk alamat di dalam kota.', 'payment'],
  ['Bagaimana cara menukar barang?', 'Bawa barang dan struknya dalam 7 hari.', 'returns'],
];

/** What shoppers read on the store page. */
export const content: Domain = (shop) => {
  for (const [question, answer, topic] of FAQS) shop.store.add('faqs', { shop_id: 1, question, answer, topic, is_shown: 1 });
  resource(shop, 'faqs', { search: ['question'] });
};
