import { readJsonRecord } from '@/lib/net/json';
import type { LineAddons } from '@/lib/sale/addonNames';
import type { LineSession } from '@/pos/data/lineTexts';

/** A sale as the till reads it. The back end may omit any field or send it as null. */

type Loose<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };
type Texts<Name extends string> = Loose<Record<Name, string>>;
type Numbers<Name extends string> = Loose<Record<Name, number>>;
/** A record or its JSON text. */
type JsonColumn = Record<string, unknown> | string;

export type SaleStatus = 'PAYMENT-WAITING' | 'PAID' | 'ON-DELIVERY' | 'DELIVERED' | 'CANCELED' | 'PAYMENT-EXPIRED';

type DigitalAsset = Numbers<'id'> & Texts<'original_name' | 'title'>;
type Attendee = Texts<'attendee_name'> & Loose<{ attendee: Texts<'name'> }>;
type PassUse = Loose<{ pass: Texts<'status'> }>;
export type PosBooking = Texts<'status' | 'canceled_by' | 'no_show_party' | 'meeting_url'> & Attendee & PassUse;

type Goods = Numbers<'weight'> & Loose<{ digital_assets: DigitalAsset[] }>;
type ProductImage = Loose<{ url: string; is_main: number | string }>;

export type PosOrderLine = { id?: number } & Numbers<'qty' | 'refunded_qty' | 'price' | 'addon_price' | 'total_price'> &
  Numbers<'product_id' | 'product_varian_id' | 'booking_session_id' | 'customer_pass_id' | 'pass_holder_attendee_id'> &
  Texts<'notes' | 'seller_name_snapshot' | 'meeting_url'> &
  Texts<'booking_date' | 'booking_start' | 'booking_end' | 'booking_status' | 'canceled_by' | 'no_show_party'> &
  Texts<'pass_use_status' | 'pass_kind' | 'pass_start_date' | 'pass_holder_label'> &
  Attendee &
  PassUse &
  Loose<{
    products: Goods & Loose<{ product_name: string; product_images: ProductImage[] }>;
    product_variants: Goods & Texts<'product_variant_name' | 'url'>;
    addon_data: LineAddons;
    booking_sessions: LineSession;
    booking_details: PosBooking | (PosBooking | null)[];
    booking: PosBooking | (PosBooking | null)[];
  }>;

type OrderPaymentMethod = Loose<{
  /** The kind of payment, for example 1 (cash) or 11 (automatic QRIS). */
  mst_payment_id: number | string;
  mst_payments: Texts<'payment_name' | 'url' | 'code'>;
  notes: string;
  /** The address of the account's QR code is in `url`, or in `image_url` if the dashboard has saved this address. */
  payment_account: Texts<'url' | 'image_url' | 'account_name' | 'account_no' | 'link_url'>;
}>;

type Place<Above = unknown> = Texts<'name'> & Loose<Above>;
type District = Place<{ location_cities: Place<{ location_provinces: Place }> }>;
export type OrderCustomer = Numbers<'id'> &
  Texts<'fullname' | 'phone' | 'email' | 'address'> &
  Loose<{ location_villages: Place<{ postal_code: string; location_districts: District }> }>;

type OrderTable = Loose<{ id: number; table_number: string | number; area: string }>;

export type PosOrder = { id?: number } & Texts<'sales_no' | 'status' | 'shop_type' | 'order_type' | 'created_at'> &
  Texts<'sold_by_name' | 'customer_name' | 'customer_address' | 'service_mode' | 'meeting_url'> &
  Numbers<'item_count' | 'price' | 'total_price' | 'coupon_price' | 'points_spend' | 'pass_covered_amount'> &
  Numbers<'tax_amount' | 'service_charge_amount'> &
  Loose<{
    metadata: JsonColumn;
    delivery_fee: Numbers<'fee'>;
    payment_customers: Numbers<'fee'> & Texts<'payment_date' | 'paid_at'> & Loose<{ payments: OrderPaymentMethod }>;
    /** The data of the payment gateway. Missing if the customer does not pay through a gateway. */
    trx: Texts<'deeplink_redirect_url' | 'qr_url' | 'va_number' | 'bank' | 'expired_at'>;
    customers: OrderCustomer;
    deliveries: Loose<{ mst_delivery_id: number | string; mst_deliveries: Texts<'delivery_name'> }>;
    fnb_sales: Loose<{ order_type: string; fnb_table_id: number; fnb_table: OrderTable }>;
    delivery_address_snapshot: JsonColumn;
    booking_details: Texts<'meeting_url'>;
    sales_detail: PosOrderLine[];
  }>;

type ShippingMeta = Texts<'provider' | 'delivery_name' | 'tracking_id' | 'waybill_id' | 'note'> &
  Texts<`destination_${'name' | 'phone' | 'address' | 'postal_code' | 'village_id'}`> &
  Texts<`destination_${'village' | 'district' | 'city' | 'province'}_name`> &
  Loose<{
    delivery_mst_id: number | string;
    ekspedisi_service: Texts<'name' | 'courier_code'> & Loose<{ raw: Texts<'courier_code'> }>;
    biteship_order: Loose<{
      courier: Texts<'tracking_id' | 'waybill_id' | 'company' | 'type' | 'routing_code' | 'routing'>;
      destination: Texts<'contact_name' | 'contact_phone'>;
    }>;
    biteship: Texts<'tracking_id' | 'waybill_id' | 'waybill' | 'courier_service_name' | 'courier_code' | 'routing_code'>;
  }>;

type OrderMetadata = ShippingMeta &
  Loose<{
    shipping: ShippingMeta;
    shipping_metadata: ShippingMeta;
    digital_fulfillment: Texts<'status' | 'release_trigger'> & Numbers<'asset_count'>;
  }>;

export const readOrderMetadata = (order: PosOrder) => readJsonRecord<OrderMetadata>(order.metadata);

/** Returns the data of the shipment. If the metadata has no part for the shipment, returns the whole metadata. */
export function readShippingMeta(order: PosOrder): ShippingMeta | undefined {
  const metadata = readOrderMetadata(order);
  return metadata?.shipping || metadata?.shipping_metadata || metadata;
}

/** Returns the kind of payment, for example 1 for cash. This is not the id of the shop's own payment method. */
export const paymentMethodId = (order: PosOrder): number => Number(order.payment_customers?.payments?.mst_payment_id) || 0;

/** Whether the order was paid. This is also true for paid orders that were sent or delivered later. */
export const isPaidStatus = (status: unknown): boolean => status === 'PAID' || status === 'ON-DELIVERY' || status === 'DELIVERED';

/** Whether the order was canceled, or has expired because the customer did not pay in time. */
export const isCanceledStatus = (status: unknown): boolean => status === 'CANCELED' || status === 'PAYMENT-EXPIRED';
