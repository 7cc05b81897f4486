import { FlashList, type ListRenderItem } from '@shopify/flash-list';
import { memo, type ReactElement, useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { useCurrency } from '@/pos/data/shopFacts';
import { useShopLabel } from '@/pos/data/shopModules';
import { refreshCatalog } from '@/pos/goods/catalogCache';
import { productSellerName, type SellerIndex } from '@/pos/goods/sellers';
import type { PosCatalogProduct, ViewMode } from '@/pos/goods/types';
import { FadeIn } from '@/pos/kit/FadeIn';
import { ListCell } from '@/pos/kit/ListCell';
import { ProductCard, type ProductCardProps } from './ProductCard';
import { useFromTop } from './useFromTop';

/** The left and the right margin of the grid together. */
export const GRID_MARGINS = 24;
export const cellWidthOf = (width: number, columns: number) => Math.floor((width - GRID_MARGINS) / columns);
/** Scrolling down by more than FAR_DOWN shows the "Top" button. Scrolling back to less than NEAR_TOP hides the button. */
const [FAR_DOWN, NEAR_TOP] = [360, 180];
/** Renders about one row of cards below the visible ones. More rows would slow down each typed letter of a search. */
const DRAW_DISTANCE = 150;
/** FlashList calculates a position for every product in its data, so it gets products in portions of this size. */
const PORTION_SIZE = 240;
const DISABLED = { disabled: true };

type Props = Pick<ProductCardProps, 'onOpen' | 'onPrimaryAction'> & {
  products: readonly PosCatalogProduct[];
  viewMode: ViewMode;
  columns: number;
  width: number;
  /** Null if the shop is not a marketplace. */
  sellers: SellerIndex | null;
  needsChoices: (product: PosCatalogProduct) => boolean;
  /** When this value changes, the list scrolls to its top. */
  filters: unknown;
  header?: ReactElement;
  empty: ReactElement;
};

export const ProductGrid = memo(function ProductGrid({
  products,
  viewMode,
  columns,
  width,
  filters,
  header,
  empty,
  ...cardProps
}: Props) {
  const { sellers, needsChoices, onOpen, onPrimaryAction } = cardProps;
  const list = useFromTop<PosCatalogProduct>(filters);
  const [isFarDown, setFarDown] = useState(false);
  const shopCurrency = useCurrency();
  const passWord = useShopLabel('pass_label');
  const cellWidth = cellWidthOf(width, columns);
  const [listedCount, setListedCount] = useState(PORTION_SIZE);
  const listedProducts = useMemo(() => products.slice(0, listedCount), [products, listedCount]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new list starts at its top without a scroll event
  useEffect(() => setFarDown(false), [viewMode, columns]);

  const renderItem = useCallback<ListRenderItem<PosCatalogProduct>>(
    ({ item, index }) => (
      <FadeIn index={index % 12} rise={6} duration={200} style={viewMode === 'compact' ? styles.tightCell : styles.cell}>
        <ProductCard
          product={item}
          rowIndex={index}
          supportsQuickAdd={!needsChoices(item)}
          sellerName={productSellerName(item, sellers, !!sellers)}
          {...{ viewMode, cellWidth, shopCurrency, passWord, onOpen, onPrimaryAction }}
        />
      </FadeIn>
    ),
    [viewMode, cellWidth, shopCurrency, passWord, sellers, needsChoices, onOpen, onPrimaryAction],
  );

  return (
    <View style={styles.fill}>
      <FlashList
        CellRendererComponent={ListCell}
        key={`${viewMode} ${columns}`}
        ref={list}
        data={listedProducts}
        onEndReached={() => listedCount < products.length && setListedCount(listedCount + PORTION_SIZE)}
        onEndReachedThreshold={3}
        numColumns={columns}
        drawDistance={DRAW_DISTANCE}
        keyExtractor={keyOf}
        renderItem={renderItem}
        ListHeaderComponent={header}
        ListEmptyComponent={empty}
        contentContainerStyle={styles.content}
        maintainVisibleContentPosition={DISABLED}
        keyboardShouldPersistTaps="handled"
        refreshing={false}
        onRefresh={refreshCatalog}
        scrollEventThrottle={64}
        onScroll={({ nativeEvent: { contentOffset } }) =>
          setFarDown(isFarDown ? contentOffset.y >= NEAR_TOP : contentOffset.y > FAR_DOWN)
        }
      />
      {isFarDown && (
        <Button
          variant="ink"
          size="sm"
          icon="arrow-up"
          label="Top"
          accessibilityLabel="Scroll to top"
          onPress={() => list.current?.scrollToOffset({ offset: 0, animated: true })}
          style={styles.top}
        />
      )}
    </View>
  );
});

const keyOf = ({ id }: PosCatalogProduct) => String(id);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: GRID_MARGINS / 2, paddingBottom: 64 },
  cell: { flexGrow: 1, padding: 5 },
  tightCell: { flexGrow: 1, padding: 4 },
  top: { position: 'absolute', right: 16, bottom: 20 },
});
