import { t } from '@/core/i18n/translate';
import type { RequiredSellerDocument, ShopProfileForm } from '@/core/shop/profileForm';
import type { AppLocale } from '@/lib/texts';
import '@/texts/settings/shopRules';
import { isWholeBetween, leadingWhole, toFlag, trimmedOrNull } from './formParts';

export const MAX_REQUIRED_DOCUMENTS = 10;
export const MAX_LABEL_LENGTH = 40;
export const MAX_HOLD_DAYS = 60;
export const MAX_VALID_DAYS = 3650;
export const MAX_DOCUMENT_LABEL = 60;
export const MAX_DOCUMENT_KEY = 40;

const DOCUMENT_KEY = /^[a-z0-9_]{1,40}$/;

/** Turns "Kartu Tanda Penduduk (KTP)" into "kartu_tanda_penduduk_ktp". */
export const slugifyDocumentKey = (label: string): string =>
  label
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '_')
    .replace(/^_|_$/g, '')
    .slice(0, MAX_DOCUMENT_KEY);

const hasSellerRules = (form: ShopProfileForm) => form.is_multivendor && form.seller_r18_supported;

/** Returns the text of the first error in the shop's labels or in its rules for sellers. */
export function validateR18Settings(
  form: ShopProfileForm,
  { owner, locale }: { owner: boolean; locale: AppLocale },
): string | null {
  const labels = [form.seller_label, form.service_label, form.address_label, form.attendee_label];
  if (form.labels_supported && labels.some((word) => word.trim().length > MAX_LABEL_LENGTH))
    return t(locale, 'r18.label.tooLong', { n: MAX_LABEL_LENGTH });
  if (!owner || !hasSellerRules(form)) return null;

  if (!isWholeBetween(form.seller_payout_hold_days, 0, MAX_HOLD_DAYS)) return t(locale, 'r18.hold.invalid', { n: MAX_HOLD_DAYS });
  if (form.seller_required_documents.length > MAX_REQUIRED_DOCUMENTS)
    return t(locale, 'r18.docs.max', { n: MAX_REQUIRED_DOCUMENTS });
  const keys = new Set<string>();
  for (const { key, label, valid_days } of form.seller_required_documents) {
    if (!label.trim() || label.trim().length > MAX_DOCUMENT_LABEL) return t(locale, 'r18.docs.labelInvalid');
    if (!DOCUMENT_KEY.test(key)) return t(locale, 'r18.docs.keyInvalid');
    if (keys.has(key)) return t(locale, 'r18.docs.keyDuplicate');
    keys.add(key);
    if (form.trust_supported && valid_days.trim() && !isWholeBetween(valid_days, 1, MAX_VALID_DAYS))
      return t(locale, 'r19.doc.validDaysInvalid');
  }
  return null;
}

function documentRule({ key, label, required, valid_days }: RequiredSellerDocument, withValidity: boolean) {
  const days = withValidity && Number(valid_days);
  return { key, label: label.trim(), required, ...(days ? { valid_days: days } : {}) };
}

/** Returns only fields that the back end supports and this user may change. */
export function r18ShopPayload(form: ShopProfileForm, { owner, isBookingShop }: { owner: boolean; isBookingShop: boolean }) {
  const labels = form.labels_supported && {
    seller_label: trimmedOrNull(form.seller_label),
    service_label: trimmedOrNull(form.service_label),
    address_label: trimmedOrNull(form.address_label),
  };
  const ownersRules = owner && {
    ...(isBookingShop && { seller_can_manage_bookings: toFlag(form.seller_can_manage_bookings) }),
    seller_payout_hold_days: Math.min(leadingWhole(form.seller_payout_hold_days), MAX_HOLD_DAYS),
    seller_required_documents: form.seller_required_documents.map((rule) => documentRule(rule, form.trust_supported)),
    seller_signup_page_enabled: toFlag(form.seller_signup_page_enabled),
  };
  const rules = hasSellerRules(form) && {
    seller_directory_enabled: toFlag(form.seller_directory_enabled),
    ...(form.location_filter_supported && { location_filter_enabled: toFlag(form.location_filter_enabled) }),
    ...ownersRules,
  };
  return { ...labels, ...rules };
}
