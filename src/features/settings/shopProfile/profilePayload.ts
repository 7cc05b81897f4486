import type { ShopProfileForm } from '@/core/shop/profileForm';
import { M1_LABEL_KEYS } from '@/core/shop/shopWords';
import { clamp } from '@/lib/numbers/number';
import { r19ShopPayload } from './customerTerms';
import { isBookingType, leadingWhole, toFlag } from './formParts';
import { type ModuleFlags, m1LabelPayload } from './moduleLabels';
import { r18ShopPayload } from './sellerSettings';

function commissionOf({ seller_commission_type, seller_commission_value }: ShopProfileForm): number {
  const max = seller_commission_type === 'PERCENT' ? 100 : Number.MAX_SAFE_INTEGER;
  return clamp(Number(seller_commission_value.replace(',', '.')) || 0, 0, max);
}

const sellerSettings = (form: ShopProfileForm) => ({
  seller_approval_mode: form.seller_approval_mode,
  seller_commission_type: form.seller_commission_type,
  seller_commission_value: commissionOf(form),
  seller_min_withdrawal: leadingWhole(form.seller_min_withdrawal),
  seller_fulfillment_mode: form.seller_fulfillment_mode,
  seller_product_moderation: toFlag(form.seller_product_moderation),
  seller_contact_visible: toFlag(form.seller_contact_visible),
});

export type UserRights = { owner: boolean; canWriteTrust: boolean; flags: ModuleFlags };

export function buildShopProfileUpdate(
  form: ShopProfileForm,
  { owner, canWriteTrust, flags }: UserRights,
  storedThreshold = '0',
) {
  // If the shop has no threshold for low stock, do not save the threshold 0 when the user edits another field.
  const staysWithoutThreshold = storedThreshold === '' && form.low_stock_default === '';
  return {
    shop_name: form.shop_name,
    shop_type: form.shop_type,
    shop_language: form.shop_language,
    shop_currency: form.shop_currency,
    shop_username: form.shop_username,
    shop_email: form.shop_email,
    shop_phone: form.shop_phone,
    shop_address: form.shop_address,
    latitude: form.latitude || null,
    longitude: form.longitude || null,
    shop_bio: form.shop_bio,
    shop_instagram: form.shop_instagram,
    shop_facebook: form.shop_facebook,
    main_color: form.main_color,
    second_color: form.second_color,
    ecommerce_theme: form.ecommerce_theme || 'default',
    storefront_theme: form.storefront_theme || 'classic',
    timezone: form.timezone,
    location_village_id: form.location_village_id ?? null,
    is_use_stock: toFlag(form.is_use_stock),
    is_watermark_product_image: toFlag(form.is_watermark_product_image),
    is_multivendor: toFlag(form.is_multivendor),
    ...(form.is_multivendor && sellerSettings(form)),
    ...r18ShopPayload(form, { owner, isBookingShop: isBookingType(form) }),
    ...r19ShopPayload(form, { canWriteTrust }),
    ...m1LabelPayload(form, flags),
    ...(form.low_stock_supported && {
      ...(!staysWithoutThreshold && { low_stock_default: leadingWhole(form.low_stock_default) }),
      low_stock_alerts: toFlag(form.low_stock_alerts),
    }),
    shop_profile_picture: form.shop_profile_picture || null,
    shop_cover_image: form.shop_cover_image || null,
    shop_logo_url: form.shop_logo_url || null,
    shop_logo_full_url: form.shop_logo_full_url || null,
  };
}

/** Fields that other pages read from the session, so a save must update them there at once. */
const SESSION_FIELDS: readonly string[] = [
  ...['timezone', 'is_multivendor', 'is_use_stock', 'reports_enabled'],
  ...['attendee_label', 'customer_terms_version', 'customer_min_age'],
  ...M1_LABEL_KEYS,
];

export const sessionFieldsOf = (body: object) =>
  Object.fromEntries(Object.entries(body).filter(([field]) => SESSION_FIELDS.includes(field)));
