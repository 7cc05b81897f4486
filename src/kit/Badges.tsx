/*
 * Draws three small, static marks: a box with initials, a box with an icon, and a pill with a
 * status. Sizes and colours come from the tokens of the kit's provider, and the two boxes scale
 * their content and corners with `size`. The caller's `style` comes last in each of them, so it
 * can override the defaults.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconSpec } from './icons/KitIcon';
import { useUi } from './KitProvider';
import { useFill } from './surface';
import { Text } from './Text';
import { CENTER_TEXT } from './Txt';
import { type PillTone, pillColors, type WellTone, wellTone } from './tones';

type AvatarProps = {
  /** One or two characters, such as initials. */
  text?: string;
  size?: number;
  /** The colour of the background. */
  color?: string;
  textColor?: string;
  style?: StyleProp<ViewStyle>;
};

export function Avatar({ text, size = 44, color, textColor, style }: AvatarProps) {
  const ui = useUi();
  // An explicit `textColor` wins. With only a custom background, the normal text colour is used,
  // since `onPrimary` is meant for the primary background.
  const fg = textColor ?? (color ? ui.color.text : ui.color.onPrimary);
  // Half the size is the largest useful radius. With an icon radius of 14, a size of 44 gives
  // min(16, 22) = 16, and a size of 24 gives min(16, 12) = 12, a full circle.
  const corner = Math.min(ui.radius.icon + 2, size / 2);
  return (
    <View
      style={[
        styles.centred,
        { width: size, height: size, borderRadius: corner, backgroundColor: color ?? ui.color.primary },
        style,
      ]}
    >
      <Text allowFontScaling={false} style={[CENTER_TEXT, ui.face.bold, { fontSize: Math.round(size * 0.34), color: fg }]}>
        {text}
      </Text>
    </View>
  );
}

type IconWellProps = { icon: IconSpec; tone?: WellTone; size?: number; style?: StyleProp<ViewStyle> };

export function IconWell({ icon, tone = 0, size = 40, style }: IconWellProps) {
  const ui = useUi();
  const { bg, fg } = wellTone(ui, tone);
  // The icon radius applies to a box of 44 and is scaled from there. With a radius of 14, a size
  // of 40 gives 14 * 40 / 44 = 12.7, rounded to 13.
  const corner = Math.round((ui.radius.icon * size) / 44);
  return (
    <View style={[styles.centred, { width: size, height: size, borderRadius: corner, backgroundColor: bg }, style]}>
      <Icon icon={icon} size={Math.round(size * 0.48)} color={fg} />
    </View>
  );
}

type StatusPillProps = { tone?: PillTone; label: string; style?: StyleProp<ViewStyle> };

export function StatusPill({ tone = 'neutral', label, style }: StatusPillProps) {
  const ui = useUi();
  const { bg, fg } = pillColors(ui, tone);
  // On a grey background, a grey pill would look like plain text. `useFill` returns another colour there.
  const fill = useFill();
  // Only the neutral tone takes its background from `useFill`; its text colour still comes from
  // `pillColors`.
  return (
    <View style={[styles.pill, { backgroundColor: tone === 'neutral' ? fill : bg }, style]}>
      <Text numberOfLines={1} style={[CENTER_TEXT, ui.face.bold, { fontSize: ui.size.tiny, lineHeight: 15, color: fg }]}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  pill: { alignSelf: 'flex-start', maxWidth: '100%', paddingHorizontal: 10, paddingVertical: 4, borderRadius: 999 },
});
