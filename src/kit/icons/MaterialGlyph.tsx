import Feather from '@expo/vector-icons/Feather';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { GlyphProps } from './Glyph';

/**
 * A glyph of the Material set; a name that it does not know either draws a circle. Only `Icon` may load this: imported by a
 * page as well, it would come with every start.
 */
export default function MaterialGlyph({ name, ...rest }: GlyphProps) {
  if (!Object.hasOwn(MaterialIcons.glyphMap, String(name))) return <Feather name="circle" {...rest} />;
  return <MaterialIcons name={name as keyof typeof MaterialIcons.glyphMap} {...rest} />;
}
