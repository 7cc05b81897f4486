/*
 * Draws a single product tile for the till's preview. `Card` is the usual form, with a picture
 * above a name, a price and an add button, and its options cover the differences between themes.
 * `HueCard` is a simpler form in a category colour. Both use `Photo` and `Count`, and both treat
 * index 0 as the product that is already in the order. `TagPicture` can be passed to `Card` as a
 * child to replace the photo.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, withAlpha } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import { type BoxProps, Line } from '../boxes';
import { Label, Row } from '../elements';
import { PriceTagShape } from '../glyphs';
import { MockGlyph, type MockGlyphName } from '../MockGlyph';
import { nth } from '../palettes';
import { styles } from '../styles';
import { type Ink, inkOf, priceOf, surfaceOf } from './parts';

/**
 * `index` is the place of the tile in the whole grid, counted from 0. It picks the colour, the
 * glyph and the name width, so the same index gives the same product.
 */
export type TileProps = PosMockProps & { index: number };

/**
 * Has as many entries as `PRODUCTS`, and both are read by the tile's index, so a glyph keeps its
 * colour. Change the two lists together.
 */
export const PHOTO_COLORS = ['#E98A6B', '#F2AE5B', '#9C8ADE', '#7FB78F', '#7EB1E6', '#E39BBE'];
const PRODUCTS: MockGlyphName[] = ['local-cafe', 'bakery-dining', 'icecream', 'ramen-dining', 'local-drink', 'cake'];
const NAME_WIDTHS = ['78%', '58%', '66%', '84%'] as const;

/**
 * `ink` colours only the count, and `photoOnly` hides the name, price and button but leaves the
 * picture.
 */
type CardOptions = {
  /**
   * A picture without a `glyphColor` gets a white glyph, so pass one for a pale background.
   */
  picture?: { background: string; glyphColor?: string };
  ink?: Ink;
  nameColor?: string;
  addSize?: number;
  longName?: boolean;
  photoOnly?: boolean;
  /** Set this if there is little room for a card. The add button is then below the price. */
  narrow?: boolean;
};

/** The product card of the till. The first product is in the order, so its card has a ring and a count. */
export function Card(props: TileProps & CardOptions & BoxProps) {
  // `narrow` must stay before `addSize`, whose default reads it: a destructured name can't be used
  // before its turn. The same holds for `m` and the defaults of `ink` and `nameColor`.
  const {
    m,
    main,
    ctx,
    index,
    narrow,
    addSize = narrow ? 7 : 9.5,
    style,
    children,
    ink = inkOf(m),
    nameColor = withAlpha(m.text, 0.45),
  } = props;
  const { background, glyphColor = '#FFFFFF' } = props.picture ?? { background: nth(PHOTO_COLORS, index) };
  // A dark theme passes 6 in place of 3. The accent colours the ring and the add button, which
  // both lie on the surface.
  const accent = readableAccent(main, m.surface, m.dark ? 6 : 3);
  const inset = narrow ? 2 : 2.5;
  // The ring needs a width even in a theme without borders: 0 becomes 1, while a border of 1.5
  // stays 1.5.
  const ringWidth = Math.max(1, m.borderWidth);
  // The picture's corners run parallel to the card's: a card radius of 8 less an inset of 2.5
  // gives 5.5. A radius below the inset gives 0, never a negative number.
  const innerRadius = Math.max(0, m.radius.card - inset);
  // A narrow card sets no width, so the button stretches across the column below the price.
  const addButtonSize = narrow ? { height: addSize } : { width: addSize, height: addSize };
  // Border and padding add up to the same sum with and without the ring, so the first picture is
  // as large as the others. In a theme without borders, a normal card has 0 + 3.5 and the first
  // has 1 + 2.5. The ring comes after `style`, so a variant's own border can't hide it. The glyph
  // shrinks as the picture gets flatter: 26 at an aspect of 1.3 gives 20.
  return (
    <View
      style={[
        surfaceOf(m),
        { borderRadius: m.radius.card, padding: inset + ringWidth - m.borderWidth, gap: 2.5 },
        style,
        index === 0 && { borderWidth: ringWidth, borderColor: accent, padding: inset },
      ]}
    >
      <View
        style={[
          styles.ctaButton,
          styles.clip,
          { aspectRatio: m.imageAspect, borderRadius: innerRadius, backgroundColor: background },
        ]}
      >
        {children ?? <Photo index={index} color={glyphColor} size={(narrow ? 19 : 26) / m.imageAspect} />}
        {index === 0 && <Count {...props} ink={ink} />}
      </View>
      {/* Keep a distance from the round corners of the card. */}
      <View style={[{ gap: 2.5, padding: innerRadius / 5, paddingTop: 0 }, props.photoOnly && { display: 'none' }]}>
        <Line color={nameColor} width={nth(NAME_WIDTHS, index)} height={narrow ? 1.8 : 2.2} />
        {props.longName && <Line color={nameColor} width="36%" height={narrow ? 1.8 : 2.2} />}
        <View style={narrow ? { gap: 1.5 } : [styles.row, styles.center, styles.between]}>
          <Label font={m.headingFont} size={(narrow ? 5 : 6) * m.fontScale} color={m.text}>
            {priceOf(ctx)}
          </Label>
          <View
            style={[
              styles.ctaButton,
              addButtonSize,
              { borderRadius: Math.min(innerRadius, addSize * (narrow ? 0.5 : 0.38)), backgroundColor: withAlpha(accent, 0.14) },
            ]}
          >
            <MockGlyph name="add" size={narrow ? 6 : addSize - 2.5} color={accent} />
          </View>
        </View>
      </View>
    </View>
  );
}

