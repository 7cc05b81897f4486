import { t } from '@/core/i18n/translate';
import type { ShopProfileForm } from '@/core/shop/profileForm';
import { LABEL_MAX_LENGTH, M1_LABEL_KEYS } from '@/core/shop/shopWords';
import type { AppLocale } from '@/lib/texts';
import '@/texts/settings/shopRules';
import { isBookingType, trimmedOrNull } from './formParts';

export type ModuleFlags = { passesOn: boolean; checkinOn: boolean };

export function visibleM1Labels(form: ShopProfileForm, { passesOn, checkinOn }: ModuleFlags) {
  const isVisible = {
    pass_label: passesOn,
    holder_label: passesOn,
    checkin_label: checkinOn,
    resource_label: passesOn && isBookingType(form),
  };
  return M1_LABEL_KEYS.filter((field) => form.m1_labels_supported && isVisible[field]);
}

export const validateM1Labels = (form: ShopProfileForm, flags: ModuleFlags, locale: AppLocale): string | null =>
  visibleM1Labels(form, flags).some((field) => form[field].trim().length > LABEL_MAX_LENGTH)
    ? t(locale, 'r18.label.tooLong', { n: LABEL_MAX_LENGTH })
    : null;

/** Leaves out hidden labels, so that the back end keeps their stored values. */
export const m1LabelPayload = (form: ShopProfileForm, flags: ModuleFlags) =>
  Object.fromEntries(visibleM1Labels(form, flags).map((field) => [field, trimmedOrNull(form[field])]));
