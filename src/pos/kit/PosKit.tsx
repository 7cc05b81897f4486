/*
 * Connects the shared components to the till's look: the active theme, colour and faces become
 * tokens, which the provider hands down together with the till's fixed rules.
 */
import type { ReactNode } from 'react';
import { KitProvider, type KitRules } from '@/kit/KitProvider';
import { inTillLanguage } from '@/pos/language/current';
import { useThemeLook } from '@/pos/theme/active';
import { MAX_FONT_SCALE } from '@/pos/ui/native';
import { uiTokens } from './tokens';

/**
 * Defined outside the component, so the provider receives the same object on every render.
 */
const RULES: KitRules = {
  lineHeights: false,
  maxFontScale: MAX_FONT_SCALE,
  smallButtonRadius: Number.POSITIVE_INFINITY,
  chipRole: 'tab',
  chosenCount: ({ color }) => ({ bg: 'rgba(255,255,255,0.18)', fg: color.onInk }),
  errorLabels: false,
  inLanguage: inTillLanguage,
};

/** Provides the active theme in the shop's colour to all components of `src/kit`. */
export function PosKit({ children }: { children: ReactNode }) {
  const { theme, primary, faces } = useThemeLook();
  return (
    <KitProvider ui={uiTokens(theme, primary, faces)} rules={RULES}>
      {children}
    </KitProvider>
  );
}
