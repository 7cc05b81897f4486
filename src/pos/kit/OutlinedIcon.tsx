import type { ComponentType } from 'react';
import { late } from '@/kit/late';

type GlyphSet = ComponentType<{ name: string; size: number; color: string }>;

/** An icon of the large Material set, which is loaded when one of its icons first appears. */
export const OutlinedIcon = late(async () => (await import('@expo/vector-icons/MaterialCommunityIcons')).default as GlyphSet);
