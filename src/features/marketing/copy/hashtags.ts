import { capitalised } from '@/lib/text/capitalised';
import type { AppLocale } from '@/lib/texts';
import { channelMeta } from './channels';

const CHANNEL_HASHTAGS = new Map([
  ['instagram', ['instashop', 'instapromo', 'explorepage', 'endorse']],
  ['tiktok', ['tiktokshop', 'racuntiktok', 'fyp', 'tiktokmademebuyit']],
  ['facebook', ['facebookshop', 'marketplace']],
  ['other', ['shopping']],
]);

const LANGUAGE_HASHTAGS: Record<AppLocale, string[]> = {
  id: ['promo', 'diskon', 'belanjaonline', 'olshop', 'jualan', 'produklokal', 'umkm', 'flashsale'],
  en: ['sale', 'discount', 'shopnow', 'onlineshop', 'deals', 'shopsmall', 'newarrival', 'limitedoffer'],
};

/** Turns "kaos polos" into "KaosPolos". */
const toHashtagToken = (text = '') => (text.match(/[\p{L}\p{N}]+/gu) ?? []).map(capitalised).join('');

type HashtagInput = Partial<Record<'productName' | 'promoLabel' | 'shopName' | 'keywords' | 'channel', string>> & {
  language?: AppLocale;
};

/** Returns hashtags for the names and keywords first, then general hashtags, up to the limit of the channel. */
export function generateHashtags({ keywords = '', channel = 'instagram', language = 'id', ...names }: HashtagInput): string[] {
  const shopTags = [names.productName, names.promoLabel, names.shopName, ...keywords.split(/[,\n]/)].map(toHashtagToken);
  const hashtags = new Map<string, string>();
  for (const tag of [...shopTags, ...(CHANNEL_HASHTAGS.get(channel) ?? []), ...LANGUAGE_HASHTAGS[language]])
    if (tag && !hashtags.has(tag.toLowerCase())) hashtags.set(tag.toLowerCase(), `#${tag}`);
  return [...hashtags.values()].slice(0, channelMeta(channel).hashtagCount);
}

export const splitHashtags = (text?: string | null): string[] => text?.match(/\S+/g) ?? [];
