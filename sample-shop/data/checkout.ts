/** The payment methods of the platform, with their fixed ids. */
export const PAYMENT_METHODS = [
  { id: 1, payment_name: 'Tunai', code: 'cash', mst_payment_provider_id: null },
  { id: 2, payment_name: 'Transfer Bank', code: 'manual_transfer', mst_payment_provider_id: null },
  { id: 5, payment_name: 'QRIS Statis', code: 'qris_static', mst_payment_provider_id: null },
  { id: 9, payment_name: 'Virtual Account', code: 'bank_transfer', mst_payment_provider_id: 1 },
  { id: 10, payment_name: 'Dompet Digital', code: 'ewallet', mst_payment_provider_id: 1 },
  { id: 11, payment_name: 'QRIS', code: 'qris', mst_payment_provider_id: 1 },
  { id: 12, payment_name: 'Bayar Tempo', code: 'on_account', mst_payment_provider_id: null },
];

/** The fees of the payment methods that all sample shops have from the start, by the id of the method. */
export const PAYMENT_FEES: Record<number, number> = { 1: 0, 2: 0, 9: 4000, 11: 0 };

export const COURIERS = [
  { id: 1, delivery_name: 'Ambil di Toko' },
  { id: 2, delivery_name: 'Kurir Toko' },
  { id: 3, delivery_name: 'Ojek Daring' },
  { id: 4, delivery_name: 'JNE' },
  { id: 5, delivery_name: 'SiCepat' },
  { id: 8, delivery_name: 'Ekspedisi' },
];

/** The delivery fees by type of shop, then by the id of the courier. */
export const DELIVERY_FEES: Record<string, Record<number, number>> = {
  RETAIL: { 1: 0, 2: 8000, 3: 15_000 },
  FNB: { 1: 0, 3: 12_000 },
  RENTAL: { 1: 0, 2: 35_000 },
};

/** The fees of payment methods and couriers that sample shops get after their past orders have been created. */
export const NEW_PAYMENT_FEES: Record<number, number> = { 5: 0, 10: 1500, 12: 0 };
export const NEW_DELIVERY_FEES: Record<string, Record<number, number>> = { RETAIL: { 4: 20_000, 5: 18_000 } };

/** The services of the couriers in `NEW_DELIVERY_FEES`. `price` is for one kilogram and a short distance. */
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

/** In restaurants, the prices on the menu include the tax. */
export const RESTAURANT_TAX = { tax_rate: 10, tax_inclusive: 1, tax_label: 'PB1' };
