/*
 * Draws a label in the look that the style kit gives for its tone, with an optional prefix and dot
 * before the text.
 */
import { memo } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from '@/pos/ui/native';
import type { OrderStyleKit, Tone } from './OrderStyleKit';

type Props = {
  os: OrderStyleKit;
  tone?: Tone;
  label: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
};

export const OrderBadge = memo(function OrderBadge({ os, tone = 'neutral', label, style, textStyle, numberOfLines = 1 }: Props) {
  // The caller's `style` and `textStyle` come after the kit's own below, so they win. An empty
  // prefix must become false there, because React Native cannot render a bare string inside a
  // View.
  const { box, text, prefix, prefixStyle, dot } = os.badge(tone);
  return (
    <View style={[box, style]}>
      {!!prefix && (
        <Text aria-hidden style={prefixStyle}>
          {prefix}
        </Text>
      )}
      {dot && <View style={dot} />}
      <Text numberOfLines={numberOfLines} style={[{ flexShrink: 1 }, text, textStyle]}>
        {label}
      </Text>
    </View>
  );
});
