import { resource } from '../../resource';
import { type Domain, Refusal } from '../../shop';

const SHELVES = [
  { name: 'Gudang belakang', capacity: 400, is_active: 1 },
  { name: 'Rak musiman', capacity: 60, is_active: 0 },
  { name: 'Etalase depan', capacity: 120, is_active: 1 },
];

/** The back end of the example page in the gallery, with data for Toko Melati. Add each new domain to createShop.ts. */
export const example: Domain = (shop) => {
  for (const shelf of SHELVES) shop.store.add('example-shelves', { shop_id: 1, ...shelf });

  resource(shop, 'example-shelves', {
    check: ({ capacity }) => {
      if (!(Number(capacity) >= 1)) throw new Refusal(400, 'CAPACITY_INVALID', 'Capacity must be at least 1');
    },
  });
};
