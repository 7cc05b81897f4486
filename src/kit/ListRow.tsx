/*
 * Draws list rows and small tiles from an icon, a title and an optional subtitle. A row hands its
 * content to `PressBox`, which decides by `onPress` whether it becomes a button. If the row has a
 * `control`, an outer view takes over the look of the row and holds the press area and the control
 * side by side. A tile has a simpler path and goes straight to `Tap`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IconWell } from './Badges';
import { Icon } from './icons/Glyph';
import type { IconSpec } from './icons/KitIcon';
import { useUi } from './KitProvider';
import { PressBox } from './PressBox';
import { raised } from './surface';
import { Tap } from './Tap';
import { Txt } from './Txt';
import type { WellTone } from './tones';

type ListRowProps = {
  icon?: IconSpec;
  tone?: WellTone;
  /** Replaces the icon. */
  leading?: ReactNode;
  title: string;
  titleLines?: number;
  titleColor?: string;
  subtitle?: ReactNode;
  /**
   * Lies inside the press area, so a touch on it belongs to the row. Use `control` for something
   * with its own press.
   */
  right?: ReactNode;
  /** A button or switch at the end of the row. */
  control?: ReactNode;
  onPress?: () => void;
  /** Works only together with `onPress`. */
  onLongPress?: () => void;
  /**
   * Follows `onPress` by default. An explicit value wins in both directions.
   */
  chevron?: boolean;
  /** Whether the row looks like a card. Set this to false for a row inside a card. */
  boxed?: boolean;
  style?: StyleProp<ViewStyle>;
  /**
   * The title by default. It has no effect on a row without `onPress`.
   */
  accessibilityLabel?: string;
};

export function ListRow({
  icon,
  tone = 'primary',
  leading,
  title,
  titleLines = 1,
  titleColor,
  subtitle,
  right,
  control,
  onPress,
  onLongPress,
  chevron = !!onPress,
  boxed = true,
  style,
  accessibilityLabel = title,
}: ListRowProps) {
  const ui = useUi();
  // Goes to the outermost view alone. If the press area had it as well, a row with a control would
  // get its padding and card look twice. The caller's style comes last and wins.
  const rowStyle = [styles.row, boxed ? [styles.boxed, { borderRadius: ui.radius.tile }, raised(ui)] : styles.bare, style];
  // False if there is neither `leading` nor an icon. The start view and its margin of 12 are then
  // left out, and the title moves to the edge.
  const leadingContent = leading || (!!icon && <IconWell icon={icon} tone={tone} />);
  // Beside a control, the press area needs `texts` for its `flex: 1`, so that it fills the width
  // that the control leaves. A subtitle given as a string is cut after two lines and skipped if
  // empty, while other nodes are drawn unchanged.
  const pressArea = (
    <PressBox
      onPress={onPress}
      onLongPress={onLongPress}
      accessibilityLabel={accessibilityLabel}
      style={control ? [styles.row, styles.texts] : rowStyle}
    >
      {!!leadingContent && <View style={styles.start}>{leadingContent}</View>}
      <View style={styles.texts}>
        <Txt v="bodyBold" numberOfLines={titleLines} color={titleColor}>
          {title}
        </Txt>
        {typeof subtitle === 'string' ? subtitle !== '' && <Subtitle text={subtitle} /> : subtitle}
      </View>
      {!!right && <View style={styles.after}>{right}</View>}
      {chevron && (
        <View style={styles.after}>
          <Icon name="chevron-right" size={18} color={ui.color.faint} />
        </View>
      )}
    </PressBox>
  );
  if (!control) return pressArea;
  // A screen reader cannot reach a button inside a button, so keep `control` outside `pressArea`.
  return (
    <View style={rowStyle}>
      {pressArea}
      <View style={styles.after}>{control}</View>
    </View>
  );
}

const Subtitle = ({ text }: { text: string }) => (
  <Txt v="small" numberOfLines={2} style={styles.subtitle}>
    {text}
  </Txt>
);

type QuickTileProps = {
  icon: IconSpec;
  tone?: WellTone;
  title: string;
  subtitle?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * The default tone is 0 here but `primary` in a row, so the two differ unless the caller sets one.
 */
export function QuickTile({ icon, tone = 0, title, subtitle, onPress, style }: QuickTileProps) {
  const ui = useUi();
  return (
    <Tap onPress={onPress} accessibilityLabel={title} style={[styles.tile, { borderRadius: ui.radius.card }, raised(ui), style]}>
      <IconWell icon={icon} tone={tone} size={38} />
      <Txt v="bodyBold" numberOfLines={1} style={styles.tileTitle}>
        {title}
      </Txt>
      {!!subtitle && <Subtitle text={subtitle} />}
    </Tap>
  );
}

/**
 * In `texts`, `minWidth: 0` lets a long title shrink and be cut, instead of pushing the chevron or
 * control out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  boxed: { paddingHorizontal: 14, paddingVertical: 12 },
  bare: { paddingVertical: 10 },
  start: { marginRight: 12 },
  texts: { flex: 1, minWidth: 0 },
  subtitle: { marginTop: 2 },
  after: { marginLeft: 8 },
  tile: { padding: 14 },
  tileTitle: { marginTop: 10 },
});
