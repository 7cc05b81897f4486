import { FlashList } from '@shopify/flash-list';
import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { ChipRow } from '@/kit/Chip';
import { EmptyState } from '@/kit/EmptyState';
import { SearchField } from '@/kit/Input';
import { Screen, useTabBarInset } from '@/kit/Screen';
import { Segmented, type SegmentOption } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import { refreshCatalog } from '@/pos/goods/catalogCache';
import { countByCategory } from '@/pos/goods/catalogSearch';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';
import { keepProducts, type SortKey, sortProducts } from '@/pos/goods/productSort';
import type { PosCatalogProduct, ProductCategory } from '@/pos/goods/types';
import { useCatalog } from '@/pos/goods/useCatalog';
import { AppImage } from '@/pos/kit/AppImage';
import { ListCell } from '@/pos/kit/ListCell';
import { counted } from '@/pos/language/counted';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { LabelPrintModal } from '@/pos/printing/LabelPrintModal';
import { ProductsSkeleton } from '@/pos/styles/placeholders/PageSkeletons';
import { CatalogFailed } from './CatalogFailed';
import { CompactCell, DetailCell, GridCell } from './ProductCells';
import { ProductDetailModal } from './ProductDetailModal';
import { ProductTable } from './ProductTable';
import { useFromTop } from './useFromTop';
import { useTrailing } from './useTrailing';

const CELLS = { grid: GridCell, compact: CompactCell, detail: DetailCell };
type TabView = keyof typeof CELLS | 'table';

const VIEWS: SegmentOption<TabView>[] = [
  { key: 'grid', icon: 'grid', accessibilityLabel: 'Grid' },
  { key: 'compact', icon: 'list', accessibilityLabel: 'Compact' },
  { key: 'detail', icon: 'align-left', accessibilityLabel: 'Detail view' },
  { key: 'table', icon: 'columns', accessibilityLabel: 'Table view' },
];
const SORTS: SegmentOption<SortKey>[] = [
  { key: 'az', label: 'A-Z' },
  { key: 'price_low', label: 'Lowest Price' },
  { key: 'price_high', label: 'Highest Price' },
  { key: 'latest', label: 'Latest' },
];
const ARROWS: Partial<Record<SortKey, string>> = { price_low: 'arrow-up', price_high: 'arrow-down' };
const SHORT_SORTS = SORTS.map(({ key, label }) =>
  ARROWS[key] ? { key, label: 'Price', icon: ARROWS[key], accessibilityLabel: label } : { key, label },
);

function categoryChips(products: PosCatalogProduct[], categories: ProductCategory[]) {
  const counts = countByCategory(products);
  const chips = categories.map(({ id, product_category_name, image_url_s3: uri }) => ({
    key: String(id),
    label: verbatim(product_category_name ?? ''),
    count: counts.get(String(id)),
    icon: uri ? <AppImage source={{ uri }} displayWidth={18} alt="" style={styles.chipPicture} /> : undefined,
  }));
  return [{ key: '', label: 'All Categories', count: products.length || null }, ...chips];
}

