import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { ThemedSwitch } from '@/ui/tiles/ThemedSwitch';

type Props = {
  title: string;
  hint?: string;
  badge?: ReactNode;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  /** Shown instead of the hint. */
  error?: string | null;
  /** The name of the switch for screen readers. Set this if the title alone is unclear. */
  accessibilityLabel?: string;
};

/** A tap on the text toggles the switch too, but screen readers do not announce the text as a button. */
export function SwitchRow({ title, hint, badge, value, onChange, disabled, error, accessibilityLabel = title }: Props) {
  const { color } = useUi();
  return (
    <View style={styles.row}>
      <Pressable accessible={false} tabIndex={-1} disabled={disabled} onPress={() => onChange(!value)} style={styles.words}>
        <View style={styles.title}>
          <Txt v="bodyBold" style={styles.name}>
            {title}
          </Txt>
          {badge}
        </View>
        {!!(error || hint) && (
          <Txt v="small" color={error ? color.danger : undefined}>
            {error || hint}
          </Txt>
        )}
      </Pressable>
      <ThemedSwitch accessibilityLabel={accessibilityLabel} value={value} onValueChange={onChange} disabled={disabled} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
  words: { flex: 1, minHeight: 48, justifyContent: 'center', gap: 2, paddingRight: 12 },
});
