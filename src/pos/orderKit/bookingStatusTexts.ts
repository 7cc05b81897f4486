import { isRecord } from '@/lib/net/http';
import { trimmed } from '@/lib/net/responseBody';
import type { PosBooking, PosOrder, PosOrderLine } from '@/pos/data/orderRecord';

const STATUSES = ['BOOKED', 'COMPLETED', 'CANCELED', 'NO_SHOW'] as const;
const NO_SHOW_PARTIES = ['CUSTOMER', 'PROVIDER'] as const;

export const CANCELED_BY_LABELS = {
  CUSTOMER: 'Canceled by the customer',
  MERCHANT: 'Canceled by the shop',
  SELLER: 'Canceled by the provider',
  PROVIDER: 'Canceled by the provider',
  SYSTEM: 'Canceled automatically',
};
const CANCEL_SOURCES = Object.keys(CANCELED_BY_LABELS) as (keyof typeof CANCELED_BY_LABELS)[];

export type BookingOutcome = {
  status: (typeof STATUSES)[number] | null;
  canceledBy: (typeof CANCEL_SOURCES)[number] | null;
  noShowParty: (typeof NO_SHOW_PARTIES)[number] | null;
};

type Line = PosOrderLine | null | undefined;
type OrderStatus = string | null;

const toCode = (value: unknown) => trimmed(value).toUpperCase();
const firstValid = <Code extends string>(accepted: readonly Code[], ...values: unknown[]) =>
  (values.map(toCode).find((value) => accepted.includes(value as Code)) as Code | undefined) ?? null;

export function bookingOf(line: Line): PosBooking | null {
  const bookings = line?.booking_details ?? line?.booking;
  return [bookings].flat().find(isRecord) ?? null;
}

export function attendeeName(line: Line): string {
  const booking = bookingOf(line);
  const names = [line?.attendee_name, line?.attendee?.name, booking?.attendee_name, booking?.attendee?.name];
  return names.map(trimmed).find(Boolean) ?? '';
}

export function orderAttendeeNames(order?: PosOrder | null): string[] {
  const lines = Array.isArray(order?.sales_detail) ? order.sales_detail : [];
  return [...new Set(lines.map(attendeeName).filter(Boolean))];
}

export const attendeeLabel = (shop?: { attendee_label?: string | null } | null): string =>
  trimmed(shop?.attendee_label) || 'Attendee';

export function bookingOutcome(line: Line, orderStatus: OrderStatus = null): BookingOutcome {
  const booking = bookingOf(line);
  const status = firstValid(STATUSES, booking?.status, line?.booking_status);
  return {
    status: status === 'BOOKED' && toCode(orderStatus) === 'DELIVERED' ? 'COMPLETED' : status,
    canceledBy: firstValid(CANCEL_SOURCES, booking?.canceled_by, line?.canceled_by),
    noShowParty: firstValid(NO_SHOW_PARTIES, booking?.no_show_party, line?.no_show_party),
  };
}

type OutcomeTone = 'danger' | 'warning' | 'success' | '';

function outcomeOf(line: Line, orderStatus: OrderStatus): { label: string; tone: OutcomeTone } {
  const { status, canceledBy, noShowParty } = bookingOutcome(line, orderStatus);
  const cancelLabel = canceledBy ? CANCELED_BY_LABELS[canceledBy] : '';
  if (status === 'CANCELED') return { label: cancelLabel || 'Canceled', tone: 'danger' };
  if (status === 'COMPLETED') return { label: 'Completed', tone: 'success' };
  if (status !== 'NO_SHOW') return { label: status ? '' : cancelLabel, tone: '' };
  return noShowParty === 'PROVIDER'
    ? { label: 'Provider did not attend', tone: 'danger' }
    : { label: 'Customer did not come', tone: 'warning' };
}

export const outcomeLabel = (line: Line, orderStatus: OrderStatus = null) => outcomeOf(line, orderStatus).label;
export const outcomeTone = (line: Line, orderStatus: OrderStatus = null) => outcomeOf(line, orderStatus).tone;

/** Returns the details that a receipt prints below a booked line. */
export function receiptLineDetails(
  line: Line,
  t = (text: string) => text,
  attendeeWord = 'Attendee',
  orderStatus: OrderStatus = null,
): string[] {
  const [name, outcome] = [attendeeName(line), outcomeLabel(line, orderStatus)];
  return [name && `  ${t(attendeeWord)}: ${name}`, outcome && `  ${t(outcome)}`].filter(Boolean);
}
