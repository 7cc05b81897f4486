/*
 * Turns the outcome of a tracking request into either a record or an error text, and reads the
 * parcel's status and events from that record. `readTracking` comes first; the two readers after
 * it take an optional record, so its result can go to them even after a failure.
 */
import { rowsOf } from '@/lib/net/responseBody';
import type { PosResult } from '@/pos/data/request';

type Texts<Name extends string> = Partial<Record<Name, string | null>>;

export type TrackingEvent = Texts<'updated_at' | 'date' | 'time' | 'status' | 'note'>;

/** Couriers use different names for the same field. */
export type TrackingRecord = Texts<'waybill_id' | 'waybillId'> & {
  status?: unknown;
  courier?: Texts<'company' | 'name'> | null;
  destination?: Texts<'contact_name' | 'address'> | null;
  history?: TrackingEvent[] | null;
  trackings?: TrackingEvent[] | null;
  data?: { history?: TrackingEvent[] | null } | null;
};

export type Tracking = { record?: TrackingRecord; error?: string };

/**
 * Skips empty strings and values of other types, so `firstText('', true, 'Lost')` gives "Lost".
 */
const firstText = (...values: unknown[]) => values.find((value): value is string => typeof value === 'string' && value !== '');

export function readTracking({ data, response, error }: PosResult<TrackingRecord>): Tracking {
  const failed = (...reasons: unknown[]) => ({ error: firstText(...reasons) ?? 'Failed to load tracking' });
  if (error || !response) return failed(error?.response?.data?.error, error?.message);
  // Only a strict `false` means refusal here, because `status` may also hold the parcel's status
  // as a text.
  if (response.success === false || response.status === false) return failed(response.error, response.message);
  return { record: data ?? (response as TrackingRecord) };
}

/** Returns the parcel's status, or undefined if `status` is the success flag of the response instead of a text. */
export const parcelStatus = (record?: TrackingRecord) => firstText(record?.status);

/**
 * An empty `history` array is truthy, so the later sources are not tried after it.
 */
export const trackingEvents = (record?: TrackingRecord) => rowsOf(record?.history || record?.trackings || record?.data?.history);

/** Formats "in_transit" as "In Transit". */
export const eventTitle = ({ status }: TrackingEvent): string =>
  status ? status.replaceAll('_', ' ').replace(/\b\w/g, (letter) => letter.toUpperCase()) : 'Update';
