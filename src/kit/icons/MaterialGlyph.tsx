import Feather from '@expo/vector-icons/Feather';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { GlyphProps } from './Glyph';

/** Use `Icon` instead. A static import of this file could load the large Material set at the start of the app. */
export default function MaterialGlyph({ name, ...rest }: GlyphProps) {
  if (!Object.hasOwn(MaterialIcons.glyphMap, String(name))) return <Feather name="circle" {...rest} />;
  return <MaterialIcons name={name as keyof typeof MaterialIcons.glyphMap} {...rest} />;
}
