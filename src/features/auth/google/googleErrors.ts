/*
 * Finds the text for a failed Google sign-in or sign-up in the language of the user. A known code
 * decides first; for other codes the message that came with the failure is shown, unless it says
 * nothing useful.
 */
import type { Pair } from '@/core/i18n/translate';
import type { AppLocale } from '@/lib/texts';

/**
 * `Partial` makes a lookup with an unknown code possibly undefined, so the compiler demands a
 * check before the text is used. A code without an entry here falls back to its message.
 */
const TEXTS: Partial<Record<string, Pair>> = {
  GOOGLE_LOGIN_DISABLED: {
    id: 'Masuk dengan Google sedang tidak tersedia.',
    en: 'Google sign-in is not available right now.',
  },
  INVALID_GOOGLE_TOKEN: {
    id: 'Gagal masuk dengan Google. Silakan coba lagi.',
    en: 'Google sign-in failed. Please try again.',
  },
  GOOGLE_EMAIL_NOT_VERIFIED: {
    id: 'Alamat email Google kamu belum terverifikasi.',
    en: 'Your Google email address is not verified.',
  },
  GOOGLE_ACCOUNT_MISMATCH: {
    id: 'Email ini terhubung ke akun Google lain. Masuk dengan kata sandi.',
    en: 'This email is linked to a different Google account. Sign in with your password.',
  },
  GOOGLE_LINK_REQUIRES_PASSWORD: {
    id: 'Email ini sudah dipakai akun Korvanta. Masuk dengan kata sandi.',
    en: 'An Korvanta account already uses this email. Sign in with your password.',
  },
  USERNAME_TAKEN: {
    id: 'Username toko ini sudah dipakai. Coba yang lain.',
    en: 'This shop username is already taken. Try another one.',
  },
  EMAIL_TOO_LONG: {
    id: 'Alamat email Google ini terlalu panjang untuk akun Korvanta.',
    en: 'This Google email address is too long for an Korvanta account.',
  },
  SIGNUPS_DISABLED: {
    id: 'Pendaftaran toko baru sedang ditutup.',
    en: 'New shop registration is currently disabled.',
  },
  SIGNUP_TOKEN_INVALID: {
    id: 'Pendaftaran dengan Google kedaluwarsa. Batal, lalu lanjutkan dengan Google lagi.',
    en: 'Google sign-up expired. Cancel, then continue with Google again.',
  },
  EMAIL_TAKEN: {
    id: 'Email ini sudah punya akun Korvanta. Silakan masuk.',
    en: 'This email already has an Korvanta account. Sign in instead.',
  },
  PLAY_SERVICES_NOT_AVAILABLE: {
    id: 'Layanan Google Play tidak tersedia di perangkat ini.',
    en: 'Google Play services are not available on this device.',
  },
};
const GENERAL: Pair = { id: 'Terjadi kesalahan. Silakan coba lagi.', en: 'Something went wrong. Please try again.' };

/** Messages that do not say what has failed. */
const UNCLEAR_MESSAGES = ['', 'error', 'something went wrong'];

/**
 * `field` matters only for `VALIDATION_ERROR`, and `language` has no effect on a message that is
 * passed through.
 */
export function googleErrorText(code: string, message: string, language: AppLocale, field?: string): string {
  // A validation error for `email` gets its own text, because the user cannot correct the Google
  // address in a form. For another field, such as `shop_name`, the code has no entry, so the
  // message is used.
  const knownText = TEXTS[code === 'VALIDATION_ERROR' && field === 'email' ? 'EMAIL_TOO_LONG' : code];
  if (knownText) return knownText[language];
  // Compares the whole message without outer spaces and capitals: ` ERROR ` gives the general
  // text, but `Error 5` would be shown. A message that passes is returned exactly as it came.
  return UNCLEAR_MESSAGES.includes(message.trim().toLowerCase()) ? GENERAL[language] : message;
}
