import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';

type Props = { label: string; hint?: string | null; checked: boolean; onPress: () => void };

export function CheckRow({ label, hint, checked, onPress }: Props) {
  const { color } = useUi();
  return (
    <Tap
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      accessibilityState={{ checked }}
      onPress={onPress}
      style={styles.row}
    >
      <Icon name={checked ? 'check-square' : 'square'} size={22} color={checked ? color.accent : color.muted} />
      <View style={styles.words}>
        <Txt v="bodyBold">{label}</Txt>
        {!!hint && <Txt v="small">{hint}</Txt>}
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 4 },
  words: { flex: 1 },
});
