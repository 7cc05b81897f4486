/*
 * Derives the order of the till picker, which puts the default first, and the groups of the
 * storefront picker from the lists of theme ids.
 */
import { DEFAULT_POS_THEME_ID, POS_THEME_IDS, STOREFRONT_THEME_IDS, type StorefrontThemeId } from '@/lib/shop/themeIds';

/** The order and the groups of the themes in the pickers. */

export const POS_THEME_PICKER_ORDER = [DEFAULT_POS_THEME_ID, ...POS_THEME_IDS.filter((id) => id !== DEFAULT_POS_THEME_ID)];

const GROUPED_THEMES: Record<'popular' | 'education' | 'seasonal', StorefrontThemeId[]> = {
  popular: ['classic', 'boutique', 'playful', 'modern', 'market', 'onyx', 'soft', 'catalog', 'feed', 'gallery', 'spotlight'],
  education: ['campus', 'chalkboard', 'notebook', 'crayon', 'playschool', 'academy'],
  seasonal: ['ramadan', 'merdeka', 'megasale'],
};

/**
 * A theme that is not listed above falls into "style", so a new id still appears in the picker.
 */
const groupOf = (theme: StorefrontThemeId) =>
  Object.entries(GROUPED_THEMES).find(([, ids]) => ids.includes(theme))?.[0] ?? 'style';

/**
 * This array sets the order of the groups. Within a group, the order comes from
 * `STOREFRONT_THEME_IDS`, not from the lists above.
 */
export const STOREFRONT_THEME_GROUPS = [
  { id: 'popular', labelKey: 'shopProfile.theme.groupPopular' },
  { id: 'style', labelKey: 'shopProfile.theme.groupStyle' },
  { id: 'education', labelKey: 'shopProfile.theme.groupEducation' },
  { id: 'seasonal', labelKey: 'shopProfile.theme.groupSeasonal' },
].map((group) => ({ ...group, ids: STOREFRONT_THEME_IDS.filter((theme) => groupOf(theme) === group.id) }));
