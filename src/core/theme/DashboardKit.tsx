/*
 * Wraps its children in a `KitProvider` whose tokens follow the color mode and the font theme, so
 * a change in either store re-renders it with other tokens.
 */
import type { ReactNode } from 'react';
import { KitProvider, type KitRules } from '@/kit/KitProvider';
import { useColorScheme } from './colorModeStore';
import { useFontThemeStore } from './fontThemeStore';
import { BENTO, MIDNIGHT, PRIMARY, UI_FONTS } from './palettes';
import { uiTokens } from './tokens';

const RULES: KitRules = {
  lineHeights: true,
  smallButtonRadius: 14,
  chipRole: 'button',
  chosenCount: ({ color }) => ({ bg: color.highlight, fg: color.onHighlight }),
  errorLabels: true,
};

/** Gives the components of `src/kit` the look of the dashboard. */
export function DashboardKit({ children }: { children: ReactNode }) {
  const palette = useColorScheme() === 'dark' ? MIDNIGHT : BENTO;
  const fontTheme = useFontThemeStore((state) => state.fontTheme);
  // `UI_FONTS` is keyed by plain strings, so no type error tells you that a font theme has no
  // entry; it would show Plus Jakarta.
  const ui = uiTokens(palette, PRIMARY, UI_FONTS[fontTheme] ?? UI_FONTS.plusJakarta);
  return (
    <KitProvider ui={ui} rules={RULES}>
      {children}
    </KitProvider>
  );
}
