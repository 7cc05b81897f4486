import { num } from '@/lib/numbers/number';
import { type CsvColumn, safeCell } from '@/lib/text/csv';
import { splitHashtags } from '../../copy/hashtags';
import { hashtagsOf } from '../../posts';
import type { MarketingPost, PostPayload, TrackedLink } from '../../records';

/** The initial values of a new entry in the post log. They come from a generated text or from another post. */
export type PostDraft = Omit<MarketingPost, 'id'>;

export const postValues = (draft: PostDraft) => ({
  channel: draft.channel || 'instagram',
  status: 'draft',
  link: String(draft.marketing_link_id ?? 'none'),
  headline: draft.headline ?? '',
  caption: draft.caption ?? '',
  cta: draft.cta ?? '',
  hashtags: hashtagsOf(draft).join(' '),
  scheduledAt: '',
  publishedAt: '',
});

export const newPostPayload = (values: ReturnType<typeof postValues>, campaignId: number | null): PostPayload => ({
  campaign_id: campaignId,
  template_id: null,
  marketing_link_id: values.link === 'none' ? null : Number(values.link),
  channel: values.channel,
  status: values.status,
  headline: values.headline.trim() || null,
  caption: values.caption.trim() || null,
  cta: values.cta.trim() || null,
  hashtags: splitHashtags(values.hashtags),
  scheduled_at: values.scheduledAt || null,
  published_at: values.publishedAt || null,
});

/** Offers the first 20 links of the campaign, or of the shop if there is no campaign, and also the link of the draft. */
export function linkChoices(links: readonly TrackedLink[], { campaign_id, marketing_link_id }: PostDraft) {
  const first = links.filter((link) => !campaign_id || link.campaign_id === campaign_id).slice(0, 20);
  const offered = links.filter((link) => first.includes(link) || link.id === marketing_link_id);
  return [
    { value: 'none', label: 'None' },
    ...offered.map(({ id, short_url, slug }) => ({ value: String(id), label: short_url || `/m/${slug || '-'}` })),
  ];
}

export const POST_COLUMNS: CsvColumn<MarketingPost>[] = [
  ['Headline', (row) => safeCell(row.headline)],
  ['Channel', (row) => row.channel],
  ['Status', (row) => row.status],
  ['Campaign', (row) => safeCell(row.campaign_name)],
  ['Scheduled', (row) => row.scheduled_at],
  ['Published', (row) => row.published_at],
  ['Link', (row) => row.link_short_url],
  ['Clicks', (row) => num(row.attribution?.clicks_count)],
  ['Orders', (row) => num(row.attribution?.events?.order_created)],
];
