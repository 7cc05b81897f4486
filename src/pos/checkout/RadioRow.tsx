import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/Glyph';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

type Props = {
  label: string;
  checked: boolean;
  disabled?: boolean;
  role?: 'radio' | 'checkbox';
  onPress: () => void;
  /** Stands under the label. */
  children?: ReactNode;
};

/** One choice, with a mark that is filled when it is taken. */
export function RadioRow({ label, checked, disabled, role = 'radio', onPress, children }: Props) {
  const ui = useUi();
  const { color } = ui;
  return (
    <Tap
      accessibilityRole={role}
      accessibilityLabel={label}
      accessibilityState={{ checked }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, { borderRadius: ui.radius.tile }, raised(ui), disabled && styles.dimmed]}
    >
      <View
        style={[
          styles.mark,
          checked ? { backgroundColor: color.primary, borderColor: color.primary } : { borderColor: color.faint },
        ]}
      >
        {checked && <Icon name="check" size={14} color={color.onPrimary} />}
      </View>
      <View style={styles.texts}>
        <Txt v="bodyBold">{label}</Txt>
        {children}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, marginBottom: 8 },
  dimmed: { opacity: 0.6 },
  mark: { width: 22, height: 22, borderRadius: 11, borderWidth: 1.5, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
});
