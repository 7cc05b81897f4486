import { isRecord, parseJson } from '@/lib/net/http';

export type Point = { lat: number; lng: number };

export function parseCoord(text: string | null | undefined): number | undefined {
  return text?.trim() && Number.isFinite(Number(text)) ? Number(text) : undefined;
}

export const coordKey = (lat: number | undefined, lng: number | undefined): string =>
  lat === undefined || lng === undefined ? '' : `${lat},${lng}`;

/** Writes a coordinate without an exponent and with at most seven decimals, which is a precision of about a centimetre. */
export const toCoordString = (degrees: number): string => (Number(degrees.toFixed(7)) || 0).toFixed(7).replace(/\.?0+$/, '');

const isWithin = (value: unknown, max: number): value is number => typeof value === 'number' && Math.abs(value) <= max;

/** Returns the point in a message of the map page, or undefined if the message contains no valid point. */
export function readPinChange(text: string): Point | undefined {
  const message = parseJson(text);
  if (!isRecord(message) || message.type !== 'change') return undefined;
  const { lat, lng } = message;
  return isWithin(lat, 90) && isWithin(lng, 180) ? { lat, lng } : undefined;
}
