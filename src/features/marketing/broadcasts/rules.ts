/*
 * Decides which actions a broadcast's status permits, how its progress and segment are shown, and
 * which values its forms start with. These are plain functions without state, and callers pass in
 * the current time, so they can be tested with fixed values.
 */
import type { CustomerSegment } from '@/features/customers/segments/api';
import { num } from '@/lib/numbers/number';
import { wibToIso } from '@/lib/time/dates';
import { defaultSchedule } from '../agenda';
import { broadcastRecord, type WaBroadcast } from './api';

export const NAME_MAX = 100;

export const isDraft = ({ status }: WaBroadcast): boolean => status === 'DRAFT';

export const canCancel = ({ status }: WaBroadcast): boolean => ['SCHEDULED', 'SENDING', 'PAUSED_QUOTA'].includes(status ?? '');

/**
 * Both ids are converted because either may be a string. A segment that is not found or has an
 * empty name is shown by its number, such as #5.
 */
export const segmentLabel = (id: WaBroadcast['segment_id'], segments: readonly CustomerSegment[] = []): string =>
  id ? segments.find((segment) => Number(segment.id) === Number(id))?.name || `#${id}` : '-';

/**
 * Returns null when nothing is counted and no total is known, so that the caller can leave out the
 * bar. Negative counts are raised to 0. The widths are divided by the larger of total and done, so
 * together they stay within 100 percent.
 */
export function progressOf(broadcast: WaBroadcast) {
  const counts = [broadcast.total, broadcast.sent_count, broadcast.failed_count, broadcast.skipped_count];
  const [total, sent, failed, skipped] = counts.map((count) => Math.max(0, num(count)));
  const done = sent + failed + skipped;
  if (total === 0 && done === 0) return null;
  // The widths of the progress bar's parts, in percent.
  const widths = [sent, failed, skipped].map((part) => (part / Math.max(total, done, 1)) * 100);
  return { counts: { done, total, sent, failed, skipped }, widths };
}

/**
 * The id is cleared so that the copy does not carry its source's id. A long name can push part of
 * the suffix past the limit.
 */
export const duplicateValues = (source: WaBroadcast, suffix: string) => ({
  ...broadcastRecord.values(source),
  id: undefined,
  name: `${source.name ?? ''} ${suffix}`.trim().slice(0, NAME_MAX),
});

export const sendValues = (now: number, target?: WaBroadcast) => ({
  target,
  mode: 'now' as 'now' | 'schedule',
  ...defaultSchedule(now),
});

/** Returns the typed time. If the time is invalid or past, returns the last part of the error's text key instead. */
export function readSchedule(
  date: string,
  time: string,
  now: number,
): { scheduledAt?: string; errorKey?: 'scheduleInvalid' | 'schedulePast' } {
  const scheduledAt = wibToIso(date.trim(), time.trim());
  if (!scheduledAt) return { errorKey: 'scheduleInvalid' };
  // A time equal to `now` already counts as past.
  return Date.parse(scheduledAt) > now ? { scheduledAt } : { errorKey: 'schedulePast' };
}
