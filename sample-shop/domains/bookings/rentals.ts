import type { Context } from 'hono';
import { DAY, shopToday } from '@/lib/time/dates';
import { onOrder } from '../../books/orderHooks';
import { changeSaleStatus, isClosed, isSold } from '../../books/saleRecords';
import { hoursAgo } from '../../data/times';
import { listRows } from '../../list';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import { one, type Row } from '../../store';

const SAMPLES: [product: string, qty: number, startedHoursAgo: number, days: number, status: string][] = [
  ['Kamera Mirrorless 24 MP', 1, 116, 3, 'PICKED_UP'],
  ['Tenda 4 Orang', 2, 47.9, 2, 'PICKED_UP'],
  ['Pengeras Suara + Mik', 1, 6, 3, 'PICKED_UP'],
  ['Kamera Aksi 4K', 1, -3, 2, 'RESERVED'],
  ['Tenda Pesta 4 × 6 m', 1, -96, 1, 'RESERVED'],
  ['Kantong Tidur', 4, 200, 3, 'RETURNED'],
  ['Lensa 50 mm f/1.8', 1, 260, 2, 'DAMAGED'],
  ['Kursi Lipat (10 buah)', 3, 320, 1, 'CANCELED'],
];

const isOut = ({ status }: Row) => status === 'PICKED_UP' || status === 'LATE';
const isOpen = (rental: Row) => rental.status === 'RESERVED' || isOut(rental);
const daysLate = ({ end_at }: Row) => Math.max(0, Math.ceil((Date.now() - Date.parse(end_at)) / DAY));

/** The rentals of a shop. Each day of delay costs one day's rent. */
export const rentals: Domain = (shop) => {
  const { api, store } = shop;

  const addRental = (product: Row, qty: number, perDay: number, start_at: string, duration: number, more: object = {}) =>
    store.add('rental_details', {
      shop_id: product.shop_id,
      product_id: product.id,
      qty,
      status: 'RESERVED',
      start_at,
      end_at: new Date(Date.parse(start_at) + duration * DAY).toISOString(),
      duration,
      rental_unit: 'DAY',
      rent_amount: perDay * duration,
      deposit_amount: perDay * 3,
      late_fee: 0,
      returned_at: null,
      deposit_refunded: 0,
      ...more,
    });

  for (const shopRow of store.where('shops', 'shop_type', 'RENTAL'))
    for (const product of store.where('products', 'shop_id', shopRow.id))
      store.change(product, {
        rental_unit: 'DAY',
        rental_stock: product.stock,
        rental_min_duration: 1,
        rental_max_duration: 14,
        rental_deposit: product.price * 3,
        rental_late_fee: product.price,
      });

  for (const [name, qty, hours, days, status] of SAMPLES) {
    const [product] = store.where('products', 'product_name', name);
    const rental = addRental(product, qty, product.price * qty, hoursAgo(hours), days, { status });
    if (status === 'RETURNED' || status === 'DAMAGED') rental.returned_at = rental.end_at;
    if (status === 'RETURNED') rental.deposit_refunded = rental.deposit_amount;
  }

  const rentalsOf = (sale: Row) => store.where('rental_details', 'sales_id', sale.id);
  onOrder(shop, {
    placed({ shopRow }, sale, details) {
      if (shopRow.shop_type !== 'RENTAL') return;
      for (const { id, product_id, qty, total_price } of details)
        addRental(store.find('products', product_id)!, qty, total_price, sale.created_at, 1, {
          sales_id: sale.id,
          sales_detail_id: id,
          // The total of an order contains no deposit, so nobody has paid one.
          deposit_amount: 0,
        });
    },
    moved(sale) {
      const status = isClosed(sale.status) ? 'CANCELED' : sale.status === 'ON-DELIVERY' && 'PICKED_UP';
      for (const rental of rentalsOf(sale)) if (status && rental.status === 'RESERVED') store.change(rental, { status });
    },
  });

  /** Updates the status of the order after the status of one of its rentals has changed. */
  function bringOrderAlong(shopRow: Row, rental: Row) {
    const sale = store.find('sales', rental.sales_id);
    if (!sale || isClosed(sale.status) || sale.status === 'DELIVERED') return;
    const all = rentalsOf(sale);
    if (all.every(({ status }) => status === 'CANCELED')) changeSaleStatus(shop, shopRow, sale, 'CANCELED');
    else if (isSold(sale) && !all.some(({ status }) => status === 'RESERVED'))
      changeSaleStatus(shop, shopRow, sale, all.some(isOut) ? 'ON-DELIVERY' : 'DELIVERED');
  }

  function requestedRentals(c: Context): Row[] {
    const rows = [...store.where('rental_details', 'shop_id', shop.caller(c).shop.id)];
    for (const rental of rows)
      if (rental.status === 'PICKED_UP' && daysLate(rental) > 0) store.change(rental, { status: 'LATE' });
    return rows;
  }

  store.link('rental_details', { products: one('products', 'product_id') });
  api.get('/rentals', (c) => {
    const { data, metadata } = listRows(store, 'rental_details', requestedRentals(c), new URL(c.req.url).searchParams);
    return c.json(ok(data, { metadata }));
  });

  api.get('/rentals/summary', (c) => {
    const { timezone } = shop.caller(c).shop;
    const count = (holds: (rental: Row) => boolean) => requestedRentals(c).filter(holds).length;
    const endsToday = ({ end_at }: Row) => shopToday(timezone, Date.parse(end_at)) === shopToday(timezone);
    return c.json(
      ok({
        overdue: count(({ status }) => status === 'LATE'),
        due_today: count((rental) => rental.status === 'PICKED_UP' && endsToday(rental)),
        out: count(isOut),
        reserved: count(({ status }) => status === 'RESERVED'),
      }),
    );
  });

  function registerStep(
    step: string,
    may: (rental: Row) => boolean,
    changes: (rental: Row, body: Record<string, unknown>) => object,
  ) {
    api.put(`/rentals/:id/${step}`, async (c) => {
      const [{ shop: shopRow }, body] = [shop.caller(c), await bodyOf(c)];
      const rental = shop.rowFor(shopRow, 'rental_details', c.req.param('id'));
      if (!may(rental)) throw new Refusal(409, 'INVALID_STATE', 'Status sewa ini sudah berubah');
      store.change(rental, { ...changes(rental, body) });
      bringOrderAlong(shopRow, rental);
      return c.json(ok(rental));
    });
  }
  const isReserved = ({ status }: Row) => status === 'RESERVED';
  registerStep('pick-up', isReserved, () => ({ status: 'PICKED_UP' }));
  registerStep('cancel', isReserved, () => ({ status: 'CANCELED' }));
  registerStep('return', isOpen, (rental, { condition, condition_notes = null }) => {
    const late_fee = isOut(rental) ? Math.round((daysLate(rental) * rental.rent_amount) / rental.duration) : 0;
    const isDamaged = condition === 'DAMAGED';
    return {
      status: isDamaged ? 'DAMAGED' : 'RETURNED',
      returned_at: new Date().toISOString(),
      condition_notes,
      late_fee,
      deposit_refunded: isDamaged ? 0 : Math.max(0, rental.deposit_amount - late_fee),
    };
  });
};
