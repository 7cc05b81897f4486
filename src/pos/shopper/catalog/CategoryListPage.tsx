/*
 * Shows the shop's categories as a centred grid of tiles that wraps to the width. `useCategories`
 * supplies the rows and their state: a loader covers the page during the read, and a failure puts
 * a retry notice above the grid.
 */
import { StyleSheet, View } from 'react-native';
import { LoadFailure, ShopperPage } from '../ShopperPage';
import { CategoryTile } from './CategoryTile';
import { useCategories } from './publicCatalog';

export function CategoryListPage() {
  const categories = useCategories();
  return (
    <ShopperPage title="Product Categories" busy={categories.loading}>
      <LoadFailure list={categories} />
      <View style={styles.grid}>
        {categories.rows.map((category) => (
          <CategoryTile key={category.id} category={category} />
        ))}
      </View>
    </ShopperPage>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 8, rowGap: 16 },
});
