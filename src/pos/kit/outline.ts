import type { UiTokens } from '@/lib/look/uiTokens';

/** For a box that is filled with the shop's colour. */
export const outline = ({ dark, border, lift }: UiTokens) => (dark || border.borderWidth > 1) && [lift, border];
