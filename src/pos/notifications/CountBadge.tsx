import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { CENTER_TEXT } from '@/kit/Txt';
import { Text } from '@/pos/ui/native';

type Props = {
  count?: number;
  max?: number;
  size?: number;
  square?: boolean;
  /** The colour of a border that separates the badge from the element behind it. */
  borderColor?: string;
  style?: StyleProp<ViewStyle>;
};

/** A number on a red background. The caller sets its position with `style`. */
export function CountBadge({ count = 0, max = 9, size = 18, square, borderColor, style }: Props) {
  const { color, face } = useUi();
  if (!(count > 0)) return null;
  const text = count > max ? `${max}+` : String(count);
  const box = {
    backgroundColor: color.danger,
    minWidth: size,
    height: size,
    borderRadius: square ? 0 : size / 2,
    paddingHorizontal: text.length > 1 ? Math.round(size / 4) : 0,
  };
  return (
    <View style={[styles.badge, box, borderColor ? { borderWidth: 1.5, borderColor } : null, style]}>
      <Text
        allowFontScaling={false}
        numberOfLines={1}
        style={[CENTER_TEXT, face.bold, { fontSize: size > 18 ? 11 : 10, lineHeight: size, color: color.onDanger }]}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
