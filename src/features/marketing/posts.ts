import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { formatClock, readLocalClock, TIME_PATTERN } from '@/lib/time/dates';
import { CHANNEL_OPTIONS } from './copy/channels';
import { splitHashtags } from './copy/hashtags';
import type { MarketingPost, PostPayload } from './records';

export const POST_STATUS_OPTIONS = [
  { value: 'draft', label: 'Draft' },
  { value: 'scheduled', label: 'Scheduled' },
  { value: 'posted', label: 'Posted' },
];

export const POST_FILTERS = {
  channel: { label: 'Filter Channel', options: [{ value: 'all', label: 'All Channels' }, ...CHANNEL_OPTIONS] },
  status: { label: 'Filter Status', options: [{ value: 'all', label: 'All Statuses' }, ...POST_STATUS_OPTIONS] },
};

/** Returns a text like "instagram · Promo Gajian". */
export const originOf = (post: MarketingPost): string => joinWithDots(post.channel || 'unknown', post.campaign_name);

/** Formats a time in the phone's time zone. Returns an empty text if the time is missing or unreadable. */
export function localTime(text: string | null | undefined, locale: AppLocale): string {
  const clock = readLocalClock(text);
  return clock ? formatClock(clock, `D MMM YYYY, ${TIME_PATTERN[locale]}`, locale) : '';
}

export const hashtagsOf = (post: Pick<MarketingPost, 'hashtags' | 'hashtags_text'>): string[] =>
  post.hashtags?.length ? post.hashtags : splitHashtags(post.hashtags_text);

/** Returns all fields that an update of a stored post must send, with its times unchanged. */
export const postPayload = (post: Partial<MarketingPost>): PostPayload => ({
  campaign_id: post.campaign_id ?? null,
  template_id: post.template_id ?? null,
  marketing_link_id: post.marketing_link_id ?? null,
  channel: post.channel || 'other',
  status: post.status || 'draft',
  headline: post.headline ?? null,
  caption: post.caption ?? null,
  cta: post.cta ?? null,
  hashtags: hashtagsOf(post),
  scheduled_at: post.scheduled_at ?? null,
  published_at: post.published_at ?? null,
});

export const postedAt = ({ published_at }: Partial<PostPayload>, now: number) => ({
  status: 'posted',
  published_at: published_at || new Date(now).toISOString(),
});
