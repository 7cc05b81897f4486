/*
 * Draws product cards that sit directly on the page, as in a magazine, a list or a social feed.
 * The variants in `PAGE_CARDS` receive the values from `cardValues` and pass them to the shared
 * parts `Picture`, `Strong` and `Quiet`. `caption` chooses between two components by layout, and
 * `listRow` hands the whole card on to `Stepper`, which decides from `first` what its button
 * shows. All of it is a still picture: quantities and counters are fixed texts, and nothing can be
 * pressed.
 */
import { StyleSheet, View } from 'react-native';
import { mixOver, readableAccent } from '../../../theme/colours';
import { Line } from '../../boxes';
import { Column, edgeToEdge, INTER, Label, outline, Pill, Row, ruleAbove, ruleBelow, Spacer, Spot } from '../../elements';
import { GradientFill, GradientRing } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { styles } from '../../styles';
import { BLACK, WHITE } from '../../tones';
import type { CardProps } from '../cardValues';
import { shopHandle } from '../sampleTexts';
import { AddToCart, Bare, innerRadius, Picture, Quiet, Strong } from './cardParts';

/**
 * Darkens the lower part of a cover photo so that white text stays legible. The black starts a
 * quarter of the way down and grows to 75% at the bottom; halfway between the two stops, at 0.625,
 * it has reached 37.5%.
 */
const SCRIM = [
  { offset: 0.25, color: BLACK, opacity: 0 },
  { offset: 1, color: BLACK, opacity: 0.75 },
];

/**
 * The gradient is the first child, so the texts are painted over it, and `coverCard` pushes them
 * down to where it is darkest. The pattern removes one exclamation mark at the end of the badge:
 * "New!" becomes "New", and a label without the mark stays as it is. The fixed aspect of 1.7
 * replaces the image aspect of the theme.
 */
const CoverStory = ({ m, main, ctx, price }: CardProps) => (
  <Bare>
    <Picture m={m} fill={mixOver(main, '#2A2A2A', 0.55)} aspect={1.7} style={[styles.clip, ownStyles.coverCard]}>
      <GradientFill stops={SCRIM} direction="vertical" />
      <Label family={INTER} size={5} spacing={1.4} color={WHITE} upper style={ownStyles.faded}>
        {ctx.labels.newBadge.replace(/!$/, '')}
      </Label>
      <Strong m={m} size={12.5} lineHeight={14} color={WHITE}>
        {ctx.labels.product}
      </Strong>
      <Quiet m={m} size={6} color={WHITE}>
        {price}
      </Quiet>
    </Picture>
  </Bare>
);

/**
 * The picture gets no radius, so its corners stay square even in a theme with round cards.
 */
const Captioned = ({ m, ctx, tint, price }: CardProps) => (
  <Bare gap={2}>
    <Picture m={m} fill={tint} />
    <Strong m={m} size={7.5} style={ownStyles.italic}>
      {ctx.labels.product}
    </Strong>
    <Quiet m={m} size={5.5}>
      {price}
    </Quiet>
  </Bare>
);

/** The first product is already in the cart and shows its quantity. The other products have an add button. */
function Stepper({ m, main, ctx, first, ink }: CardProps) {
  // The minus sign and the add label have no fill of their own, so they need an accent that is
  // readable on the surface. The plus sign lies on `main` and uses `ink` instead.
  const accent = readableAccent(main, m.surface, 3);
  // Shared by the signs, the quantity and the add label, so that they stay on one line height. It
  // includes `m` because `Strong` takes its font from there.
  const text = { m, size: 6, lineHeight: 8 };
  // With the quantity, the inset is 0, so that the filled plus key reaches the edge of the pill,
  // and the clip cuts it to the round corners. The add label has no keys beside it and needs the 4
  // points as a margin.
  return (
    <Pill height={11} inset={first ? 0 : 4} radius={m.radius.button} style={[styles.clip, outline(main)]}>
      {first ? (
        <>
          <View style={[styles.ctaButton, ownStyles.stepperKey]}>
            <Strong {...text} color={accent}>
              −
            </Strong>
          </View>
          <Strong {...text} style={ownStyles.stepperQty}>
            2
          </Strong>
          <Column fill={main} style={[styles.ctaButton, ownStyles.stepperKey]}>
            <Strong {...text} color={ink}>
              +
            </Strong>
          </Column>
        </>
      ) : (
        <Strong {...text} color={accent}>{`+ ${ctx.labels.add}`}</Strong>
      )}
    </Pill>
  );
}

