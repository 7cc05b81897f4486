import { DAY, localDate, readLocalInstant, toWibParts } from '@/lib/time/dates';
import type { MarketingPost } from './records';

export const isPosted = (post: MarketingPost): boolean => post.status?.toLowerCase() === 'posted';

/** Returns the date in the phone's time zone. */
export function dayOfTime(text?: string | null): string | undefined {
  const instant = readLocalInstant(text);
  return instant === undefined ? undefined : localDate(instant);
}

export function agendaOf(posts: readonly MarketingPost[], today: string) {
  const unposted = posts.filter((post) => !isPosted(post));
  const scheduled = unposted.filter((post) => post.scheduled_at);
  const datedPosts = scheduled
    .map((post) => ({ post, day: dayOfTime(post.scheduled_at), at: readLocalInstant(post.scheduled_at) ?? 0 }))
    .sort((a, b) => a.at - b.at);
  const postsWhere = (isIncluded: (day: string) => boolean) =>
    datedPosts.filter(({ day }) => day && isIncluded(day)).map(({ post }) => post);
  return {
    lists: {
      due: postsWhere((day) => day <= today),
      upcoming: postsWhere((day) => day > today),
      drafts: unposted.filter((post) => !post.scheduled_at && !post.published_at),
    },
    counts: {
      // Includes posts with an unreadable time, which are in no list.
      scheduledCount: scheduled.length,
      dueToday: postsWhere((day) => day === today).length,
      overdue: postsWhere((day) => day < today).length,
    },
  };
}

export const MORNING = '09:00';

/** The suggested time for a post or broadcast: tomorrow at 9:00 in western Indonesia (WIB). */
export const defaultSchedule = (now: number) => ({ date: toWibParts(now + DAY).date, time: MORNING });
