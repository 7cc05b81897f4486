import { FlashList } from '@shopify/flash-list';
import { memo } from 'react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { countsGoods } from '@/pos/data/shopFacts';
import { refreshCatalog } from '@/pos/goods/catalogCache';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { ListCell } from '@/pos/kit/ListCell';
import { verbatim } from '@/pos/language/current';
import { categoryNameOf, Photo, PriceBlock } from './productFacts';
import { StockPill } from './productPills';

const COLUMNS: { label: string; width: number; flex: number; style?: ViewStyle }[] = [
  { label: 'Image', width: 64, flex: 0.9 },
  { label: 'Name', width: 228, flex: 3.2, style: { paddingRight: 12 } },
  { label: 'Category', width: 178, flex: 2.5, style: { paddingRight: 12 } },
  { label: 'Price', width: 150, flex: 1.8 },
  { label: 'Stock', width: 92, flex: 1, style: { alignItems: 'flex-end' } },
];

const shownColumns = () => COLUMNS.filter(({ label }) => label !== 'Stock' || countsGoods());

const Cells = ({ isMobile, children }: { isMobile: boolean; children: React.ReactNode[] }) =>
  shownColumns().map(({ label, width, flex, style }, i) => (
    <View key={label} style={[isMobile ? { width } : { flex }, style]}>
      {children[i]}
    </View>
  ));

type Props = { isMobile: boolean; onOpen: (product: PosCatalogProduct) => void };

const TableRow = memo(function TableRow({ product, isMobile, onOpen }: Props & { product: PosCatalogProduct }) {
  const { color } = useUi();
  return (
    <Tap
      onPress={() => onOpen(product)}
      accessibilityLabel={verbatim(product.product_name ?? '')}
      style={[styles.row, styles.ruled, { borderTopColor: color.divider }]}
    >
      <Cells isMobile={isMobile}>
        <Photo product={product} width={56} height={46} />
        <Txt v="bodyBold" numberOfLines={1}>
          {verbatim(product.product_name)}
        </Txt>
        <Txt v="small" numberOfLines={1}>
          {categoryNameOf(product)}
        </Txt>
        <PriceBlock item={product} />
        <StockPill stock={product.stock} short style={styles.atEnd} />
      </Cells>
    </Tap>
  );
});

/** The products as a table whose head stays in place. On a phone, the table is wider than the screen and scrolls sideways. */
export function ProductTable({ products, bottomInset, ...row }: Props & { products: PosCatalogProduct[]; bottomInset: number }) {
  const { isMobile } = row;
  const table = (
    <Card padded={false} style={[styles.card, isMobile ? styles.fixed : styles.fill]}>
      <View style={styles.row}>
        <Cells isMobile={isMobile}>
          {shownColumns().map(({ label }) => (
            <Txt key={label} v="label">
              {label}
            </Txt>
          ))}
        </Cells>
      </View>
      <FlashList
        CellRendererComponent={ListCell}
        data={products}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <TableRow product={item} {...row} />}
        contentContainerStyle={{ paddingBottom: bottomInset }}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        refreshing={false}
        onRefresh={refreshCatalog}
      />
    </Card>
  );
  if (!isMobile) return table;
  return (
    <ScrollView horizontal keyboardShouldPersistTaps="handled" style={styles.fill}>
      {table}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  fixed: { width: 760 },
  card: { marginHorizontal: 16, marginTop: 6, marginBottom: 12, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 10 },
  ruled: { borderTopWidth: 1 },
  atEnd: { alignSelf: 'flex-end' },
});
