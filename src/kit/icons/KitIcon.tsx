import type { ReactNode } from 'react';
import { Icon as Glyph, type GlyphName } from './Glyph';

/** What every icon input of the kit takes: a glyph's name, a ready element, or a function that draws one. */
export type IconSpec = GlyphName | Exclude<ReactNode, string> | ((color: string, size: number) => ReactNode);

type Props = { icon: IconSpec; color?: string; size?: number };

/** For pieces that are handed their icon. Who knows the glyph's name draws the `Icon` of Glyph.tsx. */
export function Icon({ icon, color = '', size = 20 }: Props): ReactNode {
  if (icon === undefined || icon === null || icon === '') return null;
  if (typeof icon === 'function') return icon(color, size);
  return typeof icon === 'string' ? <Glyph name={icon} size={size} color={color} /> : icon;
}
