import Feather from '@expo/vector-icons/Feather';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { GlyphProps } from './Glyph';

/**
 * A glyph of the Material set, or a circle if the name is unknown. Only `Icon` may import this file. If a page imported this file
 * too, the large Material set could be loaded at the start of the app.
 */
export default function MaterialGlyph({ name, ...rest }: GlyphProps) {
  if (!Object.hasOwn(MaterialIcons.glyphMap, String(name))) return <Feather name="circle" {...rest} />;
  return <MaterialIcons name={name as keyof typeof MaterialIcons.glyphMap} {...rest} />;
}
