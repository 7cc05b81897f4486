import { type ReactNode, use } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Card } from '@/kit/Card';
import { type GlyphName, Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { OnSurfaceContext } from '@/kit/surface';
import { Txt } from '@/kit/Txt';
import { Inset } from './Inset';

/** The style of a container that shows `StatTile` components in two columns. */
export const statGrid: ViewStyle = { flexDirection: 'row', flexWrap: 'wrap', gap: 10 };

type Props = {
  label: string;
  value: string | number;
  /** The colour of the value. */
  color?: string;
  caption?: ReactNode;
  icon?: GlyphName;
  style?: StyleProp<ViewStyle>;
};

export function StatTile({ label, value, color, caption, icon, style }: Props) {
  const ui = useUi();
  const Box = use(OnSurfaceContext) ? Inset : Card;
  return (
    <Box style={[styles.tile, style]}>
      <View style={styles.head}>
        {!!icon && <Icon name={icon} size={15} color={ui.color.accent} />}
        <Txt v="small" numberOfLines={1} style={styles.label}>
          {label}
        </Txt>
      </View>
      <Txt v="title" color={color} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.6} style={ui.tabular}>
        {value}
      </Txt>
      {typeof caption === 'string' && caption ? (
        <Txt v="tiny" numberOfLines={2}>
          {caption}
        </Txt>
      ) : (
        caption || null
      )}
    </Box>
  );
}

const styles = StyleSheet.create({
  tile: { flexBasis: '47%', flexGrow: 1, padding: 14, gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flexShrink: 1 },
});
