import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { GlyphProps } from '@/kit/icons/Glyph';

export type MockGlyphName = keyof typeof MaterialIcons.glyphMap;

/** An icon in a preview. The previews use the Material icons, and an unknown name is a type error. */
export const MockGlyph = (props: GlyphProps & { name: MockGlyphName }) => <MaterialIcons {...props} />;
