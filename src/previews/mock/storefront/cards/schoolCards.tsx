/*
 * Draws product cards with school motifs such as chalk, crayon, paper and pastel. The cards share
 * one pattern: a photo area, then lines or labels, then the price, and the `first` card gets an
 * extra ornament on its photo. Four of them hand their add button to `PriceRow` as a child, so the
 * price and the button share that component. `index` and `odd` vary colours or tilt between
 * neighbours, and nothing is kept between renders.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, mixOver, readableAccent, tintOverWhite, withAlpha } from '../../../theme/colours';
import { HardShadow, Line } from '../../boxes';
import { Column, outline, Pill, ROUND, Row } from '../../elements';
import { Pennant, Rosette } from '../../festiveOrnaments';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { CRAYON_COLORS, nth, PASTEL_COLORS } from '../../palettes';
import { ChalkRing, CrayonSticker, StarGlyph, StickyNote, WashiTape } from '../../schoolOrnaments';
import { styles } from '../../styles';
import { CHALK, CRAYON_INK, FAINT_CHALK, NAVY, NOTEBOOK_RULE, WHITE } from '../../tones';
import type { CardProps } from '../cardValues';
import { innerRadius, Panel, Picture, PriceRow, RoundAdd, Strong } from './cardParts';

export const SCHOOL_CARDS: Kinds<CardProps> = {
  // `m.band ?? NAVY` colours both the inner frame, at 0.4 opacity, and the price, so the two
  // fallbacks must stay the same. The pennant starts 3 units left of the photo, which takes it
  // past the 2.5 padding onto the frame line. Clipping the photo would cut it off.
  collegiate: ({ m, ctx, first, tint, price }) => (
    <Panel m={m} padding={2} bordered>
      <Column gap={2.5} style={[ownStyles.diploma, outline(withAlpha(m.band ?? NAVY, 0.4), 0.6)]}>
        <Picture m={m} fill={tint}>
          {first && (
            <View style={ownStyles.pennantSpot}>
              <Pennant label={ctx.labels.newBadge.toUpperCase()} font={m.headingFont} />
            </View>
          )}
        </Picture>
        <Line color={m.textMuted} width="42%" height={1.5} />
        <Strong m={m} size={7}>
          {ctx.labels.product}
        </Strong>
        <Strong m={m} size={6.5} color={m.band ?? NAVY}>
          {price}
        </Strong>
      </Column>
    </Panel>
  ),

  // This card ignores `tint` and mixes `main` over the surface instead, at 0.22 for odd cards and
  // 0.36 for the others, so that neighbours differ. `borderColor` comes after `styles.dashed` in
  // the style arrays, so the chalk colour wins over a colour set there.
  chalk: ({ m, main, ctx, first, odd, price }) => (
    <Panel m={m} style={[styles.dashed, { borderColor: FAINT_CHALK }]}>
      <Picture m={m} fill={mixOver(main, m.surface, odd ? 0.22 : 0.36)} radius={innerRadius(m, 1)}>
        {first && (
          <View style={ownStyles.corner}>
            <ChalkRing color="#F4A7B9" label={ctx.labels.newBadge} font={m.headingFont} />
          </View>
        )}
      </Picture>
      <Line color={FAINT_CHALK} width="72%" />
      <PriceRow m={m} price={price} size={8.5} color={m.ornament ?? '#F6E27A'}>
        <Pill height={11} radius={3} style={[ownStyles.add, styles.dashed, { borderColor: CHALK }]}>
          <MockGlyph name="add" size={8} color={CHALK} />
        </Pill>
      </PriceRow>
    </Panel>
  ),

  // `ownStyles.taped` raises the top padding to 5 for the tape. `WashiTape` is the last child
  // because later siblings are painted on top. It tilts by 4 or -5 degrees depending on `odd`.
  indexCard: ({ m, main, ctx, first, odd, tint, ink, price }) => (
    <Panel m={m} bordered style={[styles.lightShadow, ownStyles.taped]}>
      <Picture m={m} fill={tint} radius={1}>
        {first && <StickyNote label={ctx.labels.newBadge} font={m.headingFont} ink={m.text} />}
      </Picture>
      <Column fill={NOTEBOOK_RULE} style={ownStyles.rule} />
      <Line color={m.line} width="72%" />
      <PriceRow m={m} price={price} font={m.bodyFont} family="Geist_700Bold" size={7}>
        <Pill height={11} radius={m.radius.button} fill={main} style={ownStyles.add}>
          <MockGlyph name="add" size={8} color={ink} />
        </Pill>
      </PriceRow>
      <WashiTape rotate={odd ? '4deg' : '-5deg'} />
    </Panel>
  ),

  // The plate colour is picked at `2 * index + 2`, so cards 0, 1 and 2 ask for entries 2, 4 and 6
  // and neighbours skip a colour. The button passes `CRAYON_INK` to `inkOnPrimary` and does not
  // use the `ink` prop, which ties its plus sign to the crayon outlines.
  crayon: ({ m, main, ctx, index, first, tint, price }) => (
    <HardShadow offset={m.hardShadow} radius={m.radius.card} color={CRAYON_INK} style={[styles.flex, styles.row]}>
      <Panel m={m} style={outline(CRAYON_INK, m.borderWidth)}>
        <Picture
          m={m}
          fill={tintOverWhite(nth(CRAYON_COLORS, 2 * index + 2), 0.2)}
          radius={innerRadius(m, 3)}
          style={styles.ctaButton}
        >
          <Column fill={tint} style={ownStyles.plateProduct} />
          {first && (
            <View style={styles.cornerBadge}>
              <CrayonSticker label={ctx.labels.newBadge} font={m.headingFont} />
            </View>
          )}
        </Picture>
        <Line color={m.line} width="72%" />
        <PriceRow m={m} price={price} size={8}>
          <HardShadow offset={1.2} radius={ROUND} color={CRAYON_INK}>
            <RoundAdd main={main} ink={inkOnPrimary(main, CRAYON_INK)} size={7.5} style={outline(CRAYON_INK)} />
          </HardShadow>
        </PriceRow>
      </Panel>
    </HardShadow>
  ),

  // `round` must follow `plateProduct` in the style array: it replaces the radius of 6 and turns
  // the square into a circle. Plate colours are picked at 3, 5, 7 and so on.
  pastelPlate: ({ m, main, index, first, tint, ink, price }) => (
    <Panel m={m} padding={3.5} style={styles.softCardShadow}>
      <Picture m={m} fill={nth(PASTEL_COLORS, 2 * index + 3)} radius={innerRadius(m, 3)} style={styles.ctaButton}>
        <Column fill={tint} style={[ownStyles.plateProduct, ownStyles.round]} />
        {first && (
          <View style={[ownStyles.corner, ownStyles.round, ownStyles.starSticker]}>
            <StarGlyph size={15} color="#FFD43B" stroke={WHITE} />
          </View>
        )}
      </Picture>
      <Line color={m.line} width="70%" />
      <PriceRow m={m} price={price} size={7.5}>
        <RoundAdd main={main} ink={ink} size={8.5} />
      </PriceRow>
    </Panel>
  ),

  course: ({ m, main, ctx, first, tint, price }) => {
    // Used both as the fill of the pill and as the background that `readableAccent` measures
    // against. Change the tint here, or the bar would be adjusted for a colour that is not behind
    // it.
    const level = tintOverWhite(main, 0.14);
    return (
      <Panel m={m} bordered>
        <Picture m={m} fill={tint} radius={innerRadius(m, 2)}>
          {first && (
            <View style={ownStyles.rosetteSpot}>
              <Rosette size={10} />
            </View>
          )}
        </Picture>
        <Pill height={8} inset={4} fill={level} style={styles.selfStart}>
          <Line color={readableAccent(main, level, 3)} width={14} height={2} align="center" />
        </Pill>
        <Column gap={2}>
          <Strong m={m} size={7}>
            {ctx.labels.product}
          </Strong>
          <Line color={m.line} width="66%" height={2} />
        </Column>
        <Row gap={0.5}>
          {[1, 2, 3, 4, 5].map((star) => (
            <MockGlyph key={star} name="star-border" size={5.5} color={m.line} />
          ))}
        </Row>
        <Strong m={m} size={7.5}>
          {price}
        </Strong>
      </Panel>
    );
  },
};

/**
 * The absolute spots are measured from the photo that contains them. `plateProduct` gets its
 * height from `aspectRatio`, so in a photo 50 units wide it is 28 by 28.
 */
const ownStyles = StyleSheet.create({
  diploma: { padding: 2.5 },
  pennantSpot: { position: 'absolute', top: 3, left: -3 },
  corner: { position: 'absolute', top: 2, left: 2 },
  add: { width: 12 },
  taped: { paddingTop: 5 },
  rule: { height: 1 },
  plateProduct: { width: '56%', aspectRatio: 1, borderRadius: 6 },
  round: { borderRadius: ROUND },
  starSticker: { transform: [{ rotate: '-12deg' }], boxShadow: '0px 1px 2px rgba(44, 62, 87, 0.2)' },
  rosetteSpot: { position: 'absolute', top: 2, right: 3 },
});
