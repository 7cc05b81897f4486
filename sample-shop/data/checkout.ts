/** The ways to pay that the platform knows, by their fixed ids. Those with a provider confirm themselves. */
export const PAYMENT_METHODS = [
  { id: 1, payment_name: 'Tunai', code: 'cash', mst_payment_provider_id: null },
  { id: 2, payment_name: 'Transfer Bank', code: 'manual_transfer', mst_payment_provider_id: null },
  { id: 5, payment_name: 'QRIS Statis', code: 'qris_static', mst_payment_provider_id: null },
  { id: 9, payment_name: 'Virtual Account', code: 'bank_transfer', mst_payment_provider_id: 1 },
  { id: 10, payment_name: 'Dompet Digital', code: 'ewallet', mst_payment_provider_id: 1 },
  { id: 11, payment_name: 'QRIS', code: 'qris', mst_payment_provider_id: 1 },
  { id: 12, payment_name: 'Bayar Tempo', code: 'on_account', mst_payment_provider_id: null },
];

/** What a shop adds to an order for each way to pay, by the method's id. */
export const PAYMENT_FEES: Record<number, number> = { 1: 0, 2: 0, 9: 4000, 11: 0 };

export const COURIERS = [
  { id: 1, delivery_name: 'Ambil di Toko' },
  { id: 2, delivery_name: 'Kurir Toko' },
  { id: 3, delivery_name: 'Ojek Daring' },
  { id: 4, delivery_name: 'JNE' },
  { id: 5, delivery_name: 'SiCepat' },
  { id: 8, delivery_name: 'Ekspedisi' },
];

/** Delivery fees of the shops that deliver, by the courier's id. */
export const DELIVERY_FEES: Record<string, Record<number, number>> = {
  RETAIL: { 1: 0, 2: 8000, 3: 15_000 },
  FNB: { 1: 0, 3: 12_000 },
  RENTAL: { 1: 0, 2: 35_000 },
};

/** What the shops have taken on since their last order: more ways to pay, and the couriers that name their own rates. */
export const NEW_PAYMENT_FEES: Record<number, number> = { 5: 0, 10: 1500, 12: 0 };
export const NEW_DELIVERY_FEES: Record<string, Record<number, number>> = { RETAIL: { 4: 20_000, 5: 18_000 } };

/** The services of those couriers, with their price for a kilogram within one town. */
export const COURIER_SERVICES = [
  { courier_code: 'jne', courier_service_code: 'yes', courier_service_name: 'Esok Sampai', duration: '1 hari', price: 18_000 },
  { courier_code: 'jne', courier_service_code: 'reg', courier_service_name: 'Reguler', duration: '2 - 3 hari', price: 10_000 },
  {
    courier_code: 'sicepat',
    courier_service_code: 'reg',
    courier_service_name: 'Reguler',
    duration: '1 - 2 hari',
    price: 11_500,
  },
];

export const COUPONS = [
  { coupon_name: 'Hemat 10%', coupon_code: 'HEMAT10', type: 2, amount: 10, max_amount: 15_000, minimum_transaction: 50_000 },
  {
    coupon_name: 'Potongan Rp 5.000',
    coupon_code: 'LIMARIBU',
    type: 1,
    amount: 5000,
    max_amount: null,
    minimum_transaction: 40_000,
  },
];

/** Restaurants have their tax inside the prices on the menu. */
export const RESTAURANT_TAX = { tax_rate: 10, tax_inclusive: 1, tax_label: 'PB1' };
