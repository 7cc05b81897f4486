/*
 * Shows the shopper's wishlist below a horizontal strip of categories, with a narrow second column
 * beside it. The categories are read from the public catalog, while the wishes come from a shared
 * store. Both the tiles of the wishes and the search bar lead on to other pages. Everything is
 * wrapped in `ShopperOnly`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { EmptyState } from '@/kit/EmptyState';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { ProductItemPos } from '@/pos/catalog/tiles/ProductItemPos';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { LoadFailure, ShopperOnly, ShopperPage } from '../ShopperPage';
import { CategoryTile } from './CategoryTile';
import { useCategories } from './publicCatalog';
import { SearchBasic } from './SearchBasic';
import { useWishlistsStore } from './shopperStores';
import { CartButton } from './TopBar';

/**
 * The strip goes through all categories once per round, so 7 categories give 28 tiles. The same id
 * therefore occurs several times, and the key needs the round as well to stay unique.
 */
const ROUNDS = [1, 2, 3, 4];
const SIDE_LINES = Array.from({ length: 10 }, () => '11111');

/** Always shows an empty wishlist, because no page fills `useWishlistsStore` yet. */
export function WishlistPage() {
  const { color } = useUi();
  const push = usePushPage();
  const categories = useCategories(7);
  const { wishlists } = useWishlistsStore();
  // The store starts with an empty object, which has no `map` or `length`. Anything that is not an
  // array is treated as an empty list, so the code below can rely on an array.
  const wishes = Array.isArray(wishlists) ? wishlists : [];
  // The columns share the width 3 to 1: of 1000 points, the main one gets 750 and the side one
  // 250. Each column scrolls by itself.
  return (
    <ShopperOnly>
      <View style={styles.columns}>
        <View style={styles.main}>
          <ShopperPage title="Wishlist" right={<CartButton />}>
            <Txt v="heading">Categories</Txt>
            <LoadFailure list={categories} />
            <ScrollView horizontal showsHorizontalScrollIndicator={false}>
              {ROUNDS.flatMap((round) =>
                categories.rows.map((category) => <CategoryTile key={`${round}-${category.id}`} category={category} />),
              )}
            </ScrollView>
            <Txt v="heading">Products</Txt>
            <SearchBasic />
            <View style={styles.products}>
              {wishes.map((product) => (
                <View key={product.id} style={styles.product}>
                  <ProductItemPos product={product} onOpen={({ id }) => push('ProductDetailPage', { product_id: id })} />
                </View>
              ))}
            </View>
            {wishes.length === 0 && <EmptyState icon="heart" title="Wishlist is Empty" />}
          </ShopperPage>
        </View>
        <View style={[styles.side, { backgroundColor: color.surface }]}>
          <ScrollView contentContainerStyle={styles.lines}>
            {SIDE_LINES.map((line, i) => (
              <Txt key={i}>{line}</Txt>
            ))}
          </ScrollView>
        </View>
      </View>
    </ShopperOnly>
  );
}

/**
 * Tiles have a fixed width and wrap. Three fit into 624 points: 3 × 200 plus two gaps of 12.
 */
const styles = StyleSheet.create({
  columns: { flex: 1, flexDirection: 'row' },
  main: { flex: 3 },
  side: { flex: 1 },
  lines: { padding: 12 },
  products: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  product: { width: 200 },
});
