import Feather from '@expo/vector-icons/Feather';
import { lazy, memo, Suspense } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { LEGACY_TO_FEATHER, MATERIAL_FALLBACK } from './legacyGlyphs';

const isFeather = (name: string): name is keyof typeof Feather.glyphMap => Object.hasOwn(Feather.glyphMap, name);

/** The Feather glyph that a name draws; null where it is a Material one, or none at all. */
export function toFeather(name: unknown): string | null {
  const text = String(name ?? '');
  if (MATERIAL_FALLBACK.has(text)) return null;
  if (Object.hasOwn(LEGACY_TO_FEATHER, text)) return LEGACY_TO_FEATHER[text];
  return isFeather(text) ? text : null;
}

export type GlyphProps = { name: unknown; size?: number; color?: string; style?: StyleProp<TextStyle> };

/** Few glyphs need the Material set, and its table is large: it is loaded when the first of them is drawn. */
const MaterialGlyph = lazy(() => import('./MaterialGlyph'));

/** Every named glyph of the app, in the line style of the Feather set. */
export const Icon = memo(function Icon({ name, ...rest }: GlyphProps) {
  const feather = toFeather(name);
  if (feather) return <Feather name={feather as keyof typeof Feather.glyphMap} {...rest} />;
  return (
    <Suspense fallback={<View style={{ width: rest.size, height: rest.size }} />}>
      <MaterialGlyph name={String(name ?? '')} {...rest} />
    </Suspense>
  );
});
