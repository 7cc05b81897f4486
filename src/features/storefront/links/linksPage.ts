import { rowsOf } from '@/lib/net/responseBody';

export const SOCIAL_LINKS = {
  whatsapp_link: 'WhatsApp',
  facebook_link: 'Facebook',
  instagram_link: 'Instagram',
  email_link: 'Email',
  tiktok_link: 'TikTok',
  twitter_link: 'Twitter',
  telegram_link: 'Telegram',
};
export const SOCIALS = Object.keys(SOCIAL_LINKS) as (keyof typeof SOCIAL_LINKS)[];
const COLOURS = ['custom_primary_color', 'custom_secondary_color', 'custom_text_color'] as const;
const PLAIN_FIELDS = ['title', 'sub_title', 'theme', ...SOCIALS] as const;
const NULL_WHEN_EMPTY = ['layout_style', 'image_url', 'background_url'] as const;

type StoredFields = Record<string, unknown>;
export type ShopWithLinks = { shop_username?: string | null; shop_links?: StoredFields[] | null };
export type CustomLink = { title: string; link: string };

const byField = <Field extends string, Value>(fields: readonly Field[], read: (field: Field) => Value) =>
  Object.fromEntries(fields.map((field) => [field, read(field)])) as Record<Field, Value>;

const textsOf = <Field extends string>(stored: StoredFields | null | undefined, fields: readonly Field[]) =>
  byField(fields, (field) => String(stored?.[field] ?? ''));

export function readLinksPage(shop?: ShopWithLinks | null) {
  const stored = shop?.shop_links?.[0];
  const texts = textsOf(stored, [...PLAIN_FIELDS, ...NULL_WHEN_EMPTY, ...COLOURS]);
  return {
    ...texts,
    shop_username: shop?.shop_username ?? '',
    theme: texts.theme || 'default',
    use_theme_default_colors: !COLOURS.some((field) => texts[field]),
    data_link: rowsOf(stored?.data_link as StoredFields[]).map((link): CustomLink => textsOf(link, ['title', 'link'])),
  };
}

export type ShopLinksPage = ReturnType<typeof readLinksPage>;

export const linksBody = (page: ShopLinksPage) => ({
  ...byField(PLAIN_FIELDS, (field) => page[field]),
  ...byField(NULL_WHEN_EMPTY, (field) => page[field] || null),
  ...byField(COLOURS, (field) => (page.use_theme_default_colors ? null : page[field] || null)),
  data_link: page.data_link.map(({ title, link }) => ({ title, type: 'SINGLE', link })),
});
