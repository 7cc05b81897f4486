/*
 * Works out what an order costs from the shop's stored rows and returns the sale and its lines
 * without storing them. Lines are priced first, because the coupon needs their sum, the tax needs
 * that sum and the discount, and the total needs them all. Prices in the request are never read.
 */
import { couponDiscount } from '@/lib/coupon';
import { calculateTax, taxAddedTotal } from '@/lib/orderTax';
import { Refusal } from '../shop';
import type { Row, Store } from '../store';
import { unitPrice } from './catalog';

/** An order as the app sends it. */
export type SaleOrder = {
  products: { id: number; qty: number; product_varian_id?: number | null; notes?: string | null }[];
  customer_id?: number | null;
  payment_id?: number | null;
  coupon_id?: number | null;
  delivery_id?: number | null;
  fnb?: { order_type: string; fnb_table_id: number | null } | null;
};

/** Goods are counted in whole pieces. */
export function checkQuantity(qty: unknown) {
  // Numeric strings such as "2" are refused along with 0, 1.5 and NaN, since isSafeInteger does
  // not convert its argument.
  if (!Number.isSafeInteger(qty) || Number(qty) < 1)
    throw new Refusal(422, 'QTY_INVALID', 'Jumlah harus angka bulat mulai dari 1');
}

/** The rows that an order will be kept as: the sale and its lines, at the shop's own prices, whatever the app reckoned. */
export function priceOrder(store: Store, own: Row, order: SaleOrder) {
  // Rows of another shop and deleted rows count as not found. For a product this refuses the
  // order, but an unusable customer, payment, coupon or delivery is just left out of the sale.
  const find = (table: string, id: unknown) => {
    const row = store.find(table, id);
    return row?.shop_id === own.id && !row.deleted_at ? row : undefined;
  };
  const lines = order.products.map(({ id, qty, product_varian_id = null, notes = null }) => {
    const product = find('products', id);
    const variant = find('product-variants', product_varian_id);
    // A variant must belong to the product on the same line, otherwise one product could be sold
    // at the price of another's variant.
    if (!product || (product_varian_id && variant?.product_id !== product.id))
      throw new Refusal(422, 'PRODUCT_UNKNOWN', 'Produk tidak ditemukan');
    checkQuantity(qty);
    const price = unitPrice(product, variant, qty);
    return {
      product_id: product.id as number,
      product_varian_id: (variant?.id ?? null) as number | null,
      qty,
      refunded_qty: 0,
      price,
      addon_price: 0,
      total_price: price * qty,
      cost_price: variant?.cost_price ?? product.cost_price,
      notes,
      seller_id: product.seller_id,
    };
  });

  const customer = find('customers', order.customer_id);
  const payment = find('payments', order.payment_id);
  const coupon = find('coupons', order.coupon_id);
  const delivery = find('deliveries', order.delivery_id);
  const price = lines.reduce((sum, line) => sum + line.total_price, 0);
  const coupon_price = couponDiscount(coupon, price);
  const tax = calculateTax(price, coupon_price, own);
  const [fee, delivery_fee] = [payment, delivery].map((row) => Number(row?.fee) || 0);
  // With goods of 50,000, a coupon of 5,000, no added tax, delivery of 10,000 and a payment fee of
  // 2,000, the total is 57,000.
  const total = price - coupon_price + taxAddedTotal(tax) + delivery_fee + fee;

  // total_price and gross_total start equal. Refunds are reckoned from gross_total, and the
  // refunded fields must start at 0 for those sums to work.
  const sale = {
    shop_id: own.id,
    shop_type: own.shop_type,
    customer_id: customer?.id ?? null,
    payment_id: payment?.id ?? null,
    coupon_id: coupon?.id ?? null,
    delivery_id: delivery?.id ?? null,
    address: (delivery && customer?.address) ?? null,
    fnb_sales: order.fnb ?? null,
    price,
    coupon_price,
    tax_amount: tax.tax_amount,
    service_charge_amount: tax.service_charge_amount,
    delivery_fee,
    fee,
    points_spend: 0,
    pass_covered_amount: 0,
    total_price: total,
    gross_total: total,
    refund_status: null,
    refunded_amount: 0,
    refunded_delivery_fee: 0,
    metadata: null,
  };
  return { sale, lines };
}
