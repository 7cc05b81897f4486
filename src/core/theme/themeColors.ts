/*
 * Offers the token colors under the names that dashboard components use, for the light and the
 * dark palette. `useTheme` picks one of the two sets by the current scheme.
 */
import type { UiTokens } from '@/lib/look/uiTokens';
import { useColorScheme } from './colorModeStore';
import { BENTO, MIDNIGHT, UI_FONTS, type UiPalette } from './palettes';
import { uiTokens } from './tokens';

/**
 * Derived from the returned object, so a color added there is part of the type at once.
 */
export type ThemeColors = ReturnType<typeof themeColors>;

function themeColors(palette: UiPalette) {
  // `undefined` selects the default primary color. The signature requires fonts, but only `color`
  // is read from the result. Mind the names below: `textMuted` takes the token `faint`, and
  // `textSecondary` takes `muted`.
  const { color }: UiTokens = uiTokens(palette, undefined, UI_FONTS.plusJakarta);
  return {
    text: color.text,
    textStrong: color.text,
    textMuted: color.faint,
    textSecondary: color.muted,
    background: color.page,
    backgroundElement: color.surface,
    backgroundSelected: color.primarySoft,
    accent: palette.dark ? color.accent : color.primary,
    accentStrong: color.accent,
    accentMuted: color.primarySoft,
    accentSoft: color.primarySofter,
    border: color.line,
    cardBorder: palette.dark ? color.line : 'transparent',
    surface: color.subtle,
    surfaceHigh: color.track,
    neutralSoft: color.subtle,
    success: color.success,
    successSoft: color.successSoft,
    successInk: color.success,
    warning: color.warning,
    warningSoft: color.warningSoft,
    warningInk: color.warning,
    danger: color.danger,
    dangerSoft: color.dangerSoft,
    dangerInk: color.danger,
    info: color.info,
    infoSoft: color.infoSoft,
    onAccent: color.onPrimary,
    shimmer: palette.shimmer.highlight,
    skeleton: palette.shimmer.base,
    tileInk: color.ink,
    onTileInk: color.onInk,
    onTileInkMuted: color.inkMuted,
    highlight: color.highlight,
    onHighlight: color.onHighlight,
    divider: color.divider,
    overlay: color.overlay,
  };
}

/**
 * Both sets are built once, when the module loads. `useTheme` therefore returns the same object
 * until the scheme changes.
 */
export const Colors = { light: themeColors(BENTO), dark: themeColors(MIDNIGHT) };

export const useTheme = (): ThemeColors => Colors[useColorScheme()];
