import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/themeColors';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { ThemedText } from '@/ui/primitives/Themed';

/** The first line of a tile with a chart. */
export function TileTitle({ title, icon, hint }: { title: string; icon?: GlyphName; hint?: string }) {
  const { textSecondary } = useTheme();
  return (
    <View style={styles.row}>
      {!!icon && <Icon name={icon} size={18} color={textSecondary} />}
      <ThemedText type="smallBold" themeColor="textStrong" numberOfLines={1} style={styles.title}>
        {title}
      </ThemedText>
      {!!hint && (
        <ThemedText type="small" themeColor="textMuted" numberOfLines={1}>
          {hint}
        </ThemedText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 10 },
  title: { flex: 1 },
});
