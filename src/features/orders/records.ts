import { num } from '@/lib/numbers/number';
import type { LineAddons } from '@/lib/sale/addonNames';

/** A number that may come as a text. Money is in whole rupiah. */
export type Amount = number | string | null;
type NullableText = string | null;

export type SaleLine = {
  id: number;
  qty?: Amount;
  total_price?: Amount;
  refunded_qty?: Amount;
  notes?: NullableText;
  addon_data?: LineAddons | null;
  products?: { product_name?: NullableText; is_bundle?: Amount | boolean } | null;
  product_variants?: { product_variant_name?: NullableText } | null;
  customer_pass_id?: number | null;
  pass_value_amount?: Amount;
  seller_id?: number | null;
  seller_name_snapshot?: NullableText;
  seller_fulfillment_status?: NullableText;
  seller_tracking_no?: NullableText;
  seller_fulfilled_at?: NullableText;
};

export type PaymentProof = { proof_url?: NullableText; proof_uploaded_at?: NullableText; proof_note?: NullableText };

/** An order. Its lines are in `items` in a list of orders, and in `sales_detail` if the order was requested by its id. */
export type SaleRecord = {
  id: number;
  sales_no?: NullableText;
  status?: NullableText;
  created_at?: NullableText;
  customers?: { fullname?: NullableText; phone?: NullableText; telephone?: NullableText } | null;
  /** The customer's name, stored in the order itself. */
  customer_name?: NullableText;
  customer_phone?: NullableText;
  phone?: NullableText;
  price?: Amount;
  total_price?: Amount;
  gross_total?: Amount;
  coupon_price?: Amount;
  delivery_fee?: Amount;
  fee?: Amount;
  tax_amount?: Amount;
  service_charge_amount?: Amount;
  points_spend?: Amount;
  pass_covered_amount?: Amount;
  payment_name?: NullableText;
  payments?: { payment_name?: NullableText } | null;
  payment_customers?: PaymentProof | null;
  deliveries?: { delivery_name?: NullableText; courier?: NullableText } | null;
  delivery_name?: NullableText;
  courier?: NullableText;
  address?: NullableText;
  /** "FULL" after a full refund. Any other text means a partial refund. */
  refund_status?: NullableText;
  refunded_amount?: Amount;
  /** A record or its JSON text. */
  metadata?: unknown;
  items?: { qty?: Amount }[];
  sales_detail?: SaleLine[];
};

/** Whether a courier delivers the order. Checks the delivery fee, because the rows of a list lack the courier. */
export const hasCourier = ({ delivery_fee }: SaleRecord): boolean => num(delivery_fee) > 0;

export const saleCustomerName = ({ customers, customer_name }: SaleRecord): string | null =>
  customers?.fullname?.trim() || customer_name?.trim() || null;

export type FnbOrderType = 'DINE_IN' | 'TAKEAWAY' | 'DELIVERY';

export type CreateSaleRequest = {
  customer_id: number | null;
  payment_id: number | null;
  coupon_id: number | null;
  delivery_id: null;
  delivery_fee: 0;
  total_transaction: number;
  grand_total: number;
  use_points: boolean;
  fnb?: { order_type: FnbOrderType; fnb_table_id: number | null };
  /** The back end spells "variant" without the "t". */
  products: { id: number; qty: number; product_varian_id: null; notes: null }[];
};
