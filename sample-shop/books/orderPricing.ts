import { sumOf } from '@/lib/numbers/number';
import { couponDiscount, lineMatchesCoupon } from '@/lib/sale/coupon';
import { calculateTax, taxAddedTotal } from '@/lib/sale/orderTax';
import { Refusal } from '../shop';
import type { Row, Store } from '../store';
import { soldContents } from './bundleFigures';
import { addonPrices, linePrices, sellerNameOf } from './prices';

/** An order before its prices are calculated. */
export type SaleOrder = {
  products: {
    id: number;
    qty: number;
    product_varian_id?: number | null;
    /** The variant whose stock changes if the order does not name a variant. */
    stock_variant_id?: number;
    notes?: string | null;
    /** The pass that pays for the line. */
    customer_pass_id?: number | null;
    /** Values that are stored unchanged with the line: add-ons, booking, and the start and holder of a pass. */
    choices?: Record<string, unknown>;
  }[];
  customer_id?: number | null;
  payment_id?: number | null;
  coupon_id?: number | null;
  delivery_id?: number | null;
  /** The current rate of a courier. This rate replaces the delivery fee of the shop. */
  courier_fee?: number;
  use_points?: boolean;
  metadata?: Record<string, unknown> | null;
  fnb?: { order_type: string; fnb_table_id: number | null } | null;
};

export function checkQuantity(qty: unknown) {
  if (!Number.isSafeInteger(qty) || Number(qty) < 1)
    throw new Refusal(422, 'QTY_INVALID', 'Jumlah harus angka bulat mulai dari 1');
}

/** Returns the rows to save for an order, with the current prices of the shop. */
export function priceOrder(store: Store, shopRow: Row, order: SaleOrder) {
  const find = (table: string, id: unknown) => {
    const row = store.find(table, id);
    return row?.shop_id === shopRow.id && !row.deleted_at ? row : undefined;
  };
  const lines = order.products.map(({ id, qty, product_varian_id = null, notes = null, ...more }) => {
    const { customer_pass_id = null, stock_variant_id, choices } = more;
    const product = find('products', id);
    const variant = find('product-variants', product_varian_id);
    if (!product || (product_varian_id && variant?.product_id !== product.id))
      throw new Refusal(422, 'PRODUCT_UNKNOWN', 'Produk tidak ditemukan');
    checkQuantity(qty);
    const { unit_price: price, flash_sale_detail_id = null } = linePrices(store, product, variant, qty);
    const { addon_price = 0, addon_error = null } = choices ? addonPrices(store, product, choices.addon_data) : {};
    if (addon_error) throw new Refusal(422, 'ADDON_INVALID', `${product.product_name}: ${addon_error}`);
    const total_price = (price + addon_price) * qty;
    return {
      ...choices,
      ...soldContents(store, product),
      product_id: product.id as number,
      product_varian_id: (variant?.id ?? null) as number | null,
      stock_variant_id,
      qty,
      refunded_qty: 0,
      price,
      flash_sale_detail_id,
      addon_price,
      total_price,
      customer_pass_id,
      pass_covered_amount: customer_pass_id ? total_price : 0,
      pass_value_amount: customer_pass_id ? total_price : 0,
      cost_price: variant?.cost_price ?? product.cost_price,
      notes,
      seller_id: product.seller_id,
      seller_name_snapshot: sellerNameOf(store, product),
    };
  });

  const customer = find('customers', order.customer_id);
  const payment = find('payments', order.payment_id);
  const coupon = find('coupons', order.coupon_id);
  const delivery = find('deliveries', order.delivery_id);
  const totalOf = (some: typeof lines) => sumOf(some, 'total_price');
  const price = totalOf(lines);
  const toPay = lines.filter((line) => !line.customer_pass_id);
  const multivendor = Boolean(shopRow.is_multivendor);
  const discounted = coupon
    ? toPay.filter((line) => lineMatchesCoupon(coupon, find('products', line.product_id), { multivendor }))
    : [];
  const coupon_price = couponDiscount(coupon, totalOf(discounted));
  const tax = calculateTax(totalOf(toPay), coupon_price, shopRow);
  const fee = (toPay.length > 0 && Number(payment?.fee)) || 0;
  const delivery_fee = delivery ? (order.courier_fee ?? (Number(delivery.fee) || 0)) : 0;
  const due = totalOf(toPay) - coupon_price + taxAddedTotal(tax) + delivery_fee + fee;
  const points_spend = order.use_points ? Math.min(customer?.points ?? 0, due) : 0;
  const total = due - points_spend;

  const sale = {
    shop_id: shopRow.id,
    shop_type: shopRow.shop_type,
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
    points_spend,
    points_returned: 0,
    pass_covered_amount: price - totalOf(toPay),
    total_price: total,
    gross_total: total,
    refund_status: null,
    refunded_amount: 0,
    refunded_delivery_fee: 0,
    metadata: order.metadata ?? null,
  };
  return { sale, lines };
}

export type PricedOrder = ReturnType<typeof priceOrder>;
