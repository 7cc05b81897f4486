/** Options for fields in which the back end stores a code. Options that no page uses yet are in `ui/shelf/options`. */

export type Option<T> = { readonly label: string; readonly value: T };

export const options = <T extends string | number | boolean>(values: Record<string, T>): readonly Option<T>[] =>
  Object.entries(values).map(([label, value]) => ({ label, value }));

export const SELLER_STATUS = { ACTIVE: 'ACTIVE', PENDING: 'PENDING', SUSPENDED: 'SUSPENDED', REJECTED: 'REJECTED' } as const;
export type SellerStatus = keyof typeof SELLER_STATUS;
export const SELLER_STATUS_OPTIONS = options({
  Active: SELLER_STATUS.ACTIVE,
  Pending: SELLER_STATUS.PENDING,
  Suspended: SELLER_STATUS.SUSPENDED,
  Rejected: SELLER_STATUS.REJECTED,
});

/** In older seller records, the status is a number instead of a name. */
const SELLER_STATUS_BY_VALUE: Record<string, SellerStatus> = {
  ...SELLER_STATUS,
  '0': 'SUSPENDED',
  '1': 'ACTIVE',
  '2': 'SUSPENDED',
};
export const normalizeSellerStatus = (value: unknown): SellerStatus =>
  SELLER_STATUS_BY_VALUE[
    String(value ?? '')
      .trim()
      .toUpperCase()
  ] ?? 'PENDING';

export const REWARD_TYPE = { COUPON: 'COUPON', POINT: 'POINT' } as const;
export const REWARD_TYPE_OPTIONS = options({ Coupon: REWARD_TYPE.COUPON, Point: REWARD_TYPE.POINT });
/** Customers can exchange their points only for coupons. */
export const POINT_REWARD_TYPE_OPTIONS = options({ Coupon: REWARD_TYPE.COUPON });

export const ADDON_DEFAULT_OPTIONS = options({ Default: true, Optional: false });

export const SHOP_TYPE = { RETAIL: 'RETAIL', FNB: 'FNB', BOOKING: 'BOOKING', DIGITAL: 'DIGITAL', RENTAL: 'RENTAL' } as const;
export const SHOP_TYPE_OPTIONS = options({
  Retail: SHOP_TYPE.RETAIL,
  'F&B': SHOP_TYPE.FNB,
  Booking: SHOP_TYPE.BOOKING,
  Digital: SHOP_TYPE.DIGITAL,
  Rental: SHOP_TYPE.RENTAL,
});

export const SHOP_LANGUAGE = { EN: 'EN', ID: 'ID' } as const;
export const SHOP_LANGUAGE_OPTIONS = options({ English: SHOP_LANGUAGE.EN, Indonesia: SHOP_LANGUAGE.ID });
export const SHOP_CURRENCY_OPTIONS = options({ 'Rupiah (Rp)': 'Rp', 'US Dollar ($)': '$' });

export const SHOP_LINK_LAYOUT_STYLE_OPTIONS = options({
  Stack: 'stack',
  'Stack wide': 'stack-wide',
  Split: 'split',
  Sidebar: 'sidebar',
  'Card grid': 'card-grid',
  Minimal: 'minimal',
  Magazine: 'magazine',
  Newspaper: 'newspaper',
  Poster: 'poster',
  Compact: 'compact',
});
export const SHOP_LINK_THEME_OPTIONS = options({
  Default: 'default',
  Ocean: 'ocean',
  Sunset: 'sunset',
  Forest: 'forest',
  Midnight: 'midnight',
  Rose: 'rose',
  Amber: 'amber',
  Mint: 'mint',
  Slate: 'slate',
  Neon: 'neon',
  Lavender: 'lavender',
  Cocoa: 'cocoa',
  Arctic: 'arctic',
  Coral: 'coral',
  Mono: 'mono',
  Royal: 'royal',
  Ember: 'ember',
  Citrus: 'citrus',
  Dusk: 'dusk',
  Blossom: 'blossom',
});

export const AI_PROVIDER_OPTIONS = options({
  OpenAI: 'openai',
  Anthropic: 'anthropic',
  Google: 'google',
  DeepSeek: 'deepseek',
  OpenRouter: 'openrouter',
  'Custom (OpenAI-compatible)': 'custom_openai',
});
export const AI_AUTH_TYPE_OPTIONS = options({
  None: 'none',
  'Bearer token': 'bearer',
  'API key header': 'x-api-key',
  'Custom header': 'header',
});
export const AI_ACCESS_MODE_OPTIONS = options({ 'Read only': 'read_only', 'Read & write': 'read_write' });
