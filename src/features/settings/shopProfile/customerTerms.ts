import { t } from '@/core/i18n/translate';
import type { ShopProfileForm } from '@/core/shop/profileForm';
import { cleanWebAddress } from '@/lib/links/webAddress';
import type { AppLocale } from '@/lib/texts';
import '@/texts/settings/shopRules';
import { isWholeBetween, toFlag, trimmedOrNull } from './formParts';

export const MAX_TERMS_VERSION = 32;
export const MAX_TERMS_URL = 512;

const cleanTermsUrl = (text: string) => cleanWebAddress(text, { schemes: ['http', 'https'], max: MAX_TERMS_URL });
export const isValidTermsUrl = (text: string): boolean => Boolean(cleanTermsUrl(text));

/** Returns the text of the first error in the terms for customers. */
export function validateR19Settings(form: ShopProfileForm, locale: AppLocale): string | null {
  if (!form.consent_supported) return null;
  const version = form.customer_terms_version.trim();
  const address = form.customer_terms_url.trim();
  if (version.length > MAX_TERMS_VERSION) return t(locale, 'r19.terms.versionInvalid');
  if (address && !isValidTermsUrl(address)) return t(locale, 'r19.terms.urlInvalid');
  if (version && !address) return t(locale, 'r19.terms.urlRequired');
  if (form.customer_min_age.trim() && !isWholeBetween(form.customer_min_age, 13, 21)) return t(locale, 'r19.terms.ageInvalid');
  return null;
}

export function r19ShopPayload(form: ShopProfileForm, { canWriteTrust }: { canWriteTrust: boolean }) {
  const consent = form.consent_supported && {
    attendee_label: trimmedOrNull(form.attendee_label),
    customer_terms_version: trimmedOrNull(form.customer_terms_version),
    // Send the cleaned URL, because a link with invisible characters would not work.
    customer_terms_url: cleanTermsUrl(form.customer_terms_url) || null,
    customer_min_age: form.customer_min_age.trim() ? Number(form.customer_min_age) : null,
  };
  const trust = form.trust_supported &&
    canWriteTrust && {
      reports_enabled: toFlag(form.reports_enabled),
      ...(form.is_multivendor && {
        seller_profile_private: toFlag(form.seller_profile_private),
        seller_hide_unverified: toFlag(form.seller_hide_unverified),
      }),
    };
  return { ...consent, ...trust };
}
