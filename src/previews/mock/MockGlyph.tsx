import type MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ComponentType } from 'react';
import type { GlyphProps } from '@/kit/icons/Glyph';
import MaterialGlyph from '@/kit/icons/MaterialGlyph';

export type MockGlyphName = keyof typeof MaterialIcons.glyphMap;

/** The icons of the miniatures are Material ones; a name that the set lacks does not compile. */
export const MockGlyph: ComponentType<GlyphProps & { name: MockGlyphName }> = MaterialGlyph;
