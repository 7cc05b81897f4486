import type { UiTokens } from '@/lib/look/uiTokens';

/** A line around things in the shop's colour: as thick as the theme's others, and in the dark, where that colour may be darker still. */
export const outline = ({ dark, border, lift }: UiTokens) => (dark || border.borderWidth > 1) && [lift, border];
