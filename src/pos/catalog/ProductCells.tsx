import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { ListRow } from '@/kit/ListRow';
import { Txt } from '@/kit/Txt';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { verbatim } from '@/pos/language/current';
import { categoryNameOf, descriptionOf, Photo, PriceBlock } from './productFacts';
import { inStockText, LOW_STOCK_AT, StockPill } from './productPills';

/** The cells of a product in the grid, compact and detail views of the Products tab. */

type Props = { product: PosCatalogProduct; isPhone: boolean; onOpen: (product: PosCatalogProduct) => void };

export const GridCell = memo(function GridCell({ product, isPhone, onOpen }: Props) {
  const stock = Number(product.stock) || 0;
  return (
    <Card onPress={() => onOpen(product)} accessibilityLabel={verbatim(product.product_name ?? '')} style={styles.card}>
      <Photo product={product} height={isPhone ? 118 : 132} />
      {stock <= LOW_STOCK_AT && <StockPill stock={stock} short solid style={styles.onPhoto} />}
      <View style={styles.texts}>
        <Txt v="bodyBold" numberOfLines={1}>
          {verbatim(product.product_name)}
        </Txt>
        <View style={styles.spread}>
          <Txt v="tiny" numberOfLines={1} style={styles.grow}>
            {categoryNameOf(product)}
          </Txt>
          {stock > LOW_STOCK_AT && <Txt v="tiny">{inStockText(stock)}</Txt>}
        </View>
        <PriceBlock item={product} />
      </View>
    </Card>
  );
});

export const CompactCell = memo(function CompactCell({ product, onOpen }: Props) {
  return (
    <ListRow
      leading={<Photo product={product} width={48} height={48} />}
      title={verbatim(product.product_name ?? '')}
      subtitle={categoryNameOf(product)}
      right={
        <View style={styles.figures}>
          <PriceBlock item={product} atEnd />
          <StockPill stock={product.stock} short style={styles.atEnd} />
        </View>
      }
      chevron={false}
      onPress={() => onOpen(product)}
      style={styles.whole}
    />
  );
});

export const DetailCell = memo(function DetailCell({ product, isPhone, onOpen }: Props) {
  return (
    <Card
      onPress={() => onOpen(product)}
      accessibilityLabel={verbatim(product.product_name ?? '')}
      style={[styles.card, styles.sideBySide]}
    >
      <Photo product={product} width={isPhone ? 104 : 124} style={styles.tallPhoto} />
      <View style={[styles.grow, styles.texts]}>
        <Txt v="bodyBold" numberOfLines={2}>
          {verbatim(product.product_name)}
        </Txt>
        <Txt v="tiny" numberOfLines={1}>
          {categoryNameOf(product)}
        </Txt>
        <Txt v="small" numberOfLines={2} style={styles.whole}>
          {descriptionOf(product)}
        </Txt>
        <View style={styles.spread}>
          <PriceBlock item={product} />
          <StockPill stock={product.stock} short />
        </View>
      </View>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: 8 },
  whole: { flexGrow: 1 },
  grow: { flex: 1, minWidth: 0 },
  sideBySide: { flexDirection: 'row', gap: 8 },
  onPhoto: { position: 'absolute', top: 14, left: 14 },
  tallPhoto: { minHeight: 112 },
  texts: { gap: 3, padding: 4, paddingTop: 8 },
  spread: { flexDirection: 'row', justifyContent: 'space-between', gap: 6 },
  figures: { gap: 4 },
  atEnd: { alignSelf: 'flex-end' },
});
