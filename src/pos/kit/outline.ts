import type { UiTokens } from '@/lib/look/uiTokens';

/** A border for elements in the shop's colour, if the theme has thick borders or is dark, where the element is hard to see. */
export const outline = ({ dark, border, lift }: UiTokens) => (dark || border.borderWidth > 1) && [lift, border];
