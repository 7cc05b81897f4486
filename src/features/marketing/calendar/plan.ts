import type { AppLocale } from '@/lib/texts';
import { formatWib, HOUR, readLocalInstant, toWibParts, wibToIso } from '@/lib/time/dates';
import { dayOfTime, defaultSchedule, isPosted, MORNING } from '../agenda';
import { hashtagsOf, postPayload } from '../posts';
import type { MarketingPost, PostPayload } from '../records';

/**
 * The calendar sorts posts into days of the phone's time zone. Users see and type planned times in western Indonesian time (WIB).
 */

export function wibText(text: string, locale: AppLocale): string {
  const instant = readLocalInstant(text);
  return instant === undefined ? text : formatWib(new Date(instant).toISOString(), locale);
}

/** Groups published posts by the day of publication, and others by the planned day. The earliest post of a day comes first. */
export function postsByDay(posts: readonly MarketingPost[]) {
  const byDay = new Map<string, MarketingPost[]>();
  const timeOf = (post: MarketingPost) => post.published_at || post.scheduled_at;
  const startOf = (post: MarketingPost) => readLocalInstant(timeOf(post)) ?? 0;
  for (const post of [...posts].sort((one, other) => startOf(one) - startOf(other))) {
    const day = dayOfTime(timeOf(post));
    if (day) byDay.set(day, [...(byDay.get(day) ?? []), post]);
  }
  return byDay;
}

/** A post that is planned for today is not overdue until the day is over. */
export function statusChip(post: MarketingPost, today: string) {
  if (isPosted(post)) return { key: 'posted', tone: 'success' } as const;
  if (!post.scheduled_at) return { key: 'draft', tone: 'neutral' } as const;
  if ((dayOfTime(post.scheduled_at) ?? today) < today) return { key: 'overdue', tone: 'danger' } as const;
  return { key: 'scheduled', tone: 'lavender' } as const;
}

export const shareTextOf = (post: MarketingPost): string =>
  [
    post.caption,
    hashtagsOf(post)
      .map((tag) => tag.replace(/^#?/, '#'))
      .join(' '),
  ]
    .filter(Boolean)
    .join('\n\n');

/** Returns the planned time of a stored post, and the whole post as `stored`, because an update sends all fields. */
export function scheduleValues(post?: MarketingPost) {
  const planned = readLocalInstant(post?.scheduled_at);
  return {
    id: post?.id,
    title: post?.headline || post?.campaign_name,
    stored: postPayload(post ?? {}),
    ...(planned === undefined ? { date: '', time: '' } : toWibParts(planned)),
  };
}

type Schedule = ReturnType<typeof scheduleValues>;

export const instantOf = ({ date, time }: Pick<Schedule, 'date' | 'time'>) => wibToIso(date.trim(), time.trim());

/** An unedited time is sent as stored, with its seconds. */
export function schedulePayload({ stored, date, time }: Schedule): PostPayload {
  const typedTime = instantOf({ date, time });
  const storedTime = readLocalInstant(stored.scheduled_at);
  const isUnchanged = typedTime && storedTime !== undefined && storedTime - (storedTime % 60_000) === Date.parse(typedTime);
  return { ...stored, status: 'scheduled', scheduled_at: isUnchanged ? stored.scheduled_at : typedTime };
}

export const BLANK_PLAN = { channel: 'instagram', headline: '', caption: '', date: '', time: '' };
export type Plan = typeof BLANK_PLAN;

/** Returns an empty plan with a suggested time. */
export function planValues(day: string, today: string, now: number): Plan {
  if (day === today) return { ...BLANK_PLAN, ...toWibParts(new Date(now + HOUR).setMinutes(0, 0, 0)) };
  if (day < today) return { ...BLANK_PLAN, ...defaultSchedule(now) };
  return { ...BLANK_PLAN, date: toWibParts(Date.parse(`${day}T12:00`)).date, time: MORNING };
}

/** Without a date, the post is a draft. Otherwise, returns null if the date or time is invalid. */
export function planPayload({ channel, headline, caption, date, time }: Plan): PostPayload | null {
  const scheduled_at = wibToIso(date.trim(), time.trim() || MORNING);
  if (date.trim() && !scheduled_at) return null;
  return {
    campaign_id: null,
    template_id: null,
    marketing_link_id: null,
    channel,
    status: scheduled_at ? 'scheduled' : 'draft',
    headline: headline.trim(),
    caption: caption.trim() || null,
    cta: null,
    hashtags: [],
    scheduled_at,
    published_at: null,
  };
}
