/*
 * Draws a selectable row with a radio or checkbox mark, texts and an optional price, all inside
 * one pressable area that screen readers know by `label` and `checked`. The row keeps no state: a
 * press calls `onPress`, and the mark changes when the caller passes a new `checked`. `keys` are
 * placed after the pressable area, not in it, so pressing one of them does not also select the
 * row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

type Props = {
  role?: 'radio' | 'checkbox';
  label: string;
  /** A text below the label. `children` are shown below this text. */
  detail?: string;
  children?: ReactNode;
  price?: string;
  /** Buttons beside the row, which can be pressed separately. */
  keys?: ReactNode;
  checked: boolean;
  /**
   * Blocks the row's own press and dims the whole box, `keys` included. The keys are not disabled
   * by it, so the caller decides whether they still react.
   */
  disabled?: boolean;
  /** Set this inside a card. Otherwise the row is a card itself. */
  inCard?: boolean;
  onPress: () => void;
};

export function OptionRow({ role = 'radio', label, detail, children, price, keys, checked, disabled, inCard, onPress }: Props) {
  const ui = useUi();
  const { color, radius, tabular } = ui;
  const markColors = checked ? { backgroundColor: color.primary, borderColor: color.primary } : { borderColor: color.faint };
  // A row in a card shows its selection by its fill as well. A row of its own keeps the same box
  // in both states and adds a gap of 8 below itself.
  const boxStyle = inCard
    ? { borderRadius: radius.inner, backgroundColor: checked ? color.primarySoft : color.subtle }
    : [{ borderRadius: radius.tile }, raised(ui), styles.apart];
  return (
    <View style={[styles.row, boxStyle, disabled && styles.dimmed]}>
      <Tap
        accessibilityRole={role}
        accessibilityLabel={label}
        accessibilityState={{ checked }}
        disabled={disabled}
        onPress={onPress}
        style={[styles.row, styles.area, inCard ? styles.tight : styles.roomy, !!keys && styles.taller]}
      >
        <View style={[styles.mark, { borderRadius: role === 'radio' ? 11 : 6 }, markColors]}>
          {checked && <Icon name="check" size={14} color={color.onPrimary} />}
        </View>
        <View style={styles.texts}>
          <Txt v={checked || !inCard ? 'bodyBold' : 'body'}>{label}</Txt>
          {!!detail && (
            <Txt v="small" color={checked ? color.text : undefined}>
              {detail}
            </Txt>
          )}
          {children}
        </View>
        {!!price && (
          <Txt v="smallBold" style={tabular}>
            {price}
          </Txt>
        )}
      </Tap>
      {keys}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  apart: { marginBottom: 8 },
  area: { flex: 1, minHeight: 48 },
  tight: { gap: 10, paddingHorizontal: 12, paddingVertical: 8 },
  roomy: { gap: 12, padding: 14 },
  taller: { minHeight: 56, paddingRight: 6 },
  dimmed: { opacity: 0.5 },
  mark: { width: 22, height: 22, borderWidth: 1.5, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
});
