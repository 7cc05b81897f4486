/** The channels in the order in which the calendar shows them. */
export const CHANNEL_META = {
  instagram: { label: 'Instagram', emoji: '📸', captionLimit: 2200, hashtagCount: 15 },
  tiktok: { label: 'TikTok', emoji: '🎵', captionLimit: 2200, hashtagCount: 6 },
  facebook: { label: 'Facebook', emoji: '👍', captionLimit: 63206, hashtagCount: 4 },
  whatsapp: { label: 'WhatsApp', emoji: '💬', captionLimit: 1000, hashtagCount: 0 },
  other: { label: 'Other', emoji: '🔗', captionLimit: 2200, hashtagCount: 8 },
};

export type Channel = keyof typeof CHANNEL_META;

export const channelMeta = (key?: string | null) =>
  CHANNEL_META[key && Object.hasOwn(CHANNEL_META, key) ? (key as Channel) : 'other'];

/** The channels in the order in which all pages except the calendar offer them. */
export const CHANNEL_OPTIONS = ['instagram', 'facebook', 'whatsapp', 'tiktok', 'other'].map((value) => ({
  value,
  label: channelMeta(value).label,
}));

/** The channels on which the app can publish posts, if the shop has connected an account. */
export const SOCIAL_PLATFORMS = ['instagram', 'facebook', 'tiktok'];
export const PLATFORM_OPTIONS = SOCIAL_PLATFORMS.map((value) => ({ value, label: value }));
