import Feather from '@expo/vector-icons/Feather';
import { memo } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { late } from '../late';
import { LEGACY_TO_FEATHER, MATERIAL_FALLBACK } from './legacyGlyphs';

/** Any name will do; the editor offers those of the Feather set. */
export type GlyphName = keyof typeof Feather.glyphMap | (string & {});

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
const MaterialGlyph = late<GlyphProps>(
  async () => (await import('./MaterialGlyph')).default,
  ({ size }) => <View style={{ width: size, height: size }} />,
);

/** Every named glyph of the app, in the line style of the Feather set. This is the `Icon` that screens draw. */
export const Icon = memo(function Icon({ name, ...look }: GlyphProps) {
  const feather = toFeather(name);
  // A glyph is a character without a meaning: read aloud, it would garble the name of what it stands in.
  const rest = { ...look, 'aria-hidden': true };
  if (feather) return <Feather name={feather as keyof typeof Feather.glyphMap} {...rest} />;
  return <MaterialGlyph name={String(name ?? '')} {...rest} />;
});
