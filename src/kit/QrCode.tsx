import { useMemo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { qrDrawing } from '@/lib/barcode/qr';
import { useWords } from './KitProvider';

type Props = {
  value: string;
  /** The whole square, with its quiet zone. */
  size: number;
  quietZone?: number;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
};

/** Black on white in every theme: cameras need the contrast. */
export function QrCode({ value, size, quietZone = 8, style, ...named }: Props) {
  const { accessibilityLabel } = useWords(named);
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
        <Path d={drawing.path} fill="#000" />
      </Svg>
    </View>
  );
}
