import { splitHashtags } from './copy/hashtags';
import type { MarketingPost, PostPayload } from './records';

export const POST_STATUS_OPTIONS = [
  { value: 'draft', label: 'Draft' },
  { value: 'scheduled', label: 'Scheduled' },
  { value: 'posted', label: 'Posted' },
];

export const hashtagsOf = (post: Pick<MarketingPost, 'hashtags' | 'hashtags_text'>): string[] =>
  post.hashtags?.length ? post.hashtags : splitHashtags(post.hashtags_text);

/** A stored post as an update sends it back: whole, with its times untouched. */
export const postPayload = (post: MarketingPost): PostPayload => ({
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

export const postedPayload = (post: MarketingPost, now: number): PostPayload => ({
  ...postPayload(post),
  status: 'posted',
  published_at: post.published_at || new Date(now).toISOString(),
});
