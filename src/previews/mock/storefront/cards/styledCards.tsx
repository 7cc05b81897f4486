/*
 * Draws product cards that imitate a known look, and exports them as a table of render functions.
 * Most entries are complete cards, but `bento` first looks at `layout` and hands the props to one
 * of two local components. Colours that must match across several parts, such as the window
 * stroke, are resolved once or passed on unchanged. The cards hold no state, so the same props
 * give the same picture.
 */
import { StyleSheet, View } from 'react-native';
import { tintOverWhite, withAlpha } from '../../../theme/colours';
import { Glass, HardShadow, Line } from '../../boxes';
import { Column, outline, Pill, Row, ruleAbove, ruleBelow, Spacer, Spot } from '../../elements';
import { GradientFill, hueStops } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { KawungStrip, ScallopEdge } from '../../strips';
import { styles } from '../../styles';
import { BLACK, pageAccent } from '../../tones';
import type { CardProps } from '../cardValues';
import { Bare, innerRadius, Panel, Picture, PriceRow, Quiet, RoundAdd, Strong } from './cardParts';

/**
 * Reverses the theme colours: `m.text` becomes the background, so the price takes `m.surface` and
 * the product name takes `m.line`. Text added here needs a light-on-dark choice of the same kind.
 * The photo takes 44% of the width and the text column gets the rest.
 */
const BentoFeature = ({ m, ctx, tint, price }: CardProps) => (
  <Panel m={m} gap={5} fill={m.text} style={[styles.row, styles.center]}>
    <Picture m={m} fill={tint} radius={innerRadius(m, 2)} aspect={1.15} style={ownStyles.featureImage} />
    <Column gap={2.5} style={styles.flex}>
      <Pill height={8} inset={3} fill={m.ornament} style={styles.selfStart}>
        <Strong m={m} size={4.5}>
          {ctx.labels.newBadge}
        </Strong>
      </Pill>
      <Quiet m={m} size={6} color={m.line}>
        {ctx.labels.product}
      </Quiet>
      <Strong m={m} size={9} color={m.surface}>
        {price}
      </Strong>
    </Column>
  </Panel>
);

/**
 * Shows no product name, just the photo and the price row. `bentoAdd` gives the add button a
 * corner radius of 3.5.
 */
const BentoTile = ({ m, main, tint, ink, price }: CardProps) => (
  <Panel m={m}>
    <Picture m={m} fill={tint} radius={innerRadius(m, 2)} />
    <PriceRow m={m} price={price} size={6.5}>
      <RoundAdd main={main} ink={ink} style={ownStyles.bentoAdd} />
    </PriceRow>
  </Panel>
);

