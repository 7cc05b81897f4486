import type { UiTokens } from '@/lib/look/uiTokens';

/** Returns the theme's shadow and border for a box filled with the shop's colour, if the theme is dark or has thick borders. */
export const outline = ({ dark, border, lift }: UiTokens) => (dark || border.borderWidth > 1) && [lift, border];
