import { t } from '@/core/i18n/translate';
import type { GlyphName } from '@/kit/icons/Glyph';
import { MAP_SEARCH } from '@/lib/links/addresses';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { formatDay, formatUtcInZone } from '@/lib/time/dates';
import '@/texts/customers/passPayments';
import type { BookingRecord, ServiceAddress } from '../records/bookingRecord';
import { canceledByText } from '../records/bookingTexts';

type Fact = { icon: GlyphName; label: string; value: string; danger?: boolean; phone?: string | null };
type FactContext = { locale: AppLocale; zone: string; passWord: string; attendeeLabel: string };

const NO_SHOW_LABELS: Record<string, string> = { PROVIDER: 'r19.bk.providerNoShow', CUSTOMER: 'r19.bk.customerNoShow' };

export function bookingFacts(booking: BookingRecord, { locale, zone, passWord, attendeeLabel }: FactContext): Fact[] {
  const { status, completed_by_type, no_show_party, duration_minutes, pass } = booking;
  const formatStamp = (stamp?: string | null) => stamp && formatUtcInZone(stamp, locale, zone);
  const fact = (icon: GlyphName, label: string, value: string | false | null | undefined, danger = false): Fact[] =>
    value ? [{ icon, label, value, danger }] : [];
  const translate = (key: string, values?: Record<string, string | number>) => t(locale, key, values);
  const durationText = duration_minutes ? ` (${translate('booking.d.duration', { min: duration_minutes })})` : '';

  return [
    fact(
      'check-circle',
      translate('r18.cmp.completedRow'),
      status === 'COMPLETED' &&
        joinWithDots(formatStamp(booking.completed_at), completed_by_type && translate(`r18.by.${completed_by_type}`)),
    ),
    fact(
      'user-x',
      translate(NO_SHOW_LABELS[no_show_party ?? ''] ?? 'r18.ns.row'),
      status === 'NO_SHOW' && formatStamp(booking.no_show_at),
      no_show_party === 'PROVIDER',
    ),
    fact('x-circle', translate('r19.bk.canceledRow'), status === 'CANCELED' && canceledByText(booking.canceled_by, locale)),
    fact('message-square', translate('r19.bk.reason'), (status === 'CANCELED' || status === 'NO_SHOW') && booking.cancel_reason),
    fact(
      'calendar',
      translate('booking.d.when'),
      `${formatDay(booking.date, locale)} · ${booking.start}-${booking.end}${durationText}`,
    ),
    fact('clock', translate('booking.list.session'), booking.mode === 'SESSION' && booking.session_name),
    fact('user', translate('booking.d.staff'), booking.staff?.name || translate('booking.list.unassigned')),
    {
      icon: 'user' as const,
      label: translate('booking.d.customer'),
      value: booking.customer?.name || translate('booking.list.guest'),
      phone: booking.customer?.phone,
    },
    fact(
      'credit-card',
      translate('m1.rd.paidWith', { pass: passWord }),
      pass &&
        joinWithDots(
          pass.product_name,
          translate(`m1.rd.status.${pass.status}`),
          num(pass.value_amount) && formatCurrency(pass.value_amount),
        ),
    ),
    fact('user-check', attendeeLabel, booking.attendee?.name),
  ].flat();
}

/** Returns a link to the map, or null if the address has no valid coordinates. */
export function mapLinkOf({ latitude, longitude }: ServiceAddress): string | null {
  const coordinates = [latitude, longitude].map((part) => (String(part ?? '').trim() === '' ? Number.NaN : Number(part)));
  return coordinates.every(Number.isFinite) && coordinates.some(Boolean) ? `${MAP_SEARCH}${coordinates.join(',')}` : null;
}
