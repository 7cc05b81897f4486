import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { CrudField } from '@/ui/fields/CrudField';

type Props = { label: string; value: string; error?: string | null; fallback: string; onChange: (value: string) => void };

export function ColorField({ label, value, error, fallback, onChange }: Props) {
  const { color, radius } = useUi();
  const hex = /^#?([0-9a-fA-F]{3,8})$/.exec(value.trim())?.[1];
  return (
    <CrudField label={label} error={error}>
      <View style={styles.row}>
        <View
          style={[
            styles.swatch,
            { backgroundColor: hex ? `#${hex}` : color.surface, borderColor: color.track, borderRadius: radius.inner },
          ]}
        />
        <Input
          value={value}
          onChangeText={onChange}
          placeholder={fallback}
          autoCapitalize="none"
          autoCorrect={false}
          boxStyle={styles.input}
        />
        <IconButton icon="refresh-cw" variant="soft" label="Reset" onPress={() => onChange(fallback)} />
      </View>
    </CrudField>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  swatch: { width: 48, height: 48, borderWidth: 1 },
  input: { flex: 1, minWidth: 0 },
});
