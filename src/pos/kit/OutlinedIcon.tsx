import type { ComponentType } from 'react';
import { late } from '@/kit/late';

type GlyphSet = ComponentType<{ name: string; size: number; color: string }>;

/** A glyph of the large outlined set, which is loaded when the first of them is drawn. */
export const OutlinedIcon = late(async () => (await import('@expo/vector-icons/MaterialCommunityIcons')).default as GlyphSet);
