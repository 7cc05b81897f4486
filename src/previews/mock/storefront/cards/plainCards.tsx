/*
 * Draws small product cards for a mock storefront, with plain bars where longer text would stand.
 * A card is a pure function of `CardProps`: `tint` fills the photo, `main` colours buttons and
 * accents, and `m` supplies surfaces, lines and radii. `DefaultCard` is exported apart from the
 * keyed `PLAIN_CARDS` table. Accent-coloured prices are adjusted to what lies behind them, with
 * `readableAccent` against the card surface or `pageAccent` on a card without a panel.
 */
import { StyleSheet } from 'react-native';
import { readableAccent, readableOn } from '../../../theme/colours';
import { HardShadow, Line } from '../../boxes';
import { Column, JAKARTA, outline, Pill, ROUND, Row, ruleBelow } from '../../elements';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { styles } from '../../styles';
import { BLACK, pageAccent, WHITE } from '../../tones';
import type { CardProps } from '../cardValues';
import { Bare, innerRadius, OldPrice, Panel, Picture, Quiet, RoundPlus, Strong } from './cardParts';

export const DefaultCard = ({ m, main, tint, price }: CardProps) => (
  <Panel m={m} gap={2} bordered>
    <Picture m={m} fill={tint} radius={innerRadius(m, 2)} />
    <Line color={m.line} width="70%" />
    <Quiet m={m} family={JAKARTA} size={8} color={readableAccent(main, m.surface)}>
      {price}
    </Quiet>
    <Pill height={7} radius={m.radius.button} fill={main} />
  </Panel>
);

/** Simple cards with a photo, one or two lines, and the price. Some also have a button or a discount. */
export const PLAIN_CARDS: Kinds<CardProps> = {
  boutique: ({ m, tint, price }) => (
    <Bare gap={2.5} centred>
      <Picture m={m} fill={tint} />
      <Line color={m.textMuted} width="32%" height={1.5} align="center" />
      <Line color={m.line} width="62%" align="center" />
      <Quiet m={m} size={6.5} color={m.text}>
        {price}
      </Quiet>
    </Bare>
  ),

  // The plus button is a child of the photo and has an absolute position, so it lies 3 units from
  // the bottom right corner and takes no room from the lines below.
  playful: ({ m, main, tint, price }) => (
    <Panel m={m} padding={4} gap={3} style={styles.softShadow}>
      <Picture m={m} fill={tint} radius={innerRadius(m, 3)}>
        <RoundPlus m={m} main={main} ink={readableOn(main)} style={ownStyles.cornerAdd} />
      </Picture>
      <Line color={m.line} width="70%" />
      <Strong m={m} size={8.5} color={readableAccent(main, m.surface)}>
        {price}
      </Strong>
    </Panel>
  ),

  modern: ({ m, tint, price }) => (
    <Panel m={m} gap={2} bordered>
      <Picture m={m} fill={tint} radius={2} />
      <Line color={m.line} width="80%" />
      <Line color={m.line} width="50%" height={2} />
      <Strong m={m} size={7.5}>
        {price}
      </Strong>
    </Panel>
  ),

  // The button is hollow: the pill gets an outline but no fill. Its label therefore needs the same
  // `pageAccent` colour as the price and the outline, not an ink chosen for `main`.
  noir: ({ m, main, ctx, tint, price }) => (
    <Bare gap={3} centred>
      <Picture m={m} fill={tint} />
      <Line color={m.textMuted} width="66%" height={2} align="center" />
      <Strong m={m} size={7.5} spacing={0.6} color={pageAccent(m, main)}>
        {price}
      </Strong>
      <Pill height={11} radius={0} style={[styles.fullWidth, outline(pageAccent(m, main))]}>
        <Quiet m={m} family={JAKARTA} size={5} spacing={2} color={pageAccent(m, main)} upper>
          {ctx.labels.add}
        </Quiet>
      </Pill>
    </Bare>
  ),

  // The panel has no padding, so the photo runs to the frame. The frame and the rule under the
  // photo both use `m.borderWidth` and must stay equally thick. The price sits on `main`, which is
  // why it takes `ink`.
  neo: ({ m, main, tint, ink, price }) => (
    <HardShadow offset={m.hardShadow} radius={m.radius.card} style={[styles.flex, styles.row]}>
      <Panel m={m} padding={0} gap={0} style={[styles.clip, outline(BLACK, m.borderWidth)]}>
        <Picture m={m} fill={tint} style={ruleBelow(BLACK, m.borderWidth)} />
        <Column gap={2.5} style={ownStyles.body}>
          <Line color={BLACK} width="72%" />
          <Column fill={main} style={[styles.selfStart, ownStyles.priceBadge]}>
            <Strong m={m} size={6.5} color={ink}>
              {price}
            </Strong>
          </Column>
        </Column>
      </Panel>
    </HardShadow>
  ),

  // The discount tag sits flush in the top left corner of the photo, so just its free bottom right
  // corner is rounded. The tag, the star and the 4.9 rating are fixed, while the sold label comes
  // from `ctx`.
  market: ({ m, main, ctx, tint, price }) => (
    <Panel m={m} padding={0} gap={0} style={[styles.clip, styles.lightShadow]}>
      <Picture m={m} fill={tint}>
        <Column fill="#EE4D2D" style={ownStyles.discount}>
          <Strong m={m} size={5} color={WHITE}>
            -20%
          </Strong>
        </Column>
      </Picture>
      <Column gap={1.5} style={ownStyles.body}>
        <Line color={m.line} width="90%" height={2} />
        <Line color={m.line} width="55%" height={2} />
        <Strong m={m} size={8} color={readableAccent(main, m.surface)}>
          {price}
        </Strong>
        <OldPrice m={m} ctx={ctx} />
        <Row gap={1}>
          <MockGlyph name="star" size={5} color="#FFC107" />
          <Quiet m={m} size={4.5} wide>{`4.9 · ${ctx.labels.sold}`}</Quiet>
        </Row>
      </Column>
    </Panel>
  ),

  // `ownStyles.arch` sets a radius of 3 and then `ROUND` for the two top corners. The corner
  // values win over the general one, so 3 remains at the bottom.
  natural: ({ m, tint, price }) => (
    <Bare gap={2.5} centred>
      <Picture m={m} fill={tint} style={ownStyles.arch} />
      <Line color={m.textMuted} width="30%" height={1.5} align="center" />
      <Line color={m.line} width="60%" align="center" />
      <Strong m={m} size={7.5}>
        {price}
      </Strong>
    </Bare>
  ),
};

/**
 * Holds fixed values, because `StyleSheet.create` runs once when the module loads. Sizes that
 * depend on `m` must stay inline in the cards. `body` gives the text its padding in cards whose
 * panel has none.
 */
const ownStyles = StyleSheet.create({
  body: { padding: 3 },
  cornerAdd: { position: 'absolute', right: 3, bottom: 3 },
  priceBadge: { ...outline(BLACK), borderRadius: 2, paddingHorizontal: 2, paddingVertical: 0.5 },
  discount: { position: 'absolute', top: 0, left: 0, paddingHorizontal: 2, paddingVertical: 1, borderBottomRightRadius: 3 },
  arch: { borderRadius: 3, borderTopLeftRadius: ROUND, borderTopRightRadius: ROUND },
});
