import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { BentoRow, BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { MemoRows } from '@/ui/bento/MemoRows';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import '@/texts/catalogue/products';
import { PriceLine, ShownPrice, StockLine } from './ProductFigures';
import { type ProductRecord, productPicture } from './productRecord';

type ProductState = { product: ProductRecord; isLow: boolean; isChosen: boolean };
type ListProps = { selecting: boolean; onPress: (product: ProductRecord) => void; onMenu: (product: ProductRecord) => void };
type MarkedIds = { lowIds: ReadonlySet<number>; chosenIds: ReadonlySet<number> };

export function ProductRows({
  asGrid,
  ...listProps
}: ListProps & MarkedIds & { rows: readonly ProductRecord[]; asGrid: boolean }) {
  if (!asGrid) return <BentoRows {...listProps} Row={ProductItem} Layout={ListRow} />;
  return (
    <View style={styles.grid}>
      <MemoRows {...listProps} Row={ProductItem} Layout={GridTile} />
    </View>
  );
}

function ProductItem({
  row,
  lowIds,
  chosenIds,
  Layout,
  ...listProps
}: ListProps & MarkedIds & { row: ProductRecord; Layout: typeof ListRow }) {
  const id = Number(row.id);
  return <Layout {...listProps} product={row} isLow={lowIds.has(id)} isChosen={chosenIds.has(id)} />;
}

const titleOf = (product: ProductRecord) => product.product_name || 'Unnamed product';
const labelOf = (product: ProductRecord) => product.product_name || 'Product';
const isActive = (product: ProductRecord) => Boolean(Number(product.status));

const ListRow = memo(function ListRow({ product, isLow, isChosen, selecting, onPress, onMenu }: ProductState & ListProps) {
  const t = useT();
  return (
    <View style={styles.row}>
      {selecting && (
        <Tap
          accessibilityRole="checkbox"
          accessibilityLabel={labelOf(product)}
          accessibilityState={{ checked: isChosen }}
          onPress={() => onPress(product)}
          style={styles.check}
        >
          <SelectionIcon isChosen={isChosen} />
        </Tap>
      )}
      <View style={styles.grow}>
        <BentoRow
          leading={<BentoThumb uri={productPicture(product)} name={product.product_name} size={56} />}
          title={titleOf(product)}
          accessibilityLabel={labelOf(product)}
          lines={[<PriceLine key="price" product={product} />, <StockLine key="stock" product={product} isLow={isLow} />]}
          onPress={() => onPress(product)}
          onLongPress={() => selecting || onMenu(product)}
          trailing={
            <>
              {!isActive(product) && <StatusChip tone="warning" label={t('products.inactive')} />}
              {!selecting && <CrudRowMenuButton of={labelOf(product)} onPress={() => onMenu(product)} />}
            </>
          }
        />
      </View>
    </View>
  );
});

const GridTile = memo(function GridTile({ product, isLow, isChosen, selecting, onPress, onMenu }: ProductState & ListProps) {
  const t = useT();
  const ui = useUi();
  const fill = { borderRadius: ui.radius.tile, backgroundColor: isChosen ? ui.color.primarySoft : ui.color.surface };
  return (
    <View style={[styles.tile, raised(ui), fill]}>
      <Tap
        {...(selecting && { accessibilityRole: 'checkbox', accessibilityState: { checked: isChosen } })}
        accessibilityLabel={labelOf(product)}
        onPress={() => onPress(product)}
        onLongPress={() => selecting || onMenu(product)}
        style={styles.tileBody}
      >
        <BentoThumb uri={productPicture(product)} name={product.product_name} size={120} style={styles.picture} />
        <Txt v="bodyBold" numberOfLines={2} style={styles.name}>
          {titleOf(product)}
        </Txt>
        <ShownPrice product={product} />
        <View style={styles.beforeFoot}>
          <StockLine product={product} isLow={isLow} note={isActive(product) ? undefined : t('products.inactive')} />
        </View>
        {selecting && (
          <View style={styles.foot}>
            <SelectionIcon isChosen={isChosen} />
          </View>
        )}
      </Tap>
      {!selecting && (
        <View style={styles.foot}>
          <CrudRowMenuButton of={labelOf(product)} onPress={() => onMenu(product)} />
        </View>
      )}
    </View>
  );
});

function SelectionIcon({ isChosen }: { isChosen: boolean }) {
  const { color } = useUi();
  return <Icon name={isChosen ? 'check-circle' : 'circle'} size={22} color={isChosen ? color.accent : color.muted} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  grow: { flex: 1, minWidth: 0 },
  check: { justifyContent: 'center', paddingLeft: 14 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  tile: { width: '48.8%' },
  tileBody: { flexGrow: 1, padding: 10, gap: 2 },
  picture: { width: '100%' },
  name: { flexGrow: 1, marginTop: 6 },
  beforeFoot: { paddingRight: 28 },
  foot: { position: 'absolute', right: 2, bottom: 2, width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
});
