/*
 * Builds the colours and fonts for a navigator from a theme. The font faces come from the look
 * store at the moment of the call, so the record must be built again when they change.
 */
import { useThemeLook } from './active';
import type { PosTheme } from './PosTheme';

/** Returns the colours and fonts of the navigator, or null for the classic theme, which keeps the navigator's defaults. */
export function navigationThemeFor(theme?: PosTheme | null, primary?: string | null, background?: string | null) {
  if (!theme || theme.id === 'classic') return null;
  const { colors, dark } = theme;
  const { faces } = useThemeLook.getState();
  // With synthetic faces the weight is passed on; otherwise the family alone selects it, so the
  // weight is "normal".
  const font = (fontFamily: string, weight: '500' | '700') => ({
    fontFamily,
    fontWeight: faces.synthetic ? weight : ('normal' as const),
  });
  return {
    dark,
    colors: {
      primary: primary || '#4945FF',
      background: background || colors.pageBg,
      card: colors.surface,
      text: colors.text,
      border: colors.border,
      notification: '#EF4444',
    },
    fonts: {
      regular: { fontFamily: faces.regular, fontWeight: 'normal' as const },
      medium: font(faces.medium, '500'),
      bold: font(faces.bold, '700'),
      heavy: font(faces.bold, '700'),
    },
  };
}
