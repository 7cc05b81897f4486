/*
 * Gives each shop a sample inventory whose age and remaining value are reckoned back from today in
 * the shop's timezone, then exposes the table as a resource.
 */
import { addDays, shopToday } from '@/lib/time/dates';
import { resource } from '../../resource';
import type { Domain } from '../../shop';

type Asset = [name: string, price: number, lastsMonths: number, ownedMonths: number];

const EVERYWHERE: Asset[] = [
  ['Printer struk lama', 900_000, 24, 30],
  ['Tablet kasir', 3_600_000, 36, 11],
];

/**
 * Needs a key for each shop_type in use, because spreading a missing list throws.
 */
const BY_TYPE: Record<string, Asset[]> = {
  RETAIL: [
    ['Rak gondola', 7_200_000, 96, 26],
    ['Lemari pendingin', 12_000_000, 60, 14],
    ['Sepeda motor antar', 19_200_000, 96, 7],
  ],
  FNB: [
    ['Kompor empat tungku', 4_800_000, 48, 20],
    ['Meja dan kursi', 9_600_000, 96, 20],
    ['Mesin espresso', 24_000_000, 60, 5],
  ],
  BOOKING: [
    ['Kursi keramas', 8_400_000, 60, 18],
    ['Pengering rambut berdiri', 2_400_000, 48, 9],
  ],
  DIGITAL: [['Laptop desain', 21_600_000, 48, 10]],
  RENTAL: [['Mobil bak', 144_000_000, 96, 22]],
};

export const fixedAssets: Domain = (shop) => {
  for (const { id, shop_type, timezone } of shop.store.rows('shops')) {
    const today = shopToday(timezone);
    // Value falls evenly per month. The tablet loses 3,600,000 / 36 = 100,000 a month, so after 11
    // months 2,500,000 is left. The printer is past its 24 months, so its value stops at 0 and its
    // status is 0.
    for (const [inventory_name, buy_price, lasts, owned] of [...EVERYWHERE, ...BY_TYPE[shop_type]])
      shop.store.add('inventory', {
        shop_id: id,
        inventory_name,
        buy_date: addDays(today, -owned * 30),
        buy_price,
        depreciation_value: buy_price / lasts,
        depreciation_period: lasts,
        current_value: (buy_price / lasts) * Math.max(0, lasts - owned),
        status: Number(owned < lasts),
      });
  }
  resource(shop, 'inventory');
};
