import { localDate } from '@/lib/dates';
import type { MarketingPost } from './records';

/** A time as marketing records hold it. One without a zone was typed by a person, and is read on the phone's own clock. */
export function instantOf(text?: string | null): number | undefined {
  const instant = Date.parse(text?.trim().replace(/^(\d{4}-\d\d-\d\d) /, '$1T') ?? '');
  return Number.isNaN(instant) ? undefined : instant;
}

export const isPosted = (post: MarketingPost): boolean => post.status?.toLowerCase() === 'posted';

/** How many posts still wait, and how many of those are for today or for an earlier day of the phone's calendar. */
export function agendaCounts(posts: readonly MarketingPost[], now: number) {
  const today = localDate(now);
  const waiting = posts.filter((post) => !isPosted(post) && post.scheduled_at);
  const days = waiting.flatMap((post) => instantOf(post.scheduled_at) ?? []).map((instant) => localDate(instant));
  return {
    scheduledCount: waiting.length,
    dueToday: days.filter((day) => day === today).length,
    overdue: days.filter((day) => day < today).length,
  };
}