/** Cards in a well-known style: a lunch box, a Swiss list, an old desktop, batik, glass and sweets. */
export const STYLED_CARDS: Kinds<CardProps> = {
  // A `layout` other than `'feature'` falls through to the tile.
  bento: (card) => (card.layout === 'feature' ? <BentoFeature {...card} /> : <BentoTile {...card} />),

  // A list row instead of a box. The first row has a rule of 2 and a top margin, the later ones a
  // rule of 0.6. When `first` is false, the style array holds `false`, which React Native skips.
  // The number is a zero followed by `index + 1`, so index 0 gives 01 and index 8 gives 09; two
  // digits hold up to that index. Its fixed width of 16 keeps the names aligned.
  swiss: ({ m, main, ctx, index, first, tint, price }) => (
    <Row gap={4} style={[styles.flex, ownStyles.swissRow, ruleAbove(m.text, first ? 2 : 0.6), first && { marginTop: m.gap }]}>
      <Strong m={m} size={10} color={pageAccent(m, main)} style={ownStyles.swissNumber}>{`0${index + 1}`}</Strong>
      <Column gap={1} style={styles.flex}>
        <Strong m={m} size={6.5}>
          {ctx.labels.product}
        </Strong>
        <Quiet m={m} size={5.5}>
          {price}
        </Quiet>
      </Column>
      <Spot size={22} radius={0} fill={tint} />
    </Row>
  ),

  window: ({ m, main, odd, tint, ink, price }) => {
    // One stroke for the shadow, the frame, the title bar, its two boxes, the close sign and the
    // text line, so the window reads as a single drawing. The title bar fill alternates with
    // `odd`.
    const stroke = m.outline ?? BLACK;
    return (
      <HardShadow offset={m.hardShadow} radius={m.radius.card} color={stroke} style={[styles.flex, styles.row]}>
        <Panel m={m} padding={0} gap={0} style={[styles.clip, outline(stroke, m.borderWidth)]}>
          <Pill
            height={9}
            inset={3}
            radius={0}
            gap={1.5}
            fill={odd ? m.band : m.ornament}
            style={ruleBelow(stroke, m.borderWidth)}
          >
            <Spot size={3.5} fill={m.surface} style={outline(stroke)} />
            <Spot size={3.5} fill={m.surface} style={outline(stroke)} />
            <Spacer />
            <MockGlyph name="close" size={5.5} color={stroke} />
          </Pill>
          <Column gap={3} style={ownStyles.body}>
            <Picture m={m} fill={tint} style={outline(stroke)} />
            <Line color={stroke} width="70%" height={2} />
            <Pill height={10} inset={2.5} radius={2} fill={main} style={[styles.selfStart, ownStyles.sticker, outline(stroke)]}>
              <Strong m={m} size={5.8} color={ink}>
                {price}
              </Strong>
            </Pill>
          </Column>
        </Panel>
      </HardShadow>
    );
  },

  // With no padding on the panel, the photo and the kawung strip reach both sides. The text below
  // gets its padding from `ownStyles.body`.
  batik: ({ m, ctx, tint, price }) => (
    <Panel m={m} padding={0} gap={0} bordered style={styles.clip}>
      <Picture m={m} fill={tint} />
      <KawungStrip color={m.ornament ?? m.border} />
      <Column gap={1} style={[ownStyles.body, styles.center]}>
        <Quiet m={m} size={5.5}>
          {ctx.labels.product}
        </Quiet>
        <Strong m={m} size={6.5}>
          {price}
        </Strong>
      </Column>
    </Panel>
  ),

  // `Picture` gets no `fill` here because the gradient child paints the area. The gradient shifts
  // the hue of `tint` by -40 on odd cards and by 60 on the others.
  glass: ({ m, main, odd, tint, ink, price }) => (
    <Glass radius={m.radius.card} style={[styles.flex, ownStyles.body, ownStyles.pane]}>
      <Picture m={m} radius={innerRadius(m, 3)} style={styles.clip}>
        <GradientFill stops={hueStops(tint, odd ? -40 : 60)} />
      </Picture>
      <Line color={m.line} width="70%" />
      <PriceRow m={m} price={price} size={6.5}>
        <RoundAdd main={main} ink={ink} />
      </PriceRow>
    </Glass>
  ),

  // The box is open at the bottom, and `ScallopEdge` closes it. Both use `m.surface` and
  // `m.border`, and the edge moves up by 0.5 to overlap the box, so that no seam shows. Only the
  // top corners are rounded for the same reason.
  scalloped: ({ m, main, tint, ink, price }) => (
    <Bare>
      <Column
        gap={2.5}
        fill={m.surface}
        style={[
          ownStyles.body,
          ownStyles.sweet,
          { borderColor: m.border, borderTopLeftRadius: m.radius.card, borderTopRightRadius: m.radius.card },
        ]}
      >
        <Picture m={m} fill={tint} radius={innerRadius(m, 3)} style={styles.ctaButton}>
          <MockGlyph name="cruelty-free" size={22} color={withAlpha(m.text, 0.45)} />
        </Picture>
        <Line color={m.line} width="70%" />
        <Row style={styles.between}>
          <Pill height={10} inset={3.5} fill={tintOverWhite(main, 0.15)} style={styles.shrink}>
            <Strong m={m} size={5.5}>
              {price}
            </Strong>
          </Pill>
          <Spot size={11} fill={main}>
            <MockGlyph name="favorite" size={6.5} color={ink} />
          </Spot>
        </Row>
      </Column>
      <View style={ownStyles.hem}>
        <ScallopEdge fill={m.surface} stroke={m.border} />
      </View>
    </Bare>
  ),
};

/**
 * `sweet` has to come after `body` in the style array. It keeps the vertical padding of 3 but
 * narrows the sides to 2.5, and it removes the bottom border that `borderWidth` would draw.
 */
const ownStyles = StyleSheet.create({
  body: { padding: 3 },
  featureImage: { width: '44%' },
  bentoAdd: { borderRadius: 3.5 },
  swissRow: { paddingVertical: 4 },
  swissNumber: { width: 16 },
  sticker: { transform: [{ rotate: '-4deg' }] },
  pane: { gap: 2.5 },
  sweet: { borderWidth: 1, borderBottomWidth: 0, paddingHorizontal: 2.5 },
  hem: { marginTop: -0.5 },
});
