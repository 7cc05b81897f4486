import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconSpec } from './icons/KitIcon';
import { useUi } from './KitProvider';
import { raised } from './surface';
import { Tap } from './Tap';
import { Text } from './Text';

export type SegmentOption<Key extends string | number> = {
  key: Key;
  label?: string;
  icon?: IconSpec;
  /** The name for screen readers. Set this for an icon without a label. */
  accessibilityLabel?: string;
};

type Props<Key extends string | number> = {
  options: readonly SegmentOption<Key>[];
  value?: Key | null;
  onChange: (key: Key) => void;
  style?: StyleProp<ViewStyle>;
};

export function Segmented<Key extends string | number>({ options, value, onChange, style }: Props<Key>) {
  const ui = useUi();
  const { color, face, size } = ui;
  const corner = Math.min(ui.radius.button, 16);
  return (
    <View accessibilityRole="tablist" style={[styles.track, { borderRadius: corner }, raised(ui), style]}>
      {options.map(({ key, label, icon, accessibilityLabel = label }) => {
        const selected = key === value;
        const fg = selected ? color.onInk : color.muted;
        return (
          <Tap
            key={String(key)}
            onPress={() => onChange(key)}
            accessibilityRole="tab"
            accessibilityLabel={accessibilityLabel}
            accessibilityState={{ selected }}
            style={[styles.segment, { borderRadius: Math.max(0, corner - 4) }, selected && { backgroundColor: color.ink }]}
          >
            {!!icon && (
              <View style={!!label && styles.icon}>
                <Icon icon={icon} size={15} color={fg} />
              </View>
            )}
            {!!label && (
              <Text numberOfLines={1} style={[styles.label, face.bold, { fontSize: size.small, color: fg }]}>
                {label}
              </Text>
            )}
          </Tap>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', padding: 4 },
  segment: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: 10,
  },
  icon: { marginRight: 6 },
  label: { flexShrink: 1 },
});
