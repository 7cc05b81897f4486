import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';

/** Arranges tiles in rows of two. If the number of tiles is odd, the last tile fills its row. */
export const tileRow: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 };

/** A figure on a card, smaller than a `StatTile`. A long figure gets a smaller font. */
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

const styles = StyleSheet.create({ tile: { flexBasis: '47%', flexGrow: 1, padding: 10, gap: 2 } });
