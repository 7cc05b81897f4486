/*
 * Draws the product tiles in the preview of the till. `PosTileRows` numbers the tiles row by row
 * and renders a `PosTile` for each, which looks up a variant by `m.components.tile`. Except for
 * `hue`, which uses `HueCard`, the variants are the same `Card` with other options. The tile's
 * index travels along in the props, because colours, glyphs and the mark of the first tile depend
 * on it.
 */
import { View } from 'react-native';
import { CATEGORY_HUES } from '@/lib/shop/posThemes';
import { readableAccent, shiftHue, tintOverWhite } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import { type Kinds, kindOf } from '../kinds';
import { HUE_STEPS, nth, PASTEL_COLORS, PASTEL_INK_COLORS } from '../palettes';
import { styles } from '../styles';
import { INKS, KAWAII_SHADOW } from './parts';
import { Card, HueCard, PHOTO_COLORS, TagPicture, type TileProps } from './tileCards';

/** Returns the colours of a picture: a pale shade of the main colour, whose hue changes from tile to tile. */
function pictureColors({ main, index }: TileProps, share: number, hueSteps = HUE_STEPS) {
  const hue = shiftHue(main, nth(hueSteps, index));
  const background = tintOverWhite(hue, share);
  return { background, glyphColor: readableAccent(hue, background, 3) };
}

/**
 * Put the options after `{...tile}`, so that they win over a prop of the same name. The functions
 * are created once, outside `PosTile`: React treats a new function as another component and would
 * mount the tile again.
 */
const KINDS: Kinds<TileProps> = {
  // In this theme, the pay bar and the tab bar float over the second row of tiles, so the second row is pale.
  bento: (tile) => (tile.index < tile.m.columns ? <Card {...tile} /> : <Card {...tile} photoOnly style={{ opacity: 0.35 }} />),
  classic: (tile) => <Card {...tile} longName style={styles.lightShadow} />,
  // Without `addSize`, a narrow card would have an add button 7 high.
  compact: (tile) => <Card {...tile} narrow longName addSize={12} />,
  touch: (tile) => <Card {...tile} addSize={12} />,
  midnight: (tile) => <Card {...tile} longName ink={INKS.midnight} />,
  mono: Card,
  neo: (tile) => (
    <Card
      {...tile}
      ink={INKS.neo}
      picture={{ background: nth(['#FF9F7A', '#8CE0A8', '#C4A7FF', '#8CC8FF'], tile.index), glyphColor: '#000000' }}
    />
  ),
  outlined: (tile) => (
    <Card {...tile} nameColor={tile.m.text} picture={{ background: nth(PHOTO_COLORS, tile.index), glyphColor: '#000000' }} />
  ),
  hue: (tile) => <HueCard {...tile} hue={nth(tile.m.palette ?? CATEGORY_HUES, nth([1, 3, 5, 2], tile.index))} />,
  glass: (tile) => <Card {...tile} style={styles.softShadow} picture={pictureColors(tile, 0.3, [0, 40, -35, 80])} />,
  // `TagPicture` becomes the child of the card and so replaces the photo, but the count of the
  // first tile is still drawn over it.
  tag: (tile) => (
    <Card {...tile} narrow style={styles.dashed}>
      <TagPicture {...tile} />
    </Card>
  ),
  pastel: (tile) => {
    // Read the background and the glyph colour at the same index, because the two lists belong
    // together in pairs.
    const pastelIndex = nth([0, 3, 5], tile.index);
    return (
      <Card
        {...tile}
        narrow
        ink={INKS.kawaii}
        style={KAWAII_SHADOW}
        picture={{ background: PASTEL_COLORS[pastelIndex], glyphColor: PASTEL_INK_COLORS[pastelIndex] }}
      />
    );
  },
  softTint: (tile) => <Card {...tile} narrow picture={pictureColors(tile, 0.16)} />,
  proTile: (tile) => <Card {...tile} narrow />,
};

export function PosTile(tile: TileProps) {
  const Kind = kindOf(KINDS, tile.m.components.tile, Card);
  return <Kind {...tile} />;
}

/** The grid of products. The parent adds the gaps between the rows. */
export function PosTileRows({ rows, ...props }: PosMockProps & { rows: number }) {
  // With 2 columns, the tile in row 1 and column 0 gets index 2, so the count goes on across the
  // rows.
  const { columns, gap } = props.m;
  return Array.from({ length: rows }, (_, row) => (
    <View key={row} style={[styles.row, { gap }]}>
      {Array.from({ length: columns }, (_, column) => (
        <View key={column} style={styles.flex}>
          <PosTile {...props} index={row * columns + column} />
        </View>
      ))}
    </View>
  ));
}
