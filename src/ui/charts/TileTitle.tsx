import { StyleSheet, View } from 'react-native';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

export function TileTitle({ title, icon, hint }: { title: string; icon?: GlyphName; hint?: string }) {
  const { color } = useUi();
  return (
    <View style={styles.row}>
      {!!icon && <Icon name={icon} size={18} color={color.muted} />}
      <Txt v="smallBold" numberOfLines={1} style={styles.title}>
        {title}
      </Txt>
      {!!hint && (
        <Txt v="small" color={color.faint} numberOfLines={1}>
          {hint}
        </Txt>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 10 },
  title: { flex: 1 },
});
