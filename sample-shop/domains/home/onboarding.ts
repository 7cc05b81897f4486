/*
 * Works out the start-up checklist of a shop. `stepsOf` derives each step from the shop's present
 * data on every request, and `checklistOf` adds the totals. Only the choice to hide the list is
 * stored, so a step becomes open again when its last row is deleted.
 */
import { type Domain, ok, type Shop } from '../../shop';
import type { Row } from '../../store';

function stepsOf({ store }: Shop, shopRow: Row) {
  // Deleted rows do not count, and one row of the shop is enough.
  const has = (table: string) => store.rows(table).some((row) => row.shop_id === shopRow.id && !row.deleted_at);
  // Booking and digital shops skip the shipping step, so they have 5 steps and the others 6.
  const delivers = shopRow.shop_type !== 'BOOKING' && shopRow.shop_type !== 'DIGITAL';
  return [
    {
      key: 'shop_profile',
      label: 'Lengkapi profil toko',
      description: 'Isi alamat dan nomor telepon toko.',
      href: '/shop-config',
      done: Boolean(shopRow.shop_address && shopRow.shop_phone),
    },
    {
      key: 'first_product',
      label: 'Tambah produk pertama',
      description: 'Beri nama, harga, dan foto.',
      href: '/products',
      done: has('products'),
    },
    {
      key: 'payment_method',
      label: 'Atur cara bayar',
      description: 'Pilih cara pelanggan membayar.',
      href: '/payment-methods',
      done: has('payments'),
    },
    ...(delivers
      ? [
          {
            key: 'shipping',
            label: 'Atur pengiriman',
            description: 'Pilih kurir dan ongkos kirimnya.',
            href: '/shipping-options',
            done: has('deliveries'),
          },
        ]
      : []),
    {
      key: 'share_link',
      label: 'Bagikan tautan toko',
      description: 'Sebarkan ke pelanggan lewat WhatsApp atau Instagram.',
      href: '/shop-links',
      done: has('shop-links'),
    },
    {
      key: 'first_order',
      label: 'Terima pesanan pertama',
      description: 'Catat di kasir atau tunggu dari toko daring.',
      href: '/sales',
      done: has('sales'),
    },
  ];
}

export const onboarding: Domain = (shop) => {
  const { api, store } = shop;
  // `completed` compares with the number of steps this shop has, not with a fixed number. Hiding
  // the list does not complete it.
  const checklistOf = (shopRow: Row) => {
    const steps = stepsOf(shop, shopRow);
    const done_count = steps.filter((step) => step.done).length;
    const dismissed = Boolean(shopRow.onboarding_dismissed);
    return { steps, done_count, total: steps.length, completed: done_count === steps.length, dismissed };
  };
  api.get('/onboarding', (c) => c.json(ok(checklistOf(shop.caller(c).shop))));
  // Both routes write only the flag and answer with the fresh checklist, so the app needs no
  // second request.
  for (const [path, onboarding_dismissed] of [
    ['dismiss', 1],
    ['restore', 0],
  ] as const)
    api.put(`/onboarding/${path}`, (c) => c.json(ok(checklistOf(store.change(shop.caller(c).shop, { onboarding_dismissed })))));
};
