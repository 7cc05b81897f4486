import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { NewSaleButton } from './NewSaleButton';
import { routeIcon } from './routeIcon';
import type { TabItem } from './tabs';

/** What phone screens keep free at their bottom, so that the bar covers nothing. */
export const TAB_BAR_INSET = 96;

const BEFORE_BUTTON = 2;

type Props = { items: TabItem[]; onNewSale: () => void };

/** The phone's tabs, around the button for a new sale. Touches beside them reach the screen beneath. */
export function FloatingTabBar({ items, onNewSale }: Props) {
  const { color, radius, liftLg, border } = useUi();
  const box = { backgroundColor: color.surface, borderRadius: Math.max(radius.card, 12) + 2 };
  const bar = items.map(({ key, ...item }) => <BarItem key={key} {...item} />);
  if (items.length > BEFORE_BUTTON) bar.splice(BEFORE_BUTTON, 0, <View key="gap" style={styles.gap} />);
  return (
    <View style={styles.layer}>
      <View style={[styles.bar, box, liftLg, border]}>{bar}</View>
      <View style={styles.button}>
        <NewSaleButton size={56} iconSize={28} onPress={onNewSale} />
      </View>
    </View>
  );
}

const BarItem = memo(function BarItem({ name, label, focused, onPress }: Omit<TabItem, 'key'>) {
  const { color, k } = useUi();
  const ink = focused ? color.accent : color.faint;
  return (
    <Tap
      accessibilityRole="tab"
      accessibilityLabel={label}
      accessibilityState={{ selected: focused }}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={styles.item}
    >
      <View style={styles.icon}>{routeIcon(name, ink)}</View>
      <Txt v="bodyBold" numberOfLines={1} color={ink} style={{ fontSize: k(10.5), marginTop: 2 }}>
        {label}
      </Txt>
    </Tap>
  );
});

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, bottom: 0, padding: 14, paddingTop: 22, pointerEvents: 'box-none' },
  bar: { flexDirection: 'row', alignItems: 'center', height: 66 },
  gap: { width: 70 },
  // Android goes by elevation, browsers by zIndex.
  button: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    elevation: 12,
    zIndex: 1,
    pointerEvents: 'box-none',
  },
  item: { flex: 1, alignItems: 'center' },
  icon: { height: 26, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
