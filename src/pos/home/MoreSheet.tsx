/*
 * Shows the tabs it is given as a grid of tiles in a sheet. It holds no state: the frame decides
 * when it is visible, and each item's onPress closes the sheet and changes the tab.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { Sheet } from '@/pos/kit/Sheet';
import type { TabItem } from '@/pos/navigation/tabs';
import { routeIcon } from './routeIcon';

type Props = { visible: boolean; onClose: () => void; items: TabItem[]; servingText?: string; lockButton?: ReactNode };

/** The tabs that do not fit into the tab bar on a phone. */
export const MoreSheet = ({ visible, onClose, items, servingText, lockButton }: Props) => (
  <Sheet visible={visible} onClose={onClose} title="More" subtitle={servingText} headerRight={lockButton} scroll={false}>
    <View style={styles.grid}>
      {items.map(({ key, ...item }, i) => (
        <Tile key={key} {...item} tone={i} />
      ))}
    </View>
  </Sheet>
);

/**
 * The tone is the tile's position, so an extra tab shifts the colors: "Customers" has tone 0 in a
 * plain shop and 1 after a check-in tile. The border of the open tab comes last in the style list,
 * so it wins over the earlier styles.
 */
function Tile({ name, label, hint, focused, onPress, tone }: Omit<TabItem, 'key'> & { tone: number }) {
  const ui = useUi();
  return (
    <Tap
      accessibilityLabel={label}
      onPress={onPress}
      style={[
        styles.tile,
        { borderRadius: ui.radius.card },
        raised(ui),
        focused && { borderWidth: 2, borderColor: ui.color.primary },
      ]}
    >
      <IconWell tone={tone} icon={(color) => routeIcon(name, color)} />
      <Txt v="bodyBold" numberOfLines={1} style={styles.label}>
        {label}
      </Txt>
      {!!hint && (
        <Txt v="small" numberOfLines={1}>
          {hint}
        </Txt>
      )}
    </Tap>
  );
}

/**
 * Two tiles of 48.5% fill 97% of a row, which leaves a 3% gap between them and wraps the third
 * tile.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10 },
  tile: { width: '48.5%', padding: 14 },
  label: { marginTop: 10 },
});
