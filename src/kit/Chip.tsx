/*
 * Draws a chip with an optional icon and count, and a scrolling row in which one chip can be
 * chosen. `chipColors` decides all colours from tone and state, `Chip` draws them, and `ChipRow`
 * marks the chip whose key equals `value`. The row holds no selection itself: it reports a key
 * through `onChange`, and the parent must pass the new `value` back.
 */
import { createContext, type Ref, use } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { ToneColors, UiTokens } from '@/lib/look/uiTokens';
import { Icon, type IconSpec } from './icons/KitIcon';
import { type KitRules, useKitRules, useUi } from './KitProvider';
import { raised } from './surface';
import { Tap } from './Tap';
import { Text } from './Text';
import { CENTER_TEXT } from './Txt';

export type ChipTone = 'default' | 'warning' | 'danger';
/**
 * The icon has its own colour because it differs from the label in one case: on an inactive
 * default chip, the label is muted but the icon is not.
 */
type ChipColors = { box: StyleProp<ViewStyle>; label: string; icon: string; count: ToneColors };

function chipColors(ui: UiTokens, rules: KitRules, tone: ChipTone | undefined, active: boolean): ChipColors {
  const { color } = ui;
  // Both tones follow one pattern, so `color` must hold a plain and a `Soft` entry for each, such
  // as `warning` and `warningSoft`. Active means a strong background with light text on it,
  // inactive a soft background with strong text. The count of an active chip gets a translucent
  // white, which works on either tone.
  if (tone === 'warning' || tone === 'danger') {
    const toneColor = color[tone];
    const label = active ? color.onDanger : toneColor;
    return {
      box: { backgroundColor: active ? toneColor : color[`${tone}Soft`] },
      label,
      icon: label,
      count: { bg: active ? 'rgba(255,255,255,0.22)' : color.subtle, fg: label },
    };
  }
  // Only an active chip without a warning or danger tone asks the provider's rules for the colours
  // of its count.
  if (active) return { box: { backgroundColor: color.ink }, label: color.onInk, icon: color.onInk, count: rules.chosenCount(ui) };
  return { box: raised(ui), label: color.muted, icon: color.text, count: { bg: color.subtle, fg: color.text } };
}

/** A row of chips can provide this ref, to scroll to its active chip. */
export const ChosenChipContext = createContext<Ref<View>>(null);

type ChipProps = {
  label: string;
  active?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  /** A number or text after the label. The count is visible even if it is 0, but not if it is an empty text. */
  count?: number | string | null;
  icon?: IconSpec;
  tone?: ChipTone;
  /** Use "tab" only inside a list of tabs. */
  role?: KitRules['chipRole'] | 'checkbox';
  style?: StyleProp<ViewStyle>;
};

/**
 * A checkbox reports its state as `checked`, the other roles as `selected`. Screen readers
 * announce these differently, so the role and the state must change together.
 */
export function Chip({ label, active = false, disabled, onPress, count, icon, tone, role = 'button', style }: ChipProps) {
  const ui = useUi();
  const rules = useKitRules();
  // Only the active chip takes the ref, so the ref moves along when the selection changes. Without
  // a provider it is null and nothing is tracked.
  const chosenChipRef = use(ChosenChipContext);
  const colors = chipColors(ui, rules, tone, active);
  return (
    <Tap
      onPress={onPress}
      ref={active ? chosenChipRef : null}
      disabled={disabled}
      accessibilityRole={role}
      accessibilityLabel={label}
      accessibilityState={role === 'checkbox' ? { checked: active } : { selected: active }}
      style={[styles.chip, { borderRadius: ui.radius.chip }, colors.box, disabled && styles.dimmed, style]}
    >
      {!!icon && (
        <View style={styles.icon}>
          <Icon icon={icon} size={15} color={colors.icon} />
        </View>
      )}
      <Text numberOfLines={1} style={[styles.label, ui.face.bold, { fontSize: ui.size.small, color: colors.label }]}>
        {label}
      </Text>
      {count !== undefined && count !== null && count !== '' && (
        <View style={[styles.count, { backgroundColor: colors.count.bg }]}>
          <Text
            allowFontScaling={false}
            style={[CENTER_TEXT, ui.face.bold, ui.tabular, { fontSize: ui.size.tiny, lineHeight: 14, color: colors.count.fg }]}
          >
            {count}
          </Text>
        </View>
      )}
    </Tap>
  );
}

/**
 * The omitted props are the ones that the row sets for each chip. It sets them after spreading the
 * item, so the row's values would win in any case.
 */
export type ChipItem<Key extends string | number> = Omit<ChipProps, 'active' | 'onPress' | 'role' | 'style'> & { key: Key };

type ChipRowProps<Key extends string | number> = {
  items: readonly ChipItem<Key>[];
  value?: Key | null;
  onChange: (key: Key) => void;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
};

/**
 * Keys are compared strictly, so a `value` of 1 does not select the key "1". React's `key` is made
 * with `String`, however, so 1 and "1" must not occur in the same row. An undefined or null
 * `value` selects nothing.
 */
export function ChipRow<Key extends string | number>({ items, value, onChange, style, contentStyle }: ChipRowProps<Key>) {
  const { space } = useUi();
  const { chipRole } = useKitRules();
  // "handled" lets a chip react to the first tap while the keyboard is open, for instance after
  // typing in a search field. Otherwise that tap would only close the keyboard. The list role is
  // set only if the chips are tabs, so that the two roles match.
  return (
    <ScrollView
      horizontal
      accessibilityRole={chipRole === 'tab' ? 'tablist' : undefined}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[styles.row, style]}
      contentContainerStyle={[{ paddingHorizontal: space.page, paddingVertical: 4 }, contentStyle]}
    >
      {items.map(({ key, ...item }) => (
        <Chip
          key={String(key)}
          {...item}
          role={chipRole}
          active={key === value}
          onPress={() => onChange(key)}
          style={styles.inRow}
        />
      ))}
    </ScrollView>
  );
}

/**
 * The label may shrink while the icon and the count keep their width, so a long label is cut off
 * at the chip's maximum width, 280 in a row. `flexGrow: 0` stops the scroll view from taking the
 * free height of a column.
 */
const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', height: 40, paddingHorizontal: 16 },
  dimmed: { opacity: 0.45 },
  icon: { marginRight: 6 },
  label: { flexShrink: 1 },
  count: {
    marginLeft: 6,
    height: 18,
    minWidth: 20,
    paddingHorizontal: 5,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
  },
  row: { flexGrow: 0 },
  inRow: { marginRight: 8, maxWidth: 280 },
});