/**
 * The pale circle is drawn first, so it lies behind the glyph. It moves between the top right for
 * odd tiles and the bottom left for even ones, and it reaches past the picture, so the parent must
 * clip it.
 */
const Photo = ({ index, color, size }: { index: number; color: string; size: number }) => (
  <>
    <View style={[ownStyles.light, index % 2 ? ownStyles.lightAbove : ownStyles.lightBelow]} />
    <MockGlyph name={nth(PRODUCTS, index)} size={size} color={color} />
  </>
);

const Count = ({ m, ink }: PosMockProps & { ink: Ink }) => (
  <View style={[styles.ctaButton, ownStyles.count, { backgroundColor: ink.fill }]}>
    <Label font={m.headingFont} size={4.5} color={ink.onFill}>
      2
    </Label>
  </View>
);

/** The product on a paper tag, in place of a photo. */
export const TagPicture = ({ m, index }: TileProps) => (
  <View style={[styles.ctaButton, ownStyles.tag]}>
    <PriceTagShape paper={m.surface} ink={m.surface} page={nth(PHOTO_COLORS, index)} ring={m.text} />
    <MockGlyph name={nth(PRODUCTS, index)} size={11} color={m.text} />
  </View>
);

/** A tile in the colour of its category. */
export function HueCard(props: TileProps & { hue: string }) {
  const { m, ctx, index, hue } = props;
  // One ink is enough, because the picture and the add button have the same fill.
  const ink = inkOnPrimary(hue, m.text);
  // The first tile has only the count here and no ring, and the count takes the theme's default
  // ink.
  return (
    <View style={[styles.clip, { borderRadius: m.radius.card, backgroundColor: m.surface }]}>
      <View style={[styles.ctaButton, styles.clip, { aspectRatio: 2.1, backgroundColor: hue }]}>
        <Photo index={index} color={ink} size={15} />
        {index === 0 && <Count {...props} ink={inkOf(m)} />}
      </View>
      <Row style={[styles.between, { padding: 3.5 }]}>
        <Label font={m.headingFont} size={6 * m.fontScale} color={m.text}>
          {priceOf(ctx)}
        </Label>
        <View style={[styles.ctaButton, ownStyles.hueAdd, { backgroundColor: hue }]}>
          <MockGlyph name="add" size={7} color={ink} />
        </View>
      </Row>
    </View>
  );
}

/**
 * The offsets of the light are percentages, so it keeps its place at any picture size. `count` is
 * placed absolutely and doesn't push the glyph out of the centre.
 */
const ownStyles = StyleSheet.create({
  light: { position: 'absolute', width: '70%', aspectRatio: 1, borderRadius: 999, backgroundColor: '#FFFFFF', opacity: 0.22 },
  lightAbove: { top: '-35%', right: '-12%' },
  lightBelow: { bottom: '-45%', left: '-14%' },
  count: { position: 'absolute', top: 1.5, right: 1.5, width: 7.5, height: 7.5, borderRadius: 4 },
  tag: { height: '80%', aspectRatio: 0.8, paddingTop: 5 },
  hueAdd: { width: 9.5, height: 9.5, borderRadius: 3 },
});
