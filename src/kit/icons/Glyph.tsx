import Feather from '@expo/vector-icons/Feather';
import { memo } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { late } from '../late';
import { LEGACY_TO_FEATHER, MATERIAL_FALLBACK } from './legacyGlyphs';

/** Accepts any text, but code editors suggest the names of the Feather set. */
export type GlyphName = keyof typeof Feather.glyphMap | (string & {});

const isFeather = (name: string): name is keyof typeof Feather.glyphMap => Object.hasOwn(Feather.glyphMap, name);

/** Returns the Feather glyph for a name, or null if the glyph is from the Material set or unknown. */
export function toFeather(name: unknown): string | null {
  const text = String(name ?? '');
  if (MATERIAL_FALLBACK.has(text)) return null;
  if (Object.hasOwn(LEGACY_TO_FEATHER, text)) return LEGACY_TO_FEATHER[text];
  return isFeather(text) ? text : null;
}

export type GlyphProps = { name: unknown; size?: number; color?: string; style?: StyleProp<TextStyle> };

/** The Material set is large and only few icons need it, so the set is loaded with the first of these icons. */
const MaterialGlyph = late<GlyphProps>(
  async () => (await import('./MaterialGlyph')).default,
  ({ size }) => <View style={{ width: size, height: size }} />,
);

export const Icon = memo(function Icon({ name, ...glyphProps }: GlyphProps) {
  const featherName = toFeather(name);
  // Hide the icon from screen readers, because it is a character without a meaning.
  const iconProps = { ...glyphProps, 'aria-hidden': true };
  if (featherName) return <Feather name={featherName as keyof typeof Feather.glyphMap} {...iconProps} />;
  return <MaterialGlyph name={String(name ?? '')} {...iconProps} />;
});
