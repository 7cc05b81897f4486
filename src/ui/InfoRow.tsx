import { StyleSheet, View } from 'react-native';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

type Props = { label: string; value: string; danger?: boolean };

export function InfoRow({ icon, label, value, danger }: Props & { icon: GlyphName }) {
  const { color } = useUi();
  return (
    <View style={styles.info}>
      <Icon name={icon} size={18} color={danger ? color.danger : color.muted} />
      <Txt v="small" style={styles.label}>
        {label}
      </Txt>
      <Txt v="smallBold" color={danger ? color.danger : undefined} style={styles.fact}>
        {value}
      </Txt>
    </View>
  );
}

export function MoneyRow({ label, value, strong, danger }: Props & { strong?: boolean }) {
  const { color, tabular } = useUi();
  const textColor = danger ? color.danger : undefined;
  return (
    <View style={styles.money}>
      <Txt v={strong ? 'smallBold' : 'small'} color={textColor} style={styles.grow}>
        {label}
      </Txt>
      <Txt v={strong ? 'heading' : 'smallBold'} color={textColor} style={[tabular, styles.figure]}>
        {value}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  info: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { maxWidth: '50%' },
  fact: { flex: 1, minWidth: 0, textAlign: 'right' },
  money: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
  figure: { maxWidth: '65%', textAlign: 'right' },
});
