import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { AppImage } from '@/pos/kit/AppImage';

type Props = {
  uri?: string;
  size?: number;
  width?: DimensionValue;
  height?: number;
  radius?: number;
  style?: StyleProp<ViewStyle>;
};

export function OrderThumb({ uri, size = 46, width = size, height = size, radius, style }: Props) {
  const ui = useUi();
  const points = typeof width === 'number' ? width : undefined;
  return (
    <View
      style={[styles.box, { width, height, borderRadius: radius ?? ui.radius.inner, backgroundColor: ui.color.subtle }, style]}
    >
      {uri ? (
        <AppImage source={{ uri }} displayWidth={points ?? 320} alt="product" style={StyleSheet.absoluteFill} />
      ) : (
        <Icon name="shopping-bag" size={Math.round(0.4 * Math.min(points ?? height, height))} color={ui.color.faint} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' } });