/** Cards without a frame, as in a magazine, a list or a feed. */
export const PAGE_CARDS: Kinds<CardProps> = {
  // Any layout other than `feature`, including a missing one, gets the captioned card.
  caption: (card) => (card.layout === 'feature' ? <CoverStory {...card} /> : <Captioned {...card} />),

  // The card is not destructured in the parameter list because `Stepper` needs all of it.
  // `edgeToEdge` and the horizontal padding both use `m.gap`: the row and its rule extend past the
  // page margin, and the padding brings the content back in line. Change them together.
  listRow: (card) => {
    const { m, ctx, tint, price } = card;
    return (
      <Bare
        gap={4}
        fill={m.surface}
        style={[styles.row, edgeToEdge(m.gap), ruleBelow(m.border), { paddingHorizontal: m.gap, paddingVertical: 4 }]}
      >
        <Spot size={25} radius={innerRadius(m, 1)} fill={tint} style={outline(m.border)} />
        <Column gap={1.8} style={styles.flex}>
          <Line color="#B6BCC6" width="90%" height={2} />
          <Line color="#B6BCC6" width="58%" height={2} />
          <Quiet m={m} size={4.5}>
            {ctx.labels.unit}
          </Quiet>
          <Strong m={m} size={4.5} color="#15803D">
            {ctx.labels.stock}
          </Strong>
        </Column>
        <View style={[styles.end, styles.between]}>
          <Strong m={m} size={7}>
            {price}
          </Strong>
          <Stepper {...card} />
        </View>
      </Bare>
    );
  },

  // The horizontal padding is repeated on each text row instead of being set on the card, because
  // the photo between them has to run from edge to edge. The handle is limited to 45% of its row,
  // so that a long shop name leaves room for the section and the menu icon.
  post: ({ m, main, ctx, tint, ink, price }) => (
    <Bare style={[edgeToEdge(m.gap), ruleAbove(m.border)]}>
      <Row gap={3} style={{ paddingHorizontal: m.gap, paddingVertical: 2.5 }}>
        <GradientRing size={12} main={main} inner={main} />
        <Strong m={m} size={6} style={ownStyles.handle}>
          {shopHandle(ctx.shopName)}
        </Strong>
        <Quiet m={m} size={5.5} wide>{`• ${ctx.labels.section}`}</Quiet>
        <MockGlyph name="more-horiz" size={8} color={m.text} />
      </Row>
      <Picture m={m} fill={tint}>
        <Pill height={8} inset={2.5} fill="rgba(0, 0, 0, 0.55)" style={ownStyles.postCounter}>
          <Quiet m={m} size={4.5} color={WHITE}>
            1/3
          </Quiet>
        </Pill>
      </Picture>
      <Row gap={5} style={{ paddingHorizontal: m.gap, paddingTop: 2.5 }}>
        <MockGlyph name="favorite" size={9.5} color={readableAccent(main, m.surface, 3)} />
        <MockGlyph name="send" size={8.5} color={m.text} />
        <Spacer />
        <Pill height={11} inset={4} radius={m.radius.button} gap={1.5} fill={main}>
          <AddToCart m={m} ctx={ctx} ink={ink} />
        </Pill>
      </Row>
      <Column gap={1} style={{ paddingHorizontal: m.gap, paddingTop: 2 }}>
        <Row gap={3}>
          <Strong m={m} size={7}>
            {price}
          </Strong>
          <Quiet m={m} size={6} color={m.text} wide>
            {ctx.labels.product}
          </Quiet>
        </Row>
        <Quiet m={m} size={5}>
          {ctx.labels.viewDetail}
        </Quiet>
      </Column>
    </Bare>
  ),

  // `aspect` may be undefined; `Picture` then falls back to `m.imageAspect`. The value is width
  // divided by height, so a column 100 points wide with an aspect of 0.8 gets a photo 125 points
  // high. Different values give the cards their uneven heights.
  masonry: ({ m, ctx, aspect, tint, price }) => (
    <Bare gap={1.5}>
      <Picture m={m} fill={tint} aspect={aspect} />
      <Quiet m={m} size={5.5} color={m.text} style={ownStyles.underPicture}>
        {ctx.labels.product}
      </Quiet>
      <Quiet m={m} size={5}>
        {price}
      </Quiet>
    </Bare>
  ),

  // Odd cards reverse the row, so the photo is on the left for index 0, on the right for index 1,
  // and left again for index 2. The number is the index plus one after a literal zero: index 0
  // gives "01 / 03". This works for one digit only, and the total is fixed at three.
  spotlight: ({ m, main, ctx, index, odd, tint, ink, price }) => (
    <Row gap={6} style={[styles.flex, odd && ownStyles.reversed]}>
      <Picture m={m} fill={tint} radius={m.radius.card} style={ownStyles.half} />
      <Column gap={2.5} style={styles.flex}>
        <Label family={INTER} size={4.5} spacing={1.4} color={m.textMuted}>{`0${index + 1} / 03`}</Label>
        <Strong m={m} size={11.5} lineHeight={12.5} lines={2}>
          {ctx.labels.product}
        </Strong>
        <Line color={m.line} width="96%" height={2} />
        <Line color={m.line} width="84%" height={2} />
        <Line color={m.line} width="58%" height={2} />
        <Quiet m={m} family={INTER} size={6.5} color={m.text}>
          {price}
        </Quiet>
        <Pill height={12} inset={6} fill={main} style={[styles.selfStart, ownStyles.withinColumn]}>
          <Quiet m={m} family={INTER} size={5.5} color={ink} style={styles.shrink}>
            {ctx.labels.shopNow}
          </Quiet>
        </Pill>
      </Column>
    </Row>
  ),
};

/**
 * `withinColumn` is needed because a pill with `selfStart` is as wide as its label; without the
 * limit, a long label could push it out of the text column. `stepperKey` stretches to the height
 * of the pill, so the fill of the plus key leaves no strip above or below.
 */
const ownStyles = StyleSheet.create({
  coverCard: { padding: 5, gap: 1, justifyContent: 'flex-end' },
  faded: { opacity: 0.85 },
  italic: { fontStyle: 'italic' },
  stepperKey: { width: 9, alignSelf: 'stretch' },
  stepperQty: { minWidth: 8, textAlign: 'center' },
  handle: { maxWidth: '45%' },
  postCounter: { position: 'absolute', top: 3, right: 3 },
  underPicture: { marginTop: 1 },
  reversed: { flexDirection: 'row-reverse' },
  half: { width: '50%' },
  withinColumn: { maxWidth: '100%' },
});
