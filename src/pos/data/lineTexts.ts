import { mainImage, markedImage } from '@/lib/links/mainImage';
import { posDateFormat } from './posDate';

/** Texts and pictures for the lines of carts and orders. */

type Amount = number | string | null;

export type LineSession = {
  session_name?: string | null;
  start_time?: string | null;
  end_time?: string | null;
  remaining_capacity?: number | null;
  is_available?: boolean | null;
  unavailable_reason?: string | null;
};

export type LineBooking = {
  booking_date?: string | null;
  booking_session_id?: number | string | null;
  booking_sessions?: LineSession | null;
  /** The start and end of an appointment, which has no session. */
  booking_start?: string | null;
  booking_end?: string | null;
};

type LinePictures = {
  product_varian_id?: number | string | null;
  product_variants?: { url?: string | null } | null;
  products?: { product_images?: { is_main?: number | string | boolean | null; url?: string | null }[] | null } | null;
};

/** Returns the variant's picture, or else the product's main picture. */
export function linePicture({ product_varian_id, product_variants, products }: LinePictures): string | undefined {
  return (product_varian_id && product_variants?.url) || markedImage(products?.product_images)?.url || undefined;
}

/** Returns the same picture as `linePicture`, or else any other picture of the product. */
export const anyLinePicture = (line: LinePictures): string | undefined =>
  linePicture(line) ?? mainImage(line.products?.product_images)?.url ?? undefined;

/** The price of one unit with its add-ons. */
export const unitAmount = ({ price, addon_price }: { price?: Amount; addon_price?: Amount }): number =>
  (Number(price) || 0) + (Number(addon_price) || 0);

/** Formats "09:30:00" as "09.30". */
export const formatSessionHour = (time?: string | null): string => (time || '-').slice(0, 5).replace(':', '.');

/** Returns a text such as "09.00-10.30", or an empty text if the start or the end is missing. */
export const sessionHours = (session: LineSession | null | undefined, separator = '-'): string =>
  session?.start_time && session.end_time ? [session.start_time, session.end_time].map(formatSessionHour).join(separator) : '';

/** Returns the time of the appointment. If the line is no appointment, returns the time of its booked session. */
export function lineHours({ booking_start, booking_end, booking_sessions }: LineBooking, separator?: string): string {
  if (!booking_start) return sessionHours(booking_sessions, separator);
  return sessionHours({ start_time: booking_start, end_time: booking_end }, separator) || formatSessionHour(booking_start);
}

export const isSessionFull = (session?: LineSession | null): boolean =>
  session?.is_available === false && session.unavailable_reason === 'session_full';

type BookingTextOptions = {
  /** Adds the number of free places, and says if the session is full. */
  slots?: boolean;
  t?: (text: string) => string;
};

/** Returns a text such as "05 Mar 2024 • Morning • 09.00-10.30", or an empty text if the line has no date. */
export function bookingText(line: LineBooking, { slots = false, t = (text) => text }: BookingTextOptions = {}): string {
  const { booking_date, booking_session_id, booking_sessions: session } = line;
  if (!booking_date) return '';
  const freePlaces = session?.remaining_capacity;
  return [
    posDateFormat(booking_date.slice(0, 10), 'DD MMM YYYY'),
    session?.session_name || (booking_session_id && `${t('Session')} #${booking_session_id}`),
    lineHours(line),
    slots && freePlaces !== undefined && freePlaces !== null && `${freePlaces} slot`,
    slots && isSessionFull(session) && t('Full Booked'),
  ]
    .filter(Boolean)
    .join(' • ');
}
