/*
 * Maps the name of a header style to a function that draws it for a holiday, a sale or a school
 * theme. A typical header is a row with an emblem, the shop's name and icons, and many add a
 * decorative strip below. The row and the strip are often siblings, so each reaches the frame's
 * edges by its own call, `topBand` for the row and `edgeToEdge` for the strip. Theme colours for
 * bands and ornaments are optional and fall back to fixed tones or other theme colours.
 */
import { StyleSheet } from 'react-native';
import { inkOnPrimary, readableAccent } from '../../../theme/colours';
import { HardShadow } from '../../boxes';
import { Column, edgeToEdge, Label, outline, Pill, Row, ruleAbove, ruleBelow, Spot } from '../../elements';
import { Bunting, Confetti, Crest, MiniFlag } from '../../festiveOrnaments';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { CRAYON_COLORS, PASTEL_COLORS } from '../../palettes';
import { ChalkApple, CloudEdge, CrayonStripe, SpiralStrip, StarGlyph } from '../../schoolOrnaments';
import { styles } from '../../styles';
import { CRAYON_INK, CREST_GOLD, LIGHT_GOLD, NAVY, SALE_GOLD, WHITE, WOOD, WOOD_LIP } from '../../tones';
import { splitInitial } from '../sampleTexts';
import { DoubleRule, Name, RoundIcon, topBand } from './headerParts';

