/**
 * Maps the name of an icon to one of a fixed set of drawings, by searching it for words. The
 * patterns are tried from top to bottom, so a specific one has to stand above a broader one:
 * `shopping-cart` has to meet "cart" before "shop". What matches nothing gets `box`.
 */
export type IllustrationName =
  | 'box'
  | 'receipt'
  | 'people'
  | 'tag'
  | 'calendar'
  | 'chart'
  | 'bell'
  | 'search'
  | 'cloud'
  | 'lock'
  | 'sparkle'
  | 'store'
  | 'truck'
  | 'wallet'
  | 'chat'
  | 'image'
  | 'done';

/** The drawing for icon names that contain one of the words. The first match wins. */
const DRAWINGS: [RegExp, IllustrationName][] = [
  [/search|find|zoom/, 'search'],
  [/notif|bell|alarm/, 'bell'],
  [/receipt|payments?$|sale|order|cart|history|fact-check|file-text|clipboard|check-square/, 'receipt'],
  [/group|people|person|badge|staff|account-circle|manage-accounts|^users?\b|user-/, 'people'],
  [
    /sell|tag|label|loyalty|discount|coupon|bolt|emoji-events|workspace-premium|category|rate-review|quiz|design|gift|award|percent|zap|star/,
    'tag',
  ],
  [/event|calendar|date|schedule|today|clock/, 'calendar'],
  [/chart|bar|trending|insights|analytics|leaderboard|activity/, 'chart'],
  [/shipping|truck|delivery|move-to-inbox|swap/, 'truck'],
  [/wallet|account-balance|savings|payment|credit|dollar|briefcase/, 'wallet'],
  [/chat|campaign|forum|whatsapp|sms|mail|webhook|message|volume|share/, 'chat'],
  [/photo|image|carousel|collections/, 'image'],
  [/store|shop|table-restaurant|kitchen|soup|coffee/, 'store'],
  [/lock|key|security|shield/, 'lock'],
  [/auto-awesome|spark|smart/, 'sparkle'],
];

export function illustrationForIcon(iconName?: string | null): IllustrationName {
  // The patterns are in lower case and have no `i` flag, so `SHOPPING-CART` would match nothing
  // without this.
  const name = (iconName ?? '').toLowerCase();
  return DRAWINGS.find(([pattern]) => pattern.test(name))?.[1] ?? 'box';
}
