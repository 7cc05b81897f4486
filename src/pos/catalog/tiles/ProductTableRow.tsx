import { StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { say } from '@/pos/language/current';
import { fill } from '@/pos/styles/order/notation';
import { OrderBadge } from '@/pos/styles/order/OrderBadge';
import { ThemedPress } from '@/pos/styles/order/ThemedPress';
import type { ProductTable } from '@/pos/styles/order/types';
import { Text } from '@/pos/ui/native';
import { ThemedAddControl } from './ThemedAddControl';
import { TileCard } from './TileCard';
import { TileName, TilePicture, tilePress } from './tileParts';
import type { ThemedTileProps } from './tileProps';

type Props = ThemedTileProps & { table: ProductTable };

const stockTone = (table: ProductTable, stock: number) =>
  stock <= 0 ? table.stockOut : stock <= table.lowStock && table.stockLow;

const Promo = ({ facts, os }: ThemedTileProps) => facts.promoted && <OrderBadge os={os} tone="primary" label="PROMO" />;

export function TableRow({ facts, os, table, narrow, odd }: Props & { narrow: boolean; odd: boolean }) {
  const { tile } = os;
  const { compact, available, added, code, categoryLine, stock } = facts;
  const [addStyle, addColor] = !available
    ? [tile.addDisabled, tile.addDisabledFg]
    : added
      ? [fill(tile.addedBg), tile.addedFg]
      : [null, tile.addFg];
  return (
    <ThemedPress
      {...tilePress(facts)}
      style={[table.row, compact && table.rowCompact, odd && table.zebra]}
      hoveredStyle={table.hovered}
      pressedStyle={table.pressed}
    >
      {!compact && <TilePicture facts={facts} width={32} style={table.thumb} />}
      {!narrow && (
        <Text numberOfLines={1} style={table.sku}>
          {code}
        </Text>
      )}
      <View style={styles.grows}>
        <View style={narrow ? styles.stacked : styles.row}>
          <TileName facts={facts} lines={narrow ? 2 : 1} style={table.name} boxStyle={styles.shrinks} />
          <Promo facts={facts} os={os} />
        </View>
        {(narrow || !compact) && (
          <Text numberOfLines={1} style={table.sub}>
            {narrow ? `${code} · ${categoryLine}` : categoryLine}
          </Text>
        )}
      </View>
      <Text style={[table.stock, narrow && table.stockNarrow, stockTone(table, stock)]}>{available ? stock : 'Out'}</Text>
      <View>
        <Text style={[table.price, narrow && table.priceNarrow]}>{facts.price}</Text>
        {!!facts.listPrice && !compact && <Text style={[tile.strike, styles.right]}>{facts.listPrice}</Text>}
      </View>
      <ThemedPress {...facts.addButton} style={[table.add, addStyle]} pressedStyle={tile.addPressed}>
        <Icon name={facts.addIcon} size={14} color={addColor} />
      </ThemedPress>
    </ThemedPress>
  );
}

/** A small card for the grid view, with the code and the stock of a product. */
export function DenseTile({ table, ...shared }: Props) {
  const { facts, os } = shared;
  const { tile } = os;
  return (
    <TileCard {...shared}>
      <View style={styles.top}>
        <TilePicture facts={facts} width={48} style={[tile.image, styles.thumb]} />
        <View style={[tile.body, styles.grows]}>
          <View style={styles.row}>
            <Text numberOfLines={1} style={[tile.category, styles.shrinks]}>
              {facts.code}
            </Text>
            <Promo {...shared} />
          </View>
          <TileName facts={facts} style={tile.name} />
          {!!facts.seller && (
            <Text numberOfLines={1} style={table.sub}>
              {facts.seller}
            </Text>
          )}
        </View>
      </View>
      <View style={[styles.row, styles.bottom]}>
        <View style={styles.grows}>
          <Text style={tile.price}>{facts.price}</Text>
          <Text style={[tile.meta, stockTone(table, facts.stock)]}>
            {facts.available ? `${say('Stock')} ${facts.stock}` : 'Out of stock'}
          </Text>
        </View>
        <ThemedAddControl {...shared} kind="square" />
      </View>
    </TileCard>
  );
}

const styles = StyleSheet.create({
  grows: { flex: 1 },
  shrinks: { flexShrink: 1 },
  right: { textAlign: 'right' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  stacked: { gap: 2 },
  top: { flexDirection: 'row', gap: 10 },
  thumb: { width: 48, height: 48 },
  bottom: { marginTop: 8 },
});
