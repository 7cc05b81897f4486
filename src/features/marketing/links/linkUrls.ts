import { appEnv } from '@/core/config/appEnv';
import { slug } from '@/lib/text/slug';
import type { TrackedLink } from '../records';

const SHORT_LINK_BASE = appEnv.baseApiUrl.replace(/\/+$/, '');
const ABSOLUTE = /^https?:\/\//i;

/** The medium of a link in an A/B test is this text and the letter of the variant, such as "ab_a". */
export const AB_MEDIUM_PREFIX = 'ab_';

/** Returns the complete URL of a short link, or an empty text if there is none. `text` can be a complete URL or a path. */
export function resolveShortUrl(text?: string | null): string {
  const shortUrl = text?.trim() ?? '';
  if (!shortUrl || ABSOLUTE.test(shortUrl)) return shortUrl;
  return `${SHORT_LINK_BASE}${shortUrl.startsWith('/') ? '' : '/'}${shortUrl}`;
}

export const linkUrl = (link: Pick<TrackedLink, 'short_url' | 'slug'>): string =>
  resolveShortUrl(link.short_url) || `${SHORT_LINK_BASE}/m/${link.slug ?? ''}`;

export const slugify = (text: string): string => slug(text, '-');

type UtmTags = Partial<Record<'source' | 'medium' | 'campaign' | 'channel', string | null>>;

/** Adds the same tracking tags as the back end. An invalid URL is returned unchanged. */
export function buildUtmUrl(target: string, { source, medium, campaign, channel }: UtmTags): string {
  const address = target.trim();
  if (!address) return '';
  try {
    const url = new URL(ABSOLUTE.test(address) ? address : `https://${address}`);
    const tags = { utm_source: source, utm_medium: medium, utm_campaign: campaign, utm_content: channel };
    for (const [name, value] of Object.entries(tags)) if (value?.trim()) url.searchParams.set(name, slugify(value));
    return url.toString();
  } catch {
    return address;
  }
}
