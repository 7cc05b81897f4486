import { StyleSheet, View } from 'react-native';
import { Chip } from '@/kit/Chip';

type Props<Value> = {
  /** What screen readers call the group, where no field around it does. */
  label?: string;
  value?: Value | null;
  options: readonly { value: Value; label: string }[];
  onChange: (value: Value) => void;
};

/** A few choices, all in sight, one of them taken. */
export function CrudChoiceGroup<Value extends string | number | boolean>({ label, value, options, onChange }: Props<Value>) {
  return (
    <View accessibilityLabel={label} style={styles.chips}>
      {options.map((option) => (
        <Chip
          key={String(option.value)}
          label={option.label}
          active={option.value === value}
          onPress={() => onChange(option.value)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
