import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { GlyphProps } from '@/kit/icons/Glyph';

export type MockGlyphName = keyof typeof MaterialIcons.glyphMap;

/** The icons of the miniatures are Material ones; a name that the set lacks does not compile. */
export const MockGlyph = (props: GlyphProps & { name: MockGlyphName }) => <MaterialIcons {...props} />;