/** Headers for holidays, sales and schools. */
export const SEASONAL_HEADERS: Kinds = {
  // Flag and bunting repeat the same fallback, so they share one red, or `main` in a theme without
  // an ornament colour.
  merdeka: ({ m, main, ctx }) => (
    <Column gap={3}>
      <Row gap={4}>
        <MiniFlag red={m.ornament ?? main} />
        <Name m={m} ctx={ctx} size={10} upper />
        <MockGlyph name="shopping-cart" size={9} color={m.text} />
      </Row>
      <Bunting red={m.ornament ?? main} style={edgeToEdge(m.gap)} />
    </Column>
  ),

  // The search glyph has the band's colour on a white disc, so it looks cut through to the band.
  // Both places need the same fallback for that.
  megasale: ({ m, ctx }) => (
    <Row gap={4} fill={m.band ?? m.text} style={topBand(m.gap, 5, m.gap + 1)}>
      <Confetti gold={m.ornament ?? SALE_GOLD} />
      <Name m={m} ctx={ctx} size={10} color={WHITE} upper />
      <RoundIcon name="search" size={8} color={m.band ?? m.text} fill={WHITE} />
      <MockGlyph name="shopping-cart" size={9} color={WHITE} />
    </Row>
  ),

  // The crest shows the first element of `splitInitial`: "kopi teh" gives "K", a flag emoji stays
  // whole, and an empty name gives an empty text. The double rule lies inside the padded band,
  // where its negative margins cancel that padding, so the band's colour also fills the space
  // around it.
  campus: ({ m, ctx }) => (
    <Column gap={4} fill={m.band ?? NAVY} style={topBand(m.gap, 2, m.gap + 1)}>
      <Row gap={4}>
        <Crest size={13} initial={splitInitial(ctx.shopName)[0]} font={m.headingFont} />
        <Name m={m} ctx={ctx} size={9} color={WHITE} />
        <MockGlyph name="search" size={9} color={LIGHT_GOLD} />
        <MockGlyph name="shopping-bag" size={9} color={WHITE} />
      </Row>
      <DoubleRule color={m.ornament ?? CREST_GOLD} gap={m.gap} />
    </Column>
  ),

  // With the defaults of `topBand`, padding and negative margin cancel out and the row stays in
  // place. The wooden ledge is an empty `Column` that is visible only through its fill, its fixed
  // height of 3.5 and the lighter line on top.
  chalkboard: ({ m, ctx }) => (
    <Column gap={4} style={topBand(m.gap)}>
      <Row gap={4}>
        <ChalkApple size={11} color="#F4A7B9" />
        <Name m={m} ctx={ctx} size={11} />
        <MockGlyph name="shopping-bag" size={9} color={m.text} />
      </Row>
      <Column fill={m.band ?? WOOD} style={[ownStyles.woodFrame, edgeToEdge(m.gap)]} />
    </Column>
  ),

  // The spiral is outside the filled row and directly below it, since the column has no gap. It
  // lies on the page and not on `m.surface`.
  notebook: ({ m, main, ctx }) => (
    <Column>
      <Row gap={4} fill={m.surface} style={topBand(m.gap, 4)}>
        <Spot size={11} fill={main}>
          <MockGlyph name="edit" size={6.5} color={inkOnPrimary(main)} />
        </Spot>
        <Name m={m} ctx={ctx} size={11} />
        <MockGlyph name="search" size={9} color={m.text} />
        <MockGlyph name="shopping-bag" size={9} color={m.text} />
      </Row>
      <SpiralStrip style={edgeToEdge(m.gap)} />
    </Column>
  ),

  // The shadow's radius of 7 is half the default size of 14 of `RoundIcon`, so the shadow is as
  // round as the disc. The star's ink is chosen with the crayon's dark tone as a second argument,
  // in keeping with the outlines.
  crayon: ({ m, main, ctx }) => (
    <Column gap={4}>
      <Row gap={4}>
        <Spot size={11} fill={main} style={ownStyles.drawn}>
          <StarGlyph size={6} color={inkOnPrimary(main, CRAYON_INK)} />
        </Spot>
        <Name m={m} ctx={ctx} size={11} />
        <HardShadow offset={1.2} radius={7} color={CRAYON_INK}>
          <RoundIcon name="shopping-bag" size={7} color={CRAYON_INK} fill={CRAYON_COLORS[2]} style={ownStyles.drawn} />
        </HardShadow>
      </Row>
      <CrayonStripe style={edgeToEdge(m.gap)} />
    </Column>
  ),

  // The negative bottom margin pulls the content after the header up by 3, so the clouds reach
  // into it instead of leaving an empty stripe.
  playschool: ({ m, main, ctx }) => {
    // The band and the cloud edge both need this exact colour, or a seam would show between them.
    const sky = m.band ?? PASTEL_COLORS[4];
    return (
      <Column style={ownStyles.overNext}>
        <Row gap={4} fill={sky} style={topBand(m.gap, 1)}>
          <Spot size={14} fill={WHITE}>
            <StarGlyph size={9} color="#FFD43B" />
          </Spot>
          <Name m={m} ctx={ctx} size={10.5} />
          <RoundIcon name="shopping-bag" size={7.5} color={readableAccent(main, WHITE, 3)} fill={WHITE} />
        </Row>
        <CloudEdge band={sky} style={edgeToEdge(m.gap)} />
      </Column>
    );
  },

  // The shop's name does not appear here; the search field takes the free width instead. The field
  // has a fixed light fill that sets it apart from the band in `m.surface`.
  academy: ({ m, main, ctx }) => (
    <Row gap={4} fill={m.surface} style={[topBand(m.gap, 5), ruleBelow(m.border)]}>
      <Spot size={10} radius={3} fill={main}>
        <MockGlyph name="school" size={7} color={inkOnPrimary(main)} />
      </Spot>
      <Pill height={14} inset={3} radius={m.radius.input} gap={2} fill="#F2F4F7" style={styles.flex}>
        <MockGlyph name="search" size={7.5} color={m.textMuted} />
        <Label font={m.bodyFont} size={5.5} color={m.textMuted} wide>
          {ctx.labels.search}
        </Label>
      </Pill>
      <MockGlyph name="shopping-cart" size={9} color={m.text} />
    </Row>
  ),
};

/**
 * `drawn` is the result of `outline` itself, shared by the logo and the bag so that their strokes
 * match.
 */
const ownStyles = StyleSheet.create({
  woodFrame: { height: 3.5, ...ruleAbove(WOOD_LIP, 0.8) },
  drawn: outline(CRAYON_INK, 1.2),
  overNext: { marginBottom: -3 },
});
