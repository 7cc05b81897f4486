import type { ReactNode } from 'react';
import { useT } from '@/core/i18n/translate';
import { ClosedPage } from '@/ui/ClosedPage';
import '@/texts/bookings/bookingWords';
import { useBookingAccess } from './records/access';

/** Does not render the page for users without access, so that the page sends no requests. */
export function SetupOnly({ heading, children }: { heading: string; children: ReactNode }) {
  const t = useT();
  const { isBookingShop, canManage } = useBookingAccess();
  if (!isBookingShop) return <ClosedPage heading={heading} icon="calendar" title={t('booking.notBookingShop')} />;
  if (!canManage)
    return <ClosedPage heading={heading} title={t('booking.forbiddenTitle')} description={t('booking.forbiddenDescription')} />;
  return children;
}
