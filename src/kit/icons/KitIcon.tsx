import type { ReactNode } from 'react';
import { Icon as Glyph, type GlyphName } from './Glyph';

export type IconSpec = GlyphName | Exclude<ReactNode, string> | ((color: string, size: number) => ReactNode);

type Props = { icon: IconSpec; color?: string; size?: number };

/** Draws the `icon` prop of a component. If you know the name of the glyph, use the `Icon` of Glyph.tsx. */
export function Icon({ icon, color = '', size = 20 }: Props): ReactNode {
  if (icon === undefined || icon === null || icon === '') return null;
  if (typeof icon === 'function') return icon(color, size);
  return typeof icon === 'string' ? <Glyph name={icon} size={size} color={color} /> : icon;
}
