import { laidOver, legibleOn } from '@/lib/look/colour';
import { buildUiTokens, type UiTokens } from '@/lib/look/uiTokens';
import { type FontFaces, useThemeLook } from '@/pos/theme/active';
import { onPrimary } from '@/pos/theme/fills';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { fs, pageColor } from '@/pos/theme/readers';

/** Returns the theme's colours with an opaque surface, so that texts behind bars and sheets do not shine through. */
function solidColors(theme: PosTheme, primary: string) {
  const { colors } = theme;
  const pageBg = pageColor(theme, primary);
  return { ...colors, pageBg, surface: laidOver(pageBg, colors.surface) };
}

/** Adjusts the text colours until each is readable on all its backgrounds. */
function readableTexts({ color, dark }: UiTokens) {
  const { page, surface, subtle } = color;
  const readable = (text: string, ...backgrounds: string[]) =>
    legibleOn(
      backgrounds.map((background) => laidOver(surface, background)),
      text,
      dark,
    );
  return {
    muted: readable(color.muted, page, surface, subtle),
    faint: readable(color.faint, page, surface),
    accent: readable(color.accent, page, surface, color.primarySoft),
    success: readable(color.success, page, surface, color.successSoft),
    warning: readable(color.warning, page, surface, color.warningSoft),
    danger: readable(color.danger, page, surface, color.dangerSoft),
    info: readable(color.info, page, surface, color.infoSoft),
  };
}

const builtTokens = new Map<string, UiTokens>();

/** Returns the tokens of a theme in the shop's colour. Equal arguments return the same object. */
export function uiTokens(theme: PosTheme, primary = '#4945FF', faces: FontFaces = useThemeLook.getState().faces): UiTokens {
  const key = [theme.id, primary, faces.bold].join('|');
  let tokens = builtTokens.get(key);
  if (!tokens) {
    tokens = buildUiTokens({ ...theme, colors: solidColors(theme, primary) }, primary, faces, {
      onPrimary: onPrimary(primary, theme),
      scale: (size) => fs(theme, size),
      buttonHeight: Math.max(46, theme.layout.buttonHeight ?? 0),
    });
    const border = { ...tokens.border, borderStyle: theme.paper?.dash };
    tokens = { ...tokens, border, color: { ...tokens.color, ...readableTexts(tokens) } };
    builtTokens.set(key, tokens);
  }
  return tokens;
}
