import { isOn } from '@/lib/net/flags';
import { isRecord, type JsonRecord, parseJson } from '@/lib/net/http';
import { num } from '@/lib/numbers/number';
import { normalizePosTheme, normalizeStorefrontTheme } from '@/lib/shop/themeIds';
import { timezoneOf } from './timeZones';

const textOf = (value: unknown, whenEmpty = ''): string => String(value ?? '') || whenEmpty;
const wholeText = (value: unknown): string => String(Math.max(0, Math.round(num(value))));
const isNotZero = (value: unknown): boolean => num(value) !== 0;

/** Returns `first` if the value equals `first`, ignoring case. If not, returns `otherwise`. */
const eitherOf = <A extends string, B extends string>(value: unknown, first: A, otherwise: B): A | B =>
  textOf(value).toUpperCase() === first ? first : otherwise;

/** A document that the shop requests from sellers. `touched` means that `key` no longer changes with `label`. */
export type RequiredSellerDocument = { key: string; label: string; required: boolean; valid_days: string; touched: boolean };

/** Reads the stored list of documents from an array or a JSON text. */
export function parseRequiredDocuments(value: unknown): RequiredSellerDocument[] {
  const rows = typeof value === 'string' ? parseJson(value) : value;
  if (!Array.isArray(rows)) return [];
  return rows.filter(isRecord).map(({ key, label, required, valid_days }) => ({
    key: textOf(key),
    label: textOf(label),
    required: required !== false && required !== 0 && required !== '0',
    valid_days: textOf(valid_days),
    touched: true,
  }));
}

const relatedRecord = (record: JsonRecord, relation: string): JsonRecord => {
  const related = record[relation];
  return isRecord(related) ? related : {};
};
const idOf = ({ id }: JsonRecord) => id as number | undefined;

export type ShopProfileForm = ReturnType<typeof toShopProfileForm>;

export function toShopProfileForm(record: JsonRecord | null | undefined) {
  const shop = record ?? {};
  const village = relatedRecord(shop, 'location_villages');
  const district = relatedRecord(village, 'location_districts');
  const city = relatedRecord(district, 'location_cities');
  const province = relatedRecord(city, 'location_provinces');
  return {
    shop_name: textOf(shop.shop_name),
    shop_type: textOf(shop.shop_type, 'RETAIL'),
    shop_language: textOf(shop.shop_language, 'EN'),
    shop_currency: textOf(shop.shop_currency, 'Rp'),
    shop_username: textOf(shop.shop_username),
    shop_email: textOf(shop.shop_email),
    shop_phone: textOf(shop.shop_phone),
    shop_address: textOf(shop.shop_address),
    shop_bio: textOf(shop.shop_bio),
    shop_instagram: textOf(shop.shop_instagram),
    shop_facebook: textOf(shop.shop_facebook),
    latitude: textOf(shop.latitude),
    longitude: textOf(shop.longitude),
    main_color: textOf(shop.main_color, '#4945ff'),
    second_color: textOf(shop.second_color, '#d4d0ff'),
    ecommerce_theme: textOf(shop.ecommerce_theme, 'default'),
    storefront_theme: normalizeStorefrontTheme(shop.storefront_theme),
    pos_theme: normalizePosTheme(shop.pos_theme),
    timezone: timezoneOf(shop),
    is_use_stock: isOn(shop.is_use_stock),
    is_watermark_product_image: isOn(shop.is_watermark_product_image),
    is_multivendor: isOn(shop.is_multivendor),
    seller_approval_mode: eitherOf(shop.seller_approval_mode, 'AUTO', 'MANUAL'),
    seller_commission_type: eitherOf(shop.seller_commission_type, 'FLAT', 'PERCENT'),
    seller_commission_value: String(num(shop.seller_commission_value)),
    seller_min_withdrawal: wholeText(shop.seller_min_withdrawal),
    seller_fulfillment_mode: eitherOf(shop.seller_fulfillment_mode, 'SELLER', 'MERCHANT'),
    seller_product_moderation: isNotZero(shop.seller_product_moderation),
    seller_contact_visible: isNotZero(shop.seller_contact_visible),
    seller_label: textOf(shop.seller_label),
    service_label: textOf(shop.service_label),
    address_label: textOf(shop.address_label),
    // False if the back end does not have the labels above. The other fields that end in `_supported` work alike.
    labels_supported: 'seller_label' in shop,
    seller_directory_enabled: isOn(shop.seller_directory_enabled),
    seller_can_manage_bookings: isOn(shop.seller_can_manage_bookings),
    seller_payout_hold_days: wholeText(shop.seller_payout_hold_days),
    seller_required_documents: parseRequiredDocuments(shop.seller_required_documents),
    seller_signup_page_enabled: isOn(shop.seller_signup_page_enabled),
    seller_r18_supported: 'seller_payout_hold_days' in shop,
    attendee_label: textOf(shop.attendee_label),
    customer_terms_version: textOf(shop.customer_terms_version),
    customer_terms_url: textOf(shop.customer_terms_url),
    customer_min_age: textOf(shop.customer_min_age),
    consent_supported: 'customer_terms_version' in shop,
    reports_enabled: isOn(shop.reports_enabled),
    seller_profile_private: isOn(shop.seller_profile_private),
    seller_hide_unverified: isOn(shop.seller_hide_unverified),
    location_filter_enabled: isOn(shop.location_filter_enabled),
    location_filter_supported: 'location_filter_enabled' in shop,
    trust_supported: 'reports_enabled' in shop,
    pass_label: textOf(shop.pass_label),
    holder_label: textOf(shop.holder_label),
    checkin_label: textOf(shop.checkin_label),
    resource_label: textOf(shop.resource_label),
    m1_labels_supported: 'pass_label' in shop,
    low_stock_default: shop.low_stock_default == null ? '' : wholeText(shop.low_stock_default),
    low_stock_alerts: isOn(shop.low_stock_alerts),
    low_stock_supported: 'low_stock_default' in shop || 'low_stock_alerts' in shop,
    location_province_id: idOf(province),
    location_city_id: idOf(city),
    location_district_id: idOf(district),
    location_village_id: idOf(village),
    postal_code: textOf(village.postal_code),
    shop_profile_picture: textOf(shop.shop_profile_picture),
    shop_cover_image: textOf(shop.shop_cover_image),
    shop_logo_url: textOf(shop.shop_logo_url),
    shop_logo_full_url: textOf(shop.shop_logo_full_url),
  };
}
