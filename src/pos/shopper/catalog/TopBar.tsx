/*
 * Provides the bar with a back button used by the catalog pages, and a cart button that can be
 * placed in a header. The bar gives its middle part all the width that the buttons leave.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { useCartsStore } from '@/pos/cart/sharedList';
import { usePushPage } from '@/pos/navigation/usePushPage';

/** A header with `children`, such as a search field, in place of a title. */
export function TopBar({ children, right }: { children?: ReactNode; right?: ReactNode }) {
  const navigation = useNavigation();
  return (
    <View style={[styles.bar, { paddingHorizontal: useUi().space.page }]}>
      <IconButton icon="chevron-left" label="Back" onPress={navigation.goBack} />
      <View style={styles.middle}>{children}</View>
      {right}
    </View>
  );
}

/**
 * The badge counts entries in the cart store, not pieces: two entries with a quantity of 3 show 2.
 * An empty cart passes null instead of 0.
 */
export function CartButton() {
  const push = usePushPage();
  const count = useCartsStore(({ carts }) => carts.length);
  return <IconButton icon="shopping-cart" label="Cart" badge={count || null} onPress={() => push('CartPage')} />;
}

/**
 * `minWidth: 0` lets the middle shrink below the width of its content, so a long text does not
 * push `right` out of the bar.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 68 },
  middle: { flex: 1, minWidth: 0 },
});
