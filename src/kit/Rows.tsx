/*
 * Collects simple building blocks for pages: a section heading, a line with a label and a value, a
 * separator, a loading placeholder and a grid. They hold no state and share the row and grow
 * styles. The placeholder and the grid return plain arrays without a view around them, so their
 * rows become direct children of whatever the caller places them in.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useUi } from './KitProvider';
import { raised } from './surface';
import { Tap } from './Tap';
import { Text } from './Text';
import { Txt } from './Txt';

type SectionTitleProps = { title: string; action?: string; onAction?: () => void; style?: StyleProp<ViewStyle> };

/**
 * The action needs its text to appear: `onAction` alone draws nothing. The text is also the name
 * of the button.
 */
export function SectionTitle({ title, action, onAction, style }: SectionTitleProps) {
  const { color } = useUi();
  return (
    <View style={[styles.row, styles.sectionTitle, style]}>
      <Txt v="heading" accessibilityRole="header" style={styles.grow}>
        {title}
      </Txt>
      {!!action && (
        <Tap onPress={onAction} accessibilityLabel={action} hitSlop={8}>
          <Txt v="smallBold" color={color.accent}>
            {action}
          </Txt>
        </Tap>
      )}
    </View>
  );
}

type KeyValueProps = {
  label: string;
  /**
   * Drawn without a check, so a value of 0 is visible.
   */
  value: string | number;
  /** Set this for totals. */
  strong?: boolean;
  valueColor?: string;
  style?: StyleProp<ViewStyle>;
};

/** Memoised, because usually only the value of a row changes. */
const RowLabel = memo(Txt);

/**
 * `RowLabel` can skip rendering because its style is a fixed object and its label a string. An
 * inline style here would make it render each time. `strong` enlarges both sides: the label
 * becomes a `heading`, and the value uses `k(18)` instead of the small size.
 */
export function KeyValue({ label, value, strong, valueColor, style }: KeyValueProps) {
  const { color, face, k, size, tabular } = useUi();
  return (
    <View style={[styles.row, styles.keyValue, style]}>
      <RowLabel v={strong ? 'heading' : 'small'} style={styles.key}>
        {label}
      </RowLabel>
      <Text
        style={[styles.value, face.bold, tabular, { fontSize: strong ? k(18) : size.small, color: valueColor ?? color.text }]}
      >
        {value}
      </Text>
    </View>
  );
}

/**
 * The line is the top border of a view without height, which is why `borderStyle` can make it
 * dashed.
 */
export function Divider({ dashed, style }: { dashed?: boolean; style?: StyleProp<ViewStyle> }) {
  const { color } = useUi();
  return <View style={[styles.divider, { borderTopColor: color.divider, borderStyle: dashed ? 'dashed' : 'solid' }, style]} />;
}

/** A placeholder for a list that is loading. It is not animated. */
export function RowsSkeleton({ rows = 2 }: { rows?: number }) {
  const ui = useUi();
  const track = { backgroundColor: ui.color.track };
  // The rows have no identity of their own and keep their order, so the index is enough as key.
  return Array.from({ length: rows }, (_, row) => (
    <View key={row} style={[styles.row, styles.skeletonRow, { borderRadius: ui.radius.tile }, raised(ui)]}>
      <View style={[styles.block, { borderRadius: ui.radius.inner }, track]} />
      <View style={styles.grow}>
        <View style={[styles.bar, { width: '45%', height: 14 }, track]} />
        <View style={[styles.bar, { width: '75%', height: 12 }, track]} />
      </View>
    </View>
  ));
}

type GridProps<Item> = {
  data: readonly Item[];
  /**
   * Must be at least 1, because the number of rows is the item count divided by it.
   */
  columns?: number;
  gap?: number;
  /**
   * `index` is the position in `data`, not the column.
   */
  renderItem: (item: Item, index: number) => ReactNode;
  /**
   * Keys are compared within one row. An item that moves to another row is therefore mounted anew.
   * Without this function, the column number is the key.
   */
  keyExtractor?: (item: Item) => string | number;
};

/** Arranges items in columns of equal width, even if the last row is not full. */
export function Grid<Item>({ data, columns = 2, gap = 10, renderItem, keyExtractor }: GridProps<Item>) {
  // Rounds up, so 5 items in 2 columns give 3 rows. Empty data gives no rows. The last row has the
  // bottom margin too.
  return Array.from({ length: Math.ceil(data.length / columns) }, (_, row) => (
    <View key={row} style={[styles.row, { marginBottom: gap }]}>
      {Array.from({ length: columns }, (_, column) => {
        // Row 2, column 0 of 2 columns gives index 4, the last of 5 items. Column 1 gives 5, which
        // is past the end and becomes a pad.
        const index = row * columns + column;
        const filled = index < data.length;
        // The prefix keeps the key of a pad apart from plain column numbers. The empty cell still
        // takes its share of the width, so the last item does not stretch across the row.
        const key = filled ? (keyExtractor?.(data[index]) ?? column) : `pad-${column}`;
        return (
          <View key={key} style={[styles.grow, column > 0 && { marginLeft: gap }]}>
            {filled && renderItem(data[index], index)}
          </View>
        );
      })}
    </View>
  ));
}

/**
 * In `grow`, `flex: 1` with `minWidth: 0` gives the grid cells equal widths, whatever they
 * contain.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  grow: { flex: 1, minWidth: 0 },
  sectionTitle: { marginTop: 20, marginBottom: 10, paddingHorizontal: 2 },
  keyValue: { paddingVertical: 4, gap: 12 },
  // If both texts are long, they share the row, and neither becomes too narrow to read.
  key: { flex: 1, minWidth: '35%' },
  value: { flexShrink: 1, minWidth: 0, textAlign: 'right' },
  divider: { height: 0, borderTopWidth: 1.5, marginVertical: 10 },
  skeletonRow: { padding: 14, marginBottom: 8 },
  block: { width: 48, height: 48, marginRight: 12 },
  bar: { borderRadius: 6, marginTop: 6 },
});
