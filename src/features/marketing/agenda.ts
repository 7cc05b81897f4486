import { localDate, readLocalInstant } from '@/lib/dates';
import type { MarketingPost } from './records';

export const isPosted = (post: MarketingPost): boolean => post.status?.toLowerCase() === 'posted';

/** How many posts still wait, and how many of those are for today or for an earlier day of the phone's calendar. */
export function agendaCounts(posts: readonly MarketingPost[], now: number) {
  const today = localDate(now);
  const waiting = posts.filter((post) => !isPosted(post) && post.scheduled_at);
  const days = waiting.flatMap((post) => readLocalInstant(post.scheduled_at) ?? []).map((instant) => localDate(instant));
  return {
    scheduledCount: waiting.length,
    dueToday: days.filter((day) => day === today).length,
    overdue: days.filter((day) => day < today).length,
  };
}
