import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { css, fill, radiusOf } from '@/pos/styles/order/notation';
import type { OrderStyleKit } from '@/pos/styles/order/OrderStyleKit';
import { type TileMetrics, tileMetrics } from '@/pos/styles/order/tileMetrics';
import { BLACK } from '@/pos/styles/themeSets';
import { PriceTagShape } from './PriceTagShape';
import { DenseTile, TableRow } from './ProductTableRow';
import { ThemedAddControl } from './ThemedAddControl';
import { TileCard } from './TileCard';
import { Category, MarkBadge, PriceLine, RuleBadge, SoldOutBadge, scaleDown } from './themedLines';
import { TileName, TilePicture } from './tileParts';
import { type ProductTileProps, type ThemedTileProps, useTile } from './tileProps';

export const ThemedProductTile = memo(function ThemedProductTile(props: ProductTileProps & { os: OrderStyleKit }) {
  const { os, theme = os.theme, viewMode = 'grid', layout, cellWidth = 200, rowIndex = 0 } = props;
  const shared = { os, facts: useTile(props) };
  const { table } = os.tile;
  if (table && viewMode === 'grid') return <DenseTile {...shared} table={table} />;
  if (table) return <TableRow {...shared} table={table} narrow={cellWidth < table.narrowAt} odd={rowIndex % 2 === 1} />;
  const metrics = tileMetrics(theme, viewMode, layout || 'tablet');
  const Layout = viewMode === 'list' ? ListTile : metrics.imageMode === 'thumb' ? SwatchTile : CoverTile;
  return <Layout {...shared} metrics={metrics} cellWidth={cellWidth} rowIndex={rowIndex} />;
});

type LayoutProps = ThemedTileProps & { metrics: TileMetrics; cellWidth: number; rowIndex: number };

const hueOf = ({ os: { tile }, facts }: ThemedTileProps) => (tile.hueFill ? tile.fill(facts.categoryId) : null);
const softFill = ({ os: { tile }, facts }: ThemedTileProps) => tile.softFill && fill(tile.softFill(facts.categoryId));
const nameStyle = ({ os: { tile }, facts }: ThemedTileProps) => (facts.compact ? scaleDown(tile.name) : tile.name);

function ListTile({ metrics: { listImageSize: side }, rowIndex, ...shared }: LayoutProps) {
  const { facts, os } = shared;
  const { tile } = os;
  const hue = hueOf(shared);
  const picture = css(
    tile.image,
    { square: side, radius: tile.imageRound ? side / 2 : Math.max(0, radiusOf(tile.card) - 2) },
    tile.variant === 'brutal' && { line: [2, BLACK] },
    tile.washFill && fill(tile.washFill(rowIndex)),
  );
  return (
    <TileCard
      {...shared}
      hard={os.hard}
      style={[styles.listCard, tile.shape && styles.underHole, hue && fill(hue.bg), softFill(shared)]}
    >
      {tile.shape && <PriceTagShape {...tile.shape} />}
      {side > 0 && (
        <TilePicture facts={facts} width={side} style={picture} inset={tile.imageInset ? { gap: 6, radius: 10 } : undefined} />
      )}
      <View style={styles.listBody}>
        <View style={styles.badges}>
          <Category {...shared} hue={hue} />
          <MarkBadge {...shared} />
          <SoldOutBadge {...shared} />
        </View>
        <TileName facts={facts} style={[tile.name, styles.listName, hue && { color: hue.fg }]} />
        <PriceLine {...shared} hue={hue} />
        <RuleBadge facts={facts} />
      </View>
      <ThemedAddControl {...shared} kind="square" hue={hue} />
    </TileCard>
  );
}

function SwatchTile({ metrics, ...shared }: LayoutProps) {
  const { facts, os } = shared;
  const hue = hueOf(shared);
  return (
    <TileCard {...shared} style={hue && fill(hue.bg)}>
      {!facts.compact && (
        <View style={styles.swatchTop}>
          <View style={styles.swatchMeta}>
            <Category {...shared} hue={hue} withMeta={false} />
            <View style={styles.badges}>
              <MarkBadge {...shared} />
              <SoldOutBadge {...shared} />
            </View>
          </View>
          <TilePicture facts={facts} width={metrics.imageHeight} style={[os.tile.image, { height: metrics.imageHeight }]} />
        </View>
      )}
      <View style={os.tile.body}>
        <TileName facts={facts} style={[nameStyle(shared), hue && { color: hue.fg }]} />
        <View style={styles.priceRow}>
          <PriceLine {...shared} hue={hue} />
          <View style={styles.atEnd}>
            <ThemedAddControl {...shared} kind="square" hue={hue} />
          </View>
        </View>
        <RuleBadge facts={facts} />
      </View>
    </TileCard>
  );
}

function CoverTile({ metrics: { imageHeight }, cellWidth, rowIndex, ...shared }: LayoutProps) {
  const { facts, os } = shared;
  const { tile } = os;
  const picture = css(
    tile.image,
    { h: imageHeight },
    tile.imageRound && { w: imageHeight },
    tile.washFill && fill(tile.washFill(rowIndex)),
  );
  const inset = tile.imageInset ? { gap: tile.imageInset, radius: tile.imageInnerRadius } : undefined;
  return (
    <TileCard {...shared} hard={os.hard} style={softFill(shared)}>
      {tile.shape && <PriceTagShape {...tile.shape} />}
      {/* The badges are siblings of the picture, not its children: a round picture would cut them off. */}
      <View>
        <TilePicture facts={facts} width={cellWidth} style={picture} inset={inset} />
        <MarkBadge {...shared} style={styles.pinned} />
        <SoldOutBadge {...shared} style={facts.compact && facts.mark ? styles.clearOfMark : styles.across} />
      </View>
      <View style={tile.body}>
        {!facts.compact && !tile.hideCategory && <Category {...shared} />}
        <TileName facts={facts} style={nameStyle(shared)} boxStyle={styles.stretched} />
        {tile.rule && <View style={tile.rule} />}
        {tile.addKind === 'square' || facts.compact ? (
          <View style={[styles.priceRow, styles.stretched]}>
            <PriceLine {...shared} />
            <View style={styles.atEnd}>
              <ThemedAddControl {...shared} kind="square" />
            </View>
          </View>
        ) : (
          <View style={[styles.stretched, styles.underName]}>
            <PriceLine {...shared} />
            <ThemedAddControl {...shared} kind="bar" />
          </View>
        )}
        <RuleBadge facts={facts} />
      </View>
    </TileCard>
  );
}

const styles = StyleSheet.create({
  listCard: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 10 },
  underHole: { paddingTop: 30 },
  listBody: { flex: 1, alignItems: 'flex-start', gap: 2 },
  listName: { height: 'auto', textAlign: 'left' },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 3, alignSelf: 'stretch' },
  swatchTop: { flexDirection: 'row', gap: 8 },
  swatchMeta: { flex: 1, gap: 4 },
  // If there is no room for the button next to a long price, the button moves below the price.
  priceRow: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4, marginTop: 8 },
  atEnd: { marginLeft: 'auto' },
  stretched: { alignSelf: 'stretch' },
  underName: { marginTop: 6 },
  pinned: { position: 'absolute', top: 8, left: 8 },
  clearOfMark: { position: 'absolute', bottom: 0, alignSelf: 'center' },
  across: { position: 'absolute', top: '42%', alignSelf: 'center' },
});