/** The tab that shows the shop's products with their prices and stock. Nothing can be sold or changed here. */
export function Products() {
  const t = useTranslate();
  const { width } = useWindowDimensions();
  const [isPhone, isMobile] = [width < 600, width < 640];
  const bottomInset = 24 + useTabBarInset();
  const { products, categories, waiting, failed } = useCatalog();
  const refreshing = usePosCatalogStore((catalog) => catalog.refreshing);

  const [search, setSearch] = useState('');
  const [categoryKey, setCategoryKey] = useState('');
  const [sortKey, setSortKey] = useState<SortKey>('az');
  const [view, setView] = useState<TabView>('grid');
  const [openedProduct, setOpenedProduct] = useState<PosCatalogProduct | null>(null);
  const [labelsOpen, setLabelsOpen] = useState(false);

  const query = useTrailing(search);
  const sorted = useMemo(() => sortProducts(products, sortKey), [products, sortKey]);
  const shownProducts = useMemo(() => keepProducts(sorted, query, categoryKey), [sorted, query, categoryKey]);
  const chips = useMemo(() => categoryChips(products, categories), [products, categories]);
  const columns = view === 'grid' ? (isPhone ? 2 : width < 900 ? 3 : 4) : isPhone || view === 'table' ? 1 : 2;

  const listRef = useFromTop<PosCatalogProduct>(`${categoryKey} ${query}`);

  const actions = (
    <View style={styles.actions}>
      {isPhone ? (
        <IconButton icon="tag" label="Print labels" size={48} onPress={() => setLabelsOpen(true)} />
      ) : (
        <Button variant="surface" icon="tag" label="Print labels" onPress={() => setLabelsOpen(true)} />
      )}
      {isPhone ? (
        <IconButton icon="refresh-cw" label="Refresh products" size={48} onPress={refreshCatalog} />
      ) : (
        <Button variant="surface" icon="refresh-cw" label="Refresh" loading={refreshing} onPress={refreshCatalog} />
      )}
    </View>
  );
  const controls = (
    <View style={styles.controls}>
      <Segmented
        options={isPhone ? SHORT_SORTS : SORTS}
        value={sortKey}
        onChange={setSortKey}
        style={isPhone ? styles.across : styles.sorts}
      />
      <Txt v="small" style={[styles.count, !isPhone && styles.atEnd]}>
        {counted(t, shownProducts.length, 'products')}
      </Txt>
      <Segmented options={VIEWS} value={view} onChange={setView} style={styles.views} />
    </View>
  );
  const emptyState = <EmptyState icon="package" title="No products found" subtitle="Try another search or category." />;

  function renderList() {
    if (view === 'table')
      return (
        <>
          <View style={styles.sides}>{controls}</View>
          {shownProducts.length === 0 ? (
            emptyState
          ) : (
            <ProductTable products={shownProducts} isMobile={isMobile} bottomInset={bottomInset} onOpen={setOpenedProduct} />
          )}
        </>
      );
    const Cell = CELLS[view];
    return (
      <FlashList
        CellRendererComponent={ListCell}
        key={`${view} ${columns}`}
        ref={listRef}
        data={shownProducts}
        numColumns={columns}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <View style={styles.cell}>
            <Cell product={item} isPhone={isPhone} onOpen={setOpenedProduct} />
          </View>
        )}
        ListHeaderComponent={controls}
        ListEmptyComponent={emptyState}
        contentContainerStyle={{ ...styles.sides, paddingBottom: bottomInset }}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        refreshing={false}
        onRefresh={refreshCatalog}
      />
    );
  }

  return (
    <Screen scroll={false}>
      <SearchField
        value={search}
        onChangeText={setSearch}
        placeholder="Search product name"
        right={actions}
        style={styles.search}
      />
      {waiting && <ProductsSkeleton isMobile={isMobile} columns={columns} viewMode={view} />}
      {failed && <CatalogFailed />}
      {!waiting && !failed && (
        <>
          <ChipRow items={chips} value={categoryKey} onChange={setCategoryKey} style={styles.chips} />
          {renderList()}
        </>
      )}
      <ProductDetailModal product={openedProduct} onClose={() => setOpenedProduct(null)} />
      <LabelPrintModal isOpen={labelsOpen} onClose={() => setLabelsOpen(false)} products={products} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: 16, paddingTop: 4, paddingBottom: 6 },
  actions: { flexDirection: 'row', gap: 8, marginLeft: 8 },
  chips: { flexShrink: 0 },
  chipPicture: { width: 18, height: 18, borderRadius: 9 },
  sides: { paddingHorizontal: 11 },
  controls: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, padding: 5 },
  across: { width: '100%' },
  sorts: { width: 500, maxWidth: '100%' },
  count: { flexGrow: 1 },
  atEnd: { textAlign: 'right' },
  views: { width: 176 },
  cell: { flexGrow: 1, padding: 5 },
});
