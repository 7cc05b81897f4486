import { createContext, type Ref, use } from 'react';
import {
  Text as PlatformText,
  TextInput as PlatformTextInput,
  StyleSheet,
  type TextInputProps,
  type TextProps,
  type TextStyle,
} from 'react-native';
import { type FontFaces, useThemeLook } from '@/pos/theme/active';

/** The largest factor by which the system's font size enlarges the till's texts. Tiles and keys have no space for more. */
export const MAX_FONT_SCALE = 1.15;

/** If this is true, texts do not get the theme's colour, because their background is light in every theme. */
export const PrintSafeContext = createContext(false);

/** True inside a text that already has a colour. A nested text keeps this colour, unless its style sets another one. */
const InTextContext = createContext(false);

const FACES: Record<string, [face: Exclude<keyof FontFaces, 'synthetic'>, weight?: TextStyle['fontWeight']]> = {
  'Lato-Regular': ['regular'],
  'Lato-Medium': ['medium', '500'],
  'Lato-Bold': ['bold', '700'],
  'Lato-Light': ['light', '300'],
  'Lato-Italic': ['italic'],
};

/** Returns the theme's font for one of the Lato names above. The app has no Lato fonts. */
function themedFace(faces: FontFaces, family?: string): TextStyle | undefined {
  const [face, weight] = FACES[family ?? ''] ?? [];
  return face && { fontFamily: faces[face], ...(faces.synthetic && weight && { fontWeight: weight }) };
}

/** A text in the theme's font, if the text's style has one of the Lato names. Most themes also set the default colour. */
export function Text({ style, ...rest }: TextProps) {
  const { faces, theme } = useThemeLook();
  const inherits = use(InTextContext);
  const printed = use(PrintSafeContext);
  const colored = theme.id !== 'classic' && !inherits && !printed;
  const { fontFamily, fontSize = 0, lineHeight = 0 } = StyleSheet.flatten(style) ?? {};
  const cramped = lineHeight > 0 && lineHeight < fontSize * 1.2;
  const text = (
    <PlatformText
      maxFontSizeMultiplier={MAX_FONT_SCALE}
      style={[
        colored && { color: theme.colors.text },
        style,
        themedFace(faces, fontFamily),
        cramped && { lineHeight: Math.ceil(fontSize * 1.3) },
      ]}
      {...rest}
    />
  );
  return colored ? <InTextContext value>{text}</InTextContext> : text;
}

export function TextInput({ style, ...rest }: TextInputProps & { ref?: Ref<PlatformTextInput> }) {
  const faces = useThemeLook((look) => look.faces);
  const { fontFamily } = StyleSheet.flatten(style) ?? {};
  return <PlatformTextInput maxFontSizeMultiplier={MAX_FONT_SCALE} style={[style, themedFace(faces, fontFamily)]} {...rest} />;
}
