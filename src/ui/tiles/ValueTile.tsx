import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

/** For the container of these tiles: three to a line where their figures fit. */
export const tileRow: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 };

/** One figure within a card, smaller than a `StatTile`. It widens, and then shrinks its figure, to keep that whole. */
export function Tile({ label, value, color }: { label: string; value: string; color?: string }) {
  const ui = useUi();
  return (
    <View style={[styles.tile, { backgroundColor: ui.color.subtle, borderRadius: ui.radius.inner }]}>
      <Txt v="small" numberOfLines={1}>
        {label}
      </Txt>
      <Txt v="heading" color={color} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.6} style={ui.tabular}>
        {value}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({ tile: { minWidth: '30%', maxWidth: '100%', flexGrow: 1, padding: 10, gap: 2 } });
