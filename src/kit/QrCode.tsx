import { useMemo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { qrDrawing } from '@/lib/barcode/qr';
import { useTranslatedProps } from './KitProvider';

type Props = {
  value: string;
  /** The width of the square, including the quiet zone. */
  size: number;
  quietZone?: number;
  color?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
};

/** Draws the code on white in every theme, because cameras need the contrast. */
export function QrCode({ value, size, quietZone = 8, color = '#000', style, ...labelProps }: Props) {
  const { accessibilityLabel } = useTranslatedProps(labelProps);
  const drawing = useMemo(() => qrDrawing(value, size, quietZone), [value, size, quietZone]);
  if (!drawing) return null;
  return (
    <View
      accessible={!!accessibilityLabel}
      role={accessibilityLabel ? 'img' : undefined}
      accessibilityLabel={accessibilityLabel}
      style={[{ width: size, height: size, backgroundColor: '#fff' }, style]}
    >
      <Svg width={size} height={size} viewBox={drawing.viewBox}>
        <Path d={drawing.path} fill={color} />
      </Svg>
    </View>
  );
}
