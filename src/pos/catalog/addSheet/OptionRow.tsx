import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

type Props = {
  role: 'radio' | 'checkbox';
  label: string;
  /** Under the label. */
  detail?: string;
  /** At the row's end. */
  price?: string;
  checked: boolean;
  disabled?: boolean;
  onPress: () => void;
  /** Keys beside the row, which are pressed by themselves. */
  children?: ReactNode;
};

export function OptionRow({ role, label, detail, price, checked, disabled, onPress, children }: Props) {
  const { color, radius, tabular } = useUi();
  const mark = checked ? { backgroundColor: color.primary, borderColor: color.primary } : { borderColor: color.faint };
  return (
    <View
      style={[
        styles.row,
        { borderRadius: radius.inner, backgroundColor: checked ? color.primarySoft : color.subtle },
        disabled && styles.dimmed,
      ]}
    >
      <Tap
        accessibilityRole={role}
        accessibilityLabel={label}
        accessibilityState={{ checked }}
        disabled={disabled}
        onPress={onPress}
        style={[styles.row, styles.area, !!children && styles.taller]}
      >
        <View style={[styles.mark, { borderRadius: role === 'radio' ? 11 : 6 }, mark]}>
          {checked && <Icon name="check" size={14} color={color.onPrimary} />}
        </View>
        <View style={styles.texts}>
          <Txt v={checked ? 'bodyBold' : 'body'}>{label}</Txt>
          {!!detail && (
            <Txt v="small" color={checked ? color.text : undefined}>
              {detail}
            </Txt>
          )}
        </View>
        {!!price && (
          <Txt v="smallBold" style={tabular}>
            {price}
          </Txt>
        )}
      </Tap>
      {children}
    </View>
  );
}

type StepKeyProps = { icon: 'minus' | 'plus'; label: string; filled: boolean; disabled?: boolean; onPress: () => void };

export function StepKey({ icon, label, filled, disabled, onPress }: StepKeyProps) {
  const { color, radius } = useUi();
  return (
    <Tap
      accessibilityLabel={label}
      hitSlop={6}
      disabled={disabled}
      onPress={onPress}
      style={[styles.key, { borderRadius: radius.chip, backgroundColor: filled ? color.ink : color.track }]}
    >
      <Icon name={icon} size={16} color={filled ? color.onInk : color.muted} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  area: { flex: 1, minHeight: 48, gap: 10, paddingHorizontal: 12, paddingVertical: 8 },
  taller: { minHeight: 56, paddingRight: 6 },
  dimmed: { opacity: 0.45 },
  mark: { width: 22, height: 22, borderWidth: 1.5, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  key: { width: 34, height: 34, alignItems: 'center', justifyContent: 'center' },
});
