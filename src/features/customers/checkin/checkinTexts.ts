import { r18CodeMessage } from '@/core/api/errorTexts';
import { t } from '@/core/i18n/translate';
import { whatsappUrl } from '@/lib/links/phone';
import type { AppLocale } from '@/lib/texts';
import '@/texts/customers/checkins';
import type { Completion } from './api';

export const checkinReasonLabel = (code: string | null | undefined, locale: AppLocale): string =>
  code ? t(locale, `m1.ck.reason.${code}`) || code : '';

export const whatsappLink = (phone: unknown): string | null => whatsappUrl(phone, { leastDigits: 6 });

type Notice = { variant: 'success' | 'info' | 'warning'; message: string };

/** Returns the message after a customer was marked as present. If the booking is not completed, the message says so. */
export function attendNotice(completion: Completion | null | undefined, locale: AppLocale): Notice {
  if (!completion || completion.completed || completion.already_completed)
    return { variant: 'success', message: t(locale, 'm1.ck.ro.attendDone') };
  const code = completion.code || '–';
  if (code === 'COMPLETE_TOO_EARLY') return { variant: 'info', message: t(locale, 'm1.ck.ro.later') };
  return { variant: 'warning', message: t(locale, 'm1.ck.ro.noComplete', { reason: r18CodeMessage(code, locale) ?? code }) };
}
