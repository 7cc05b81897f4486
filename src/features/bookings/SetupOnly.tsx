import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/bookings/bookingWords';
import { useBookingAccess } from './records/access';

/**
 * Shows a set-up page only to users who manage a booking shop. Other users see the reason instead, and the page sends no
 * requests.
 */
export function SetupOnly({ heading, children }: { heading: string; children: ReactNode }) {
  const t = useT();
  const { isBookingShop, canManage } = useBookingAccess();
  if (!isBookingShop) return <ClosedPage heading={heading} icon="calendar" title={t('booking.notBookingShop')} />;
  if (!canManage)
    return <ClosedPage heading={heading} title={t('booking.forbiddenTitle')} description={t('booking.forbiddenDescription')} />;
  return children;
}
