/*
 * Works out where a booked service takes place and turns that into labels, receipt lines and error
 * texts. The order's mode is normalized first and gates the rest: an address is returned just for
 * AT_CUSTOMER and a link just for ONLINE, whatever else the order carries. receiptLines joins both
 * results, and absent data comes back as null or an empty string.
 */
import { readJsonRecord } from '@/lib/net/json';
import { rowsOf, trimmed } from '@/lib/net/responseBody';
import type { PosOrder } from '@/pos/data/orderRecord';
import { refusalCode, textOfCode } from '@/pos/data/refusal';
import { asItIs } from '@/pos/phrases/translate';
import { bookingOf } from './bookingStatusTexts';

const MODES = ['AT_CUSTOMER', 'AT_PROVIDER', 'ONLINE'] as const;
type Mode = (typeof MODES)[number];
type Order = PosOrder | null | undefined;

const MODE_LABELS: Record<Mode, string> = {
  AT_CUSTOMER: "At the customer's place",
  AT_PROVIDER: "At the provider's place",
  ONLINE: 'Online session',
};

const ERROR_MESSAGES: Record<string, string> = {
  SERVICE_MODE_MIXED: 'Services with different locations cannot be in one order. Book them separately.',
  SERVICE_ADDRESS_INVALID: 'The service address is incomplete. Add the recipient, phone and address.',
  SERVICE_ADDRESS_REQUIRED: 'This service needs an address.',
  NOT_BOOKING_SHOP: 'Service locations are only for booking shops.',
  BOOKING_SHOP_ONLY: 'This is only available for booking shops.',
  INVALID_MEETING_URL: 'The meeting link must start with https:// and be a real address.',
};

/**
 * Empty text must be caught first, because Number('') is 0, a real coordinate. '-6.2' gives -6.2,
 * while '12a' gives null.
 */
const degrees = (value: unknown): number | null => (trimmed(value) && Number.isFinite(Number(value)) ? Number(value) : null);

/**
 * Case and outer blanks do not matter, so ' online ' gives ONLINE. An unknown mode gives null,
 * which counts as having no service information.
 */
const normalizeMode = (value: unknown): Mode | null => MODES.find((mode) => mode === trimmed(value).toUpperCase()) ?? null;

function modeLabel(value: unknown): string {
  const mode = normalizeMode(value);
  return mode ? MODE_LABELS[mode] : '';
}

const hasServiceInfo = (order: Order): boolean => normalizeMode(order?.service_mode) !== null;

function serviceAddress(order: Order) {
  if (normalizeMode(order?.service_mode) !== 'AT_CUSTOMER') return null;
  const place = readJsonRecord(order?.delivery_address_snapshot);
  // Without an address line the recipient and phone are dropped too, so the receipt keeps just the
  // service line.
  if (!place || !trimmed(place.address)) return null;
  return {
    recipient: trimmed(place.recipient_name),
    phone: trimmed(place.phone),
    address: trimmed(place.address),
    notes: trimmed(place.notes),
    latitude: degrees(place.latitude),
    longitude: degrees(place.longitude),
  };
}

/** Returns the order's meeting link, or the first link of its lines. Links without HTTPS are ignored. */
function meetingUrl(order: Order): string {
  if (normalizeMode(order?.service_mode) !== 'ONLINE') return '';
  const lineLinks = rowsOf(order?.sales_detail).flatMap((line) => [line.meeting_url, bookingOf(line)?.meeting_url]);
  // The order of this list is the priority: the order's own link, its booking's link, then those
  // of the sale lines.
  const links = [order?.meeting_url, order?.booking_details?.meeting_url, ...lineLinks].map(trimmed);
  // An unusable link is passed over and the search goes on. The pattern accepts HTTPS in capitals
  // but no blank inside the link.
  return links.find((link) => /^https:\/\/\S+$/i.test(link)) ?? '';
}

function receiptLines(order: Order, translate = asItIs): string[] {
  if (!hasServiceInfo(order)) return [];
  const place = serviceAddress(order);
  const link = meetingUrl(order);
  // The final filter removes empty entries, so missing notes leave no blank line; a missing phone
  // leaves 'Rina' without a slash.
  return [
    `${translate('Service')}: ${translate(modeLabel(order?.service_mode))}`,
    ...(place ? [[place.recipient, place.phone].filter(Boolean).join(' / '), place.address, place.notes] : []),
    link && `${translate('Meeting link')}: ${link}`,
  ].filter(Boolean);
}

function errorMessage(refusal: unknown, translate = asItIs): string {
  // When no text belongs to the code, the caller gets an empty string.
  const text = textOfCode(ERROR_MESSAGES, refusalCode(refusal));
  return text ? translate(text) : '';
}

/** Rules for the place of a booked service: the customer's address, the provider's address, or online. */
export const serviceLocationRules = {
  MODES,
  MODE_LABELS,
  ERROR_MESSAGES,
  normalizeMode,
  modeLabel,
  hasServiceInfo,
  serviceAddress,
  meetingUrl,
  receiptLines,
  errorMessage,
};
