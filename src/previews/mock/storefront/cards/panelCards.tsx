/*
 * Draws product cards that each have a panel, a picture, a price and some form of add button. The
 * functions in `PANEL_CARDS` get the values from `cardValues` and differ mainly in how they colour
 * the picture and shape the button. Three of them put a badge on the first card only, and
 * `elevated` alternates its details with `odd`. Colours used on a special background are derived
 * from that same background, so a fill and the text on it have to be changed together.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, mixOver, readableAccent, shiftHue, tintOverWhite } from '../../../theme/colours';
import { Line } from '../../boxes';
import { Column, INTER, outline, Pill, ROUND, Row, Spot } from '../../elements';
import { Leaf } from '../../glyphs';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { HUE_STEPS, nth } from '../../palettes';
import { styles } from '../../styles';
import { BLACK, pageAccent, pageColor, SPROUT, WHITE } from '../../tones';
import type { CardProps } from '../cardValues';
import { AddToCart, innerRadius, OldPrice, Panel, Picture, PriceRow, Quiet, RoundAdd, RoundPlus, Strong } from './cardParts';

/** Cards with their own background and an add button. */
export const PANEL_CARDS: Kinds<CardProps> = {
  // The pattern removes a plus sign and the spaces after it from the start of the label, so "+
  // Add" is shown as "[ Add ]"; a label without a plus is not changed. In the price row, the word
  // before the price may shrink but the price may not, so a narrow card never shortens the amount.
  code: ({ m, main, ctx, index, first, tint, price }) => (
    <Panel m={m} bordered style={styles.dashed}>
      <Quiet m={m} size={5}>{`// 0${index + 1} · general`}</Quiet>
      <Picture m={m} fill={tint} radius={1}>
        {first && (
          <Column fill={pageColor(m)} style={[styles.cornerBadge, ownStyles.flag]}>
            <Strong m={m} size={4.5} color={pageAccent(m, main)}>
              [PROMO]
            </Strong>
          </Column>
        )}
      </Picture>
      <Row gap={2}>
        <Quiet m={m} size={5.5} style={styles.shrink}>
          price:
        </Quiet>
        <Strong m={m} size={5.5} style={ownStyles.whole}>
          {price}
        </Strong>
      </Row>
      <Pill height={10} radius={m.radius.button} fill={main}>
        <Strong m={m} size={4.6} color={inkOnPrimary(main, m.pageBg ?? BLACK)} upper style={styles.shrink}>
          {`[ ${ctx.labels.addToCart.replace(/^\+\s*/, '')} ]`}
        </Strong>
      </Pill>
    </Panel>
  ),

  // Even cards look like an offer: a stronger tint in the photo, the price in the accent colour
  // and the old price below it. Odd cards have a weaker tint, a plain price and the number sold.
  // Both have two lines of text there, whichever case applies.
  elevated: ({ m, main, ctx, odd, ink, price }) => {
    // Also the background against which the accent of the price is chosen. Themes without an
    // elevated colour use their normal surface.
    const raised = m.elevated ?? m.surface;
    return (
      <Panel m={m} fill={raised} style={ownStyles.onyxCard}>
        <Picture m={m} fill={mixOver(main, '#2A2A34', odd ? 0.12 : 0.24)} radius={6}>
          <Spot size={11} fill="rgba(11, 11, 15, 0.55)" style={ownStyles.onyxHeart}>
            <MockGlyph name="favorite-border" size={6} color={m.text} />
          </Spot>
        </Picture>
        <Line color={m.line} width="72%" />
        <Column gap={0.5}>
          <Strong m={m} size={7} color={odd ? m.text : readableAccent(main, raised)}>
            {price}
          </Strong>
          {odd ? (
            <Quiet m={m} size={4.5}>
              {ctx.labels.sold}
            </Quiet>
          ) : (
            <OldPrice m={m} ctx={ctx} />
          )}
        </Column>
        <Pill height={12} radius={m.radius.button} gap={1.5} fill={main}>
          <AddToCart m={m} ctx={ctx} ink={ink} />
        </Pill>
      </Panel>
    );
  },

  // The picture and the disc in it are two strengths of one hue, 15% and 34%, so the product
  // stands out from its backdrop without a photo.
  tinted: ({ m, main, ctx, index, first, ink, price }) => {
    // Only the picture takes the shifted hue. The badge and the button keep `main`, so the actions
    // look the same on all the cards.
    const hue = shiftHue(main, nth(HUE_STEPS, index));
    return (
      <Panel m={m} style={styles.softCardShadow}>
        <Picture m={m} fill={tintOverWhite(hue, 0.15)} radius={innerRadius(m, 2)} style={styles.ctaButton}>
          <Column fill={tintOverWhite(hue, 0.34)} style={[ownStyles.disc, ownStyles.softProduct]} />
          {first && (
            <Pill height={9} inset={3.5} fill={m.surface} style={styles.cornerBadge}>
              <Strong m={m} size={4.8} color={readableAccent(main, m.surface)}>
                {ctx.labels.newBadge}
              </Strong>
            </Pill>
          )}
        </Picture>
        <Line color={m.line} width="70%" />
        <PriceRow m={m} price={price} size={6.5}>
          <Pill height={10} fill={main} style={ownStyles.softAdd}>
            <MockGlyph name="add-shopping-cart" size={6.5} color={ink} />
          </Pill>
        </PriceRow>
      </Panel>
    );
  },

  // The inset of 3 equals the default padding of `Panel`, so the corners of the photo run parallel
  // to those of the card: a card radius of 10 gives 7. `font` and `family` reach `Strong` through
  // `PriceRow` and replace its heading font.
  colorblock: ({ m, main, tint, ink, price }) => (
    <Panel m={m}>
      <Picture m={m} fill={tint} radius={innerRadius(m, 3)} />
      <Line color={m.line} width="72%" />
      <PriceRow m={m} price={price} font={m.bodyFont} family={INTER} size={6.5}>
        <RoundAdd main={main} ink={ink} />
      </PriceRow>
    </Panel>
  ),

  // The widths are nested percentages: the white disc takes 70% of the picture and the produce 62%
  // of the disc, about 43% of the picture. The leaf comes last so that it lies on top of the
  // produce.
  fresh: ({ m, main, ctx, first, tint, ink, price }) => {
    // Colours the leaf, the badge and the vein of the white leaf in the badge, which therefore
    // looks cut through. The add button stays in `main`.
    const green = m.ornament ?? main;
    return (
      <Panel m={m} style={styles.softCardShadow}>
        <Picture m={m} fill={SPROUT} radius={innerRadius(m, 2)} style={styles.ctaButton}>
          <Column fill={WHITE} style={[styles.ctaButton, ownStyles.disc, ownStyles.freshRim]}>
            <Column fill={tint} style={[ownStyles.disc, ownStyles.freshProduce]} />
            <View style={ownStyles.freshSprout}>
              <Leaf size={8} color={green} />
            </View>
          </Column>
          {first && (
            <Pill height={9} inset={3} gap={1.5} fill={green} style={styles.cornerBadge}>
              <Leaf size={5} color={WHITE} vein={green} />
              <Strong m={m} size={4.8} color={WHITE}>
                {ctx.labels.fresh}
              </Strong>
            </Pill>
          )}
        </Picture>
        <Line color={m.line} width="72%" />
        <PriceRow m={m} price={price} size={6.5}>
          <RoundPlus m={m} main={main} ink={ink} />
        </PriceRow>
      </Panel>
    );
  },
};

/**
 * `disc` fixes the aspect at 1, so the styles combined with it set only a width and still give a
 * circle. In `onyxCard`, the top border is brighter than the other three, 0.1 against 0.03, like
 * an edge that catches light from above.
 */
const ownStyles = StyleSheet.create({
  flag: { paddingHorizontal: 1.5 },
  whole: { flexShrink: 0 },
  onyxCard: { ...outline('rgba(255, 255, 255, 0.03)'), borderTopColor: 'rgba(255, 255, 255, 0.1)' },
  onyxHeart: { position: 'absolute', top: 2.5, right: 2.5 },
  disc: { aspectRatio: 1, borderRadius: ROUND },
  softProduct: { width: '50%' },
  softAdd: { width: 14 },
  freshRim: { width: '70%', boxShadow: '0px 1px 3px rgba(20, 48, 28, 0.12)' },
  freshProduce: { width: '62%' },
  freshSprout: { position: 'absolute', top: '14%', right: '18%' },
});
