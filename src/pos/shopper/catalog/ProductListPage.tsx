/*
 * Lists the products of the shop in two columns, with sorting, a category filter and an optional
 * search text. The sort and category are state of this page, while the search text comes from the
 * route. All three are turned into one query string, and that string decides what `useProducts`
 * reads. The search field in the top bar only leads to the search page, which opens this list with
 * the new text.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { Chip, ChipRow } from '@/kit/Chip';
import { Field } from '@/kit/Input';
import { Txt } from '@/kit/Txt';
import { OptionRow } from '@/pos/kit/OptionRow';
import { Sheet } from '@/pos/kit/Sheet';
import { verbatim } from '@/pos/language/current';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { LoadFailure, NothingHere, ShopperPage } from '../ShopperPage';
import { ProductItem } from './ProductItem';
import { productsQuery, SORTS, type SortKey, useCategories, useProducts } from './publicCatalog';
import { SearchBasic } from './SearchBasic';
import { useSearchStore } from './shopperStores';
import { TopBar } from './TopBar';

export function ProductListPage() {
  // The route may be opened without parameters, hence the empty object.
  const { category_id, product_name } = useRoute<RouteProp<RootStackParams, 'ProductListPage'>>().params ?? {};
  const [sort, setSort] = useState<SortKey>('semua');
  // 0 stands for all categories, and a missing or non-numeric id also becomes 0. The parameter
  // only sets the first value. After that the chip and the filter sheet own the state.
  const [category, setCategory] = useState(Number(category_id) || 0);
  const [filtering, setFiltering] = useState(false);
  const products = useProducts(productsQuery(sort, product_name, category));
  // The filter offers at most seven categories. The chosen one may be outside these rows, or they
  // may not have arrived yet, and the chip then falls back to the label "Category".
  const categories = useCategories(7);
  // The stored search text is not part of the query; its change is only a signal to read again.
  // The arrow function returns the unsubscribe function, which React calls on unmount or when
  // `products.load` changes, so an outdated `load` is not kept.
  useEffect(() => useSearchStore.subscribe(({ search }, before) => search !== before.search && products.load()), [products.load]);

  // Passed to the list as an element, so it scrolls with the products. An inline component would
  // be a new type at each render, and its subtree would be mounted again.
  const header = (
    <View style={styles.head}>
      <View style={styles.title}>
        <Txt v="heading" accessibilityRole="header">
          Products
        </Txt>
        <IconButton icon="sliders" label="Filter" size={40} onPress={() => setFiltering(true)} />
      </View>
      <ChipRow
        items={SORTS.map(({ key, label }) => ({ key, label }))}
        value={sort}
        onChange={setSort}
        contentStyle={styles.sorts}
      />
      {category > 0 && (
        <Chip
          active
          icon="x-circle"
          label={verbatim(categories.rows.find(({ id }) => Number(id) === category)?.product_category_name) ?? 'Category'}
          onPress={() => setCategory(0)}
          style={styles.chosen}
        />
      )}
      <LoadFailure list={products} />
    </View>
  );

  // The page itself does not scroll because the FlatList does. The empty message waits until
  // loading has ended without a failure, as the header reports failures. In the sheet a tap on a
  // category applies at once, so OK and closing do the same thing.
  return (
    <ShopperPage
      scroll={false}
      busy={products.loading}
      header={
        <TopBar>
          <SearchBasic valueSearch={product_name} />
        </TopBar>
      }
    >
      <FlatList
        data={products.rows}
        numColumns={2}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <ProductItem product={item} />}
        ListHeaderComponent={header}
        ListEmptyComponent={products.failed || products.loading ? null : <NothingHere />}
        columnWrapperStyle={styles.pair}
        contentContainerStyle={styles.list}
      />
      <Sheet
        visible={filtering}
        title="Filter"
        onClose={() => setFiltering(false)}
        footer={<Button size="lg" block label="OK" onPress={() => setFiltering(false)} />}
      >
        <Field label="Categories">
          <OptionRow label="Semua" checked={!category} onPress={() => setCategory(0)} />
          {categories.rows.map(({ id, product_category_name }) => (
            <OptionRow
              key={id}
              label={verbatim(product_category_name ?? '')}
              checked={Number(id) === category}
              onPress={() => setCategory(Number(id))}
            />
          ))}
          <LoadFailure list={categories} />
        </Field>
      </Sheet>
    </ShopperPage>
  );
}

/**
 * The side padding of 5 % must match the factor 0.9 in the card width of ProductItem. At 400
 * points, 360 remain for two cards of 178, and `space-between` turns the other 4 into the gap.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: '5%', paddingBottom: 24 },
  head: { gap: 8, paddingTop: 4, paddingBottom: 10 },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  sorts: { paddingHorizontal: 0 },
  chosen: { alignSelf: 'flex-start' },
  pair: { justifyContent: 'space-between' },
});
