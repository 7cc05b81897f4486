import { t } from '@/core/i18n/translate';
import type { GlyphName } from '@/kit/icons/Glyph';
import { MAP_SEARCH } from '@/lib/links/addresses';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { dotted } from '@/lib/text/dotted';
import type { AppLocale } from '@/lib/texts';
import { formatDay, formatUtcInZone } from '@/lib/time/dates';
import '@/texts/customers/passPayments';
import type { BookingRecord, ServiceAddress } from '../records/bookingRecord';
import { canceledByText } from '../records/bookingTexts';

type Fact = { icon: GlyphName; label: string; value: string; danger?: boolean; phone?: string | null };
type Reading = { locale: AppLocale; zone: string; passWord: string; attendeeWord: string };

const NO_SHOW_LABELS: Record<string, string> = { PROVIDER: 'r19.bk.providerNoShow', CUSTOMER: 'r19.bk.customerNoShow' };

/** Returns the lines that describe a booking. A field without a value gets no line, except the staff member and the customer. */
export function bookingFacts(booking: BookingRecord, { locale, zone, passWord, attendeeWord }: Reading): Fact[] {
  const { status, completed_by_type, no_show_party, duration_minutes, pass } = booking;
  const moment = (stamp?: string | null) => stamp && formatUtcInZone(stamp, locale, zone);
  const fact = (icon: GlyphName, label: string, value: string | false | null | undefined, danger = false): Fact[] =>
    value ? [{ icon, label, value, danger }] : [];
  const say = (key: string, values?: Record<string, string | number>) => t(locale, key, values);
  const length = duration_minutes ? ` (${say('booking.d.duration', { min: duration_minutes })})` : '';

  return [
    fact(
      'check-circle',
      say('r18.cmp.completedRow'),
      status === 'COMPLETED' && dotted(moment(booking.completed_at), completed_by_type && say(`r18.by.${completed_by_type}`)),
    ),
    fact(
      'user-x',
      say(NO_SHOW_LABELS[no_show_party ?? ''] ?? 'r18.ns.row'),
      status === 'NO_SHOW' && moment(booking.no_show_at),
      no_show_party === 'PROVIDER',
    ),
    fact('x-circle', say('r19.bk.canceledRow'), status === 'CANCELED' && canceledByText(booking.canceled_by, locale)),
    fact('message-square', say('r19.bk.reason'), (status === 'CANCELED' || status === 'NO_SHOW') && booking.cancel_reason),
    fact('calendar', say('booking.d.when'), `${formatDay(booking.date, locale)} · ${booking.start}-${booking.end}${length}`),
    fact('clock', say('booking.list.session'), booking.mode === 'SESSION' && booking.session_name),
    fact('user', say('booking.d.staff'), booking.staff?.name || say('booking.list.unassigned')),
    {
      icon: 'user' as const,
      label: say('booking.d.customer'),
      value: booking.customer?.name || say('booking.list.guest'),
      phone: booking.customer?.phone,
    },
    fact(
      'credit-card',
      say('m1.rd.paidWith', { pass: passWord }),
      pass &&
        dotted(
          pass.product_name,
          say(`m1.rd.status.${pass.status}`),
          num(pass.value_amount) && formatCurrency(pass.value_amount),
        ),
    ),
    fact('user-check', attendeeWord, booking.attendee?.name),
  ].flat();
}

/** Returns a link to the map, or null if the address has no valid coordinates. */
export function mapLinkOf({ latitude, longitude }: ServiceAddress): string | null {
  const point = [latitude, longitude].map((part) => (String(part ?? '').trim() === '' ? Number.NaN : Number(part)));
  return point.every(Number.isFinite) && point.some(Boolean) ? `${MAP_SEARCH}${point.join(',')}` : null;
}
