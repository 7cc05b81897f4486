/*
 * Draws product cards decorated with stitches, stamps, stickers and vouchers. Each variant takes
 * the values prepared by `cardValues` and arranges them in a `Panel`: a picture, a line in place
 * of the product name, and the price. `first` limits the stamps to one card, and `odd` alternates
 * details between neighbours. The ornaments are absolutely positioned, so they do not move the
 * rest of the content.
 */
import { StyleSheet, View } from 'react-native';
import { readableAccent, tintOverWhite } from '../../../theme/colours';
import { Line } from '../../boxes';
import { Column, INTER, outline, Pill, Row, Spot } from '../../elements';
import { PromoStamp } from '../../festiveOrnaments';
import type { Kinds } from '../../kinds';
import { Coupon, RubberStamp } from '../../paperOrnaments';
import { styles } from '../../styles';
import { SALE_RED, TWINE, WHITE } from '../../tones';
import type { CardProps } from '../cardValues';
import { AddToCart, innerRadius, OldPrice, Panel, Picture, Quiet, Strong } from './cardParts';

/**
 * In `stitched`, the dashed frame lies 2 points inside the card and is 0.8 thick. The padding of 5
 * therefore leaves 2.2 points between the stitches and the content. The photo tilts to the left on
 * card 0, to the right on card 1, and so on.
 */
export const ORNAMENTED_CARDS: Kinds<CardProps> = {
  stitched: ({ m, main, ctx, first, odd, tint, price }) => (
    <Panel m={m} padding={5} gap={3} bordered>
      <View style={[ownStyles.stitch, { borderRadius: m.radius.card }]} />
      <Column fill={WHITE} style={[ownStyles.polaroid, { transform: [{ rotate: odd ? '2.5deg' : '-2.5deg' }] }]}>
        <Picture m={m} fill={tint} />
      </Column>
      <Line color={m.line} width="70%" />
      <Strong m={m} size={8}>
        {price}
      </Strong>
      {first && (
        <View style={ownStyles.stampSpot}>
          <RubberStamp color={readableAccent(main, m.surface, 3)} label={ctx.labels.handmade.toUpperCase()} />
        </View>
      )}
    </Panel>
  ),

  // The stamp is a child of the picture, so its offsets count from the corner of the photo, not of
  // the card. `innerRadius` never goes below zero: a card radius of 8 gives the photo 6, and a
  // radius of 1 gives it 0.
  stamped: ({ m, main, ctx, first, tint, ink, price }) => (
    <Panel m={m} bordered>
      <Picture m={m} fill={tint} radius={innerRadius(m, 2)}>
        {first && (
          <View style={ownStyles.stampCorner}>
            <PromoStamp red={m.ornament ?? main} font={m.headingFont} />
          </View>
        )}
      </Picture>
      <Line color={m.line} width="75%" />
      <Strong m={m} size={7.5}>
        {price}
      </Strong>
      <Pill height={11} radius={m.radius.button} gap={1.5} fill={main}>
        <AddToCart m={m} ctx={ctx} ink={ink} upper />
      </Pill>
    </Panel>
  ),

  // The voucher needs two accents because they lie on different backgrounds: its text is matched
  // to `paper`, its border to the surface of the card. The percentages are fixed samples that
  // alternate with `odd`; they are not calculated from the two prices.
  megasale: ({ m, main, ctx, odd, tint, price }) => {
    const paper = tintOverWhite(main, 0.1);
    return (
      <Panel m={m} gap={2} style={styles.lightShadow}>
        <Picture m={m} fill={tint} radius={innerRadius(m, 2)}>
          <Spot size={18} fill={SALE_RED} style={ownStyles.saleSticker}>
            <Strong m={m} size={5.8} spacing={0} color={WHITE}>
              {odd ? '-30%' : '-50%'}
            </Strong>
          </Spot>
        </Picture>
        <Line color={m.line} width="80%" height={2} />
        <Row style={ownStyles.prices}>
          <Quiet m={m} family={INTER} size={7} color={m.text}>
            {price}
          </Quiet>
          <OldPrice m={m} ctx={ctx} />
        </Row>
        <Coupon
          fill={paper}
          page={m.surface}
          border={readableAccent(main, m.surface, 3)}
          style={[styles.selfStart, ownStyles.voucher]}
        >
          <Quiet m={m} family={INTER} size={4.5} color={readableAccent(main, paper)}>
            Voucher
          </Quiet>
        </Coupon>
      </Panel>
    );
  },
};

/**
 * `stitch` has no size of its own: the four offsets stretch it over the card. Its radius is added
 * during rendering, because it depends on the theme.
 */
const ownStyles = StyleSheet.create({
  stitch: { position: 'absolute', top: 2, right: 2, bottom: 2, left: 2, borderStyle: 'dashed', ...outline(TWINE, 0.8) },
  polaroid: { padding: 2, paddingBottom: 6, boxShadow: '0px 1px 2px rgba(62, 46, 33, 0.3)' },
  stampSpot: { position: 'absolute', right: 1, top: '46%' },
  stampCorner: { position: 'absolute', left: 3, bottom: 4 },
  saleSticker: { position: 'absolute', top: 2, right: 2, transform: [{ rotate: '12deg' }], ...outline(WHITE) },
  // On a narrow card, the old price moves below the new one, so that neither is cut.
  prices: { flexWrap: 'wrap', columnGap: 2 },
  voucher: { height: 9, paddingHorizontal: 4 },
});
