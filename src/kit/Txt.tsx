import type { TextProps, TextStyle } from 'react-native';
import type { UiTokens } from '@/lib/look/uiTokens';
import { useKitRules, useUi } from './KitProvider';
import { Text } from './Text';

export type TxtVariant =
  'display' | 'title' | 'heading' | 'body' | 'bodyBold' | 'small' | 'smallBold' | 'muted' | 'tiny' | 'label';

/** The style of a short text in a box of a fixed size. Centres the text and removes the padding that Android adds. */
export const CENTER_TEXT: TextStyle = { includeFontPadding: false, textAlign: 'center', textAlignVertical: 'center' };

export function txtStyle({ color, face, size }: UiTokens, variant: TxtVariant = 'body'): TextStyle {
  switch (variant) {
    case 'display':
      return {
        ...face.bold,
        fontSize: size.display,
        lineHeight: Math.round(size.display * 1.2),
        letterSpacing: -0.8,
        color: color.text,
      };
    case 'title':
      return {
        ...face.bold,
        fontSize: size.title,
        lineHeight: Math.round(size.title * 1.3),
        letterSpacing: -0.4,
        color: color.text,
      };
    case 'heading':
      return {
        ...face.bold,
        fontSize: size.heading,
        lineHeight: Math.round(size.heading * 1.3),
        letterSpacing: -0.2,
        color: color.text,
      };
    case 'bodyBold':
      return { ...face.bold, fontSize: size.body, lineHeight: 20, color: color.text };
    case 'small':
      return { ...face.medium, fontSize: size.small, lineHeight: 17, color: color.muted };
    case 'smallBold':
      return { ...face.bold, fontSize: size.small, lineHeight: 17, color: color.text };
    case 'muted':
      return { ...face.regular, fontSize: size.body, lineHeight: 20, color: color.muted };
    case 'tiny':
      return { ...face.medium, fontSize: size.tiny, lineHeight: 15, color: color.muted };
    case 'label':
      return {
        ...face.bold,
        fontSize: size.tiny,
        lineHeight: 15,
        letterSpacing: 0.6,
        textTransform: 'uppercase',
        color: color.muted,
      };
    default:
      return { ...face.regular, fontSize: size.body, lineHeight: 20, color: color.text };
  }
}

type Props = TextProps & { v?: TxtVariant; color?: string };

export function Txt({ v, color, style, ...rest }: Props) {
  const ui = useUi();
  const { lineHeights } = useKitRules();
  const variantStyle = txtStyle(ui, v);
  // Remove the line height from `variantStyle` itself. In a browser, an `undefined` in a later style would not override it.
  if (!lineHeights) variantStyle.lineHeight = undefined;
  return <Text style={[variantStyle, color ? { color } : null, style]} {...rest} />;
}
