import type { UiTokens } from '@/lib/look/uiTokens';

/** Returns a shadow and a border for elements in the shop's colour, if the theme is dark or has thick borders. */
export const outline = ({ dark, border, lift }: UiTokens) => (dark || border.borderWidth > 1) && [lift, border];
