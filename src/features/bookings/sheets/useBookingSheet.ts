import { useRef, useState } from 'react';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useIsStillOpen } from '@/ui/crud/useIsStillOpen';
import { useWhileOpen } from '@/ui/crud/useWhileOpen';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/bookingSheets';
import '@/texts/common';
import type { BookingRecord } from '../records/bookingRecord';
import { bookingErrorMessage } from '../records/errors';

export type BookingSheetProps = { open: boolean; booking: BookingRecord; onClose: () => void };

/** What to tell of a write that went well. */
export type Outcome = { message: string; variant?: 'success' | 'warning'; staysOpen?: boolean };

/**
 * What the sheets of a booking have in common: fields that start afresh at each opening, and one write whose failure stands
 * in the sheet. They stay mounted, so one that is closed in mid-request and opened again is still busy.
 */
export function useBookingSheet<Values extends object>(
  props: BookingSheetProps,
  defaults: (booking: BookingRecord) => Values,
  { keepsError = false } = {},
) {
  const { open, onClose } = props;
  const t = useT();
  const locale = useLocaleStore((state) => state.locale);
  const toast = useToast();
  const [sent, setSent] = useState<BookingRecord>();
  // The booking is read again before its write ends: the sheet must not turn against what it has just done.
  const booking = useWhileOpen(open, sent?.id === props.booking.id ? sent : props.booking);

  const subject = open ? `${booking.id} ${booking.date}` : '';
  const fresh = (turn: number) => ({ subject, turn, values: defaults(booking), error: null as string | null });
  const [form, setForm] = useState(() => fresh(0));
  if (form.subject !== subject)
    setForm(open ? { ...fresh(form.turn + 1), error: keepsError ? form.error : null } : { ...form, subject });
  const isStillOpen = useIsStillOpen(String(form.turn), open);
  const close = useRef(onClose);
  close.current = onClose;

  const refuse = (error: string | null) => setForm((now) => ({ ...now, error }));
  const change = (changes: Partial<Values>) => setForm((now) => ({ ...now, values: { ...now.values, ...changes }, error: null }));

  async function submit(write: () => Promise<Outcome>) {
    refuse(null);
    setSent(booking);
    try {
      const { message, variant = 'success', staysOpen } = await write();
      toast[variant](message);
      if (!staysOpen && isStillOpen()) close.current();
    } catch (error) {
      (isStillOpen() ? refuse : toast.error)(bookingErrorMessage(error, locale));
    } finally {
      setSent(undefined);
    }
  }

  const modal = { open, onClose, isSaving: !!sent, errorMessage: form.error, cancelLabel: t('common.cancel') };
  return { t, locale, booking, values: form.values, change, refuse, submit, isStillOpen, modal };
}
