/*
 * Draws the tablet's vertical tab rail: logo, new-sale button and main tabs at the top, the
 * remaining tabs and the signed-in user at the bottom. The frame sorts the tabs into the two
 * groups and supplies the press handlers, so the rail holds no state.
 */
import { memo, type ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Avatar } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { verbatim } from '@/pos/language/current';
import type { TabItem } from '@/pos/navigation/tabs';
import { NewSaleButton } from './NewSaleButton';
import { routeIcon } from './routeIcon';

/**
 * A tab belongs in one of the two lists, not both. The user's name may be null or blank.
 */
type Props = {
  items: TabItem[];
  bottomItems: TabItem[];
  onNewSale: () => void;
  userName?: string | null;
  roleText: string;
  lockButton?: ReactNode;
};

/** The tabs on a tablet, at the left edge. */
export function SideRail({ items, bottomItems, onNewSale, userName, roleText, lockButton }: Props) {
  const { color, radius, border, liftSm, k } = useUi();
  // A theme with borders gets a line at the right edge. With a border width of 0, the rail is set
  // off by the theme's lift style instead.
  const edgeStyle = border.borderWidth ? { borderRightWidth: border.borderWidth, borderRightColor: color.line } : liftSm;
  // A blank name becomes empty here, so the avatar shows "A" and the text "Admin". The initial is
  // taken with Array.from, which splits by code point and does not cut a character such as an
  // emoji in half.
  const name = userName?.trim();
  return (
    <View style={[styles.rail, { backgroundColor: color.surface }, edgeStyle]}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.groups}>
        <View style={styles.group}>
          <View style={[styles.mark, { backgroundColor: color.primarySoft, borderRadius: radius.icon }]}>
            <Image source={require('../../../assets/images/korvanta-icon.png')} resizeMode="contain" style={styles.logo} />
          </View>
          <NewSaleButton size={52} iconSize={24} onPress={onNewSale} />
          <View accessibilityRole="tablist" style={styles.tabs}>
            {items.map(({ key, ...item }) => (
              <RailItem key={key} {...item} />
            ))}
          </View>
        </View>
        <View style={styles.group}>
          <View accessibilityRole="tablist">
            {bottomItems.map(({ key, ...item }) => (
              <RailItem key={key} {...item} />
            ))}
          </View>
          <Avatar size={32} text={name ? Array.from(name)[0].toUpperCase() : 'A'} style={styles.avatar} />
          <Txt v="bodyBold" numberOfLines={1} style={[styles.name, { fontSize: k(10.5) }]}>
            {verbatim(name) || 'Admin'}
          </Txt>
          <Txt numberOfLines={1} color={color.muted} style={{ fontSize: k(10) }}>
            {roleText}
          </Txt>
          {lockButton}
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * Memoized, and given single fields instead of the tab object, which is new on each render. With
 * stable onPress handlers, a change of tab therefore draws only the item that loses the focus and
 * the one that gains it.
 */
const RailItem = memo(function RailItem({ name, label, focused, onPress }: Omit<TabItem, 'key'>) {
  const { color, radius, k } = useUi();
  const textColor = focused ? color.accent : color.muted;
  return (
    <Tap
      accessibilityRole="tab"
      accessibilityLabel={label}
      accessibilityState={{ selected: focused }}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.item, { borderRadius: radius.tile }, focused && { backgroundColor: color.primarySoft }]}
    >
      {routeIcon(name, textColor)}
      <Txt v="bodyBold" numberOfLines={2} color={textColor} style={[styles.label, { fontSize: k(11) }]}>
        {label}
      </Txt>
    </Tap>
  );
});

/**
 * The groups grow to the full height and are pushed apart; in a low window they follow each other
 * and scroll. An item of 84 leaves 10 free on each side of the 104 wide rail.
 */
const styles = StyleSheet.create({
  rail: { width: 104 },
  groups: { flexGrow: 1, justifyContent: 'space-between', paddingVertical: 14 },
  group: { alignItems: 'center' },
  mark: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginBottom: 14 },
  logo: { width: 28, height: 28 },
  tabs: { marginTop: 14 },
  item: { width: 84, alignItems: 'center', paddingVertical: 8, paddingHorizontal: 4, marginBottom: 4 },
  label: { textAlign: 'center', marginTop: 5 },
  pressed: { opacity: 0.7 },
  avatar: { marginTop: 10 },
  name: { maxWidth: 80, marginTop: 6 },
});
