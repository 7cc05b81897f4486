/*
 * Maps the name of a header style to a function that draws the shop's name with decoration, such
 * as sparkles, a leaf, lace or a strip of stars. Of these styles, `emerald` alone fills a band up
 * to the top of the frame. The others keep to the page's padding, and several end with a rule or
 * strip that `edgeToEdge` extends to the sides. Where a theme may lack an ornament colour, each
 * style has its own fallback.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, tintOverWhite, withAlpha } from '../../../theme/colours';
import { DashedRule, MenuIcon } from '../../boxes';
import { Column, edgeToEdge, glow, outline, Row, Spot } from '../../elements';
import { Leaf, Sparkle } from '../../glyphs';
import { GoldLine } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { MockText } from '../../MockText';
import { NeonFrame } from '../../NeonFrame';
import { TagShape } from '../../paperOrnaments';
import { LaceDivider, StarStrip } from '../../strips';
import { styles } from '../../styles';
import { GOLD, pageAccent, pageColor, SPROUT, TWINE } from '../../tones';
import { BetweenEnds, DoubleRule, Name, RoundIcon, topBand } from './headerParts';

/**
 * The colour comes after the shared style, so it wins over a colour set there. It is fixed to gold
 * and does not follow the theme.
 */
const Diamond = () => <MockText style={[styles.diamond, { color: GOLD }]}>◆</MockText>;

export const ORNAMENTED_HEADERS: Kinds = {
  // The two discs have the same size of 13, which keeps the middle part centred without
  // `BetweenEnds`. The name is not wide, so the sparkles stay close to it, and it may shrink when
  // it is too long for the space between the discs.
  bubble: ({ m, main, ctx }) => {
    const fill = tintOverWhite(main, 0.16);
    // Calculated against the tinted disc and not the page, so `fill` has to be known first.
    const ink = readableAccent(main, fill, 3);
    return (
      <Row gap={3}>
        <Spot size={13} fill={fill}>
          <MockGlyph name="favorite" size={7} color={ink} />
        </Spot>
        <Row gap={2} style={[styles.flex, styles.ctaButton]}>
          <Sparkle size={5} color={main} />
          <Name m={m} ctx={ctx} size={9.5} wide={false} style={styles.shrink} />
          <Sparkle size={5} color={main} />
        </Row>
        <Spot size={13} fill={fill}>
          <MockGlyph name="shopping-bag" size={7} color={ink} />
        </Spot>
      </Row>
    );
  },

  // `DoubleRule` receives the gap as a number because it applies `edgeToEdge` itself, unlike the
  // strips in the other headers, which get it as a style.
  masthead: ({ m, ctx }) => (
    <Column gap={3}>
      <BetweenEnds left={<MenuIcon color={m.text} />} right={<MockGlyph name="shopping-bag" size={9} color={m.text} />}>
        <Name m={m} ctx={ctx} size={13} style={styles.textCenter} />
      </BetweenEnds>
      <DoubleRule color={m.text} gap={m.gap} />
    </Column>
  ),

  // The name has a fixed light colour, so the band has to be dark; without `m.band` it takes the
  // theme's text colour. The strip of stars is a sibling of the band and not part of it. It
  // therefore needs its own `edgeToEdge`, and the column has no gap so that the two touch.
  emerald: ({ m, main, ctx }) => {
    // One value for the disc's outline, the sparkle, the moon and the strip, so that they match in
    // themes without an ornament colour too.
    const ornament = m.ornament ?? m.text;
    return (
      <Column>
        <Row gap={4} fill={m.band ?? m.text} style={topBand(m.gap, 6, m.gap + 1)}>
          <Spot size={11} fill={main} style={outline(ornament, 1.2)} />
          <Name m={m} ctx={ctx} size={9.5} color="#F6F1E4" />
          <Sparkle size={4.5} color={ornament} />
          <MockGlyph name="nightlight-round" size={10} color={ornament} />
        </Row>
        <StarStrip color={ornament} style={edgeToEdge(m.gap)} />
      </Column>
    );
  },

  // The leaf's disc and the basket's disc are both 14 wide, the latter by the default of
  // `RoundIcon`, so the row is balanced at its ends.
  fresh: ({ m, main, ctx }) => (
    <Row gap={4}>
      <Spot size={14} fill={SPROUT}>
        <Leaf size={8} color={m.ornament ?? main} />
      </Spot>
      <Name m={m} ctx={ctx} size={9.5} />
      <RoundIcon name="shopping-basket" size={7.5} color={inkOnPrimary(main)} fill={main} />
    </Row>
  ),

  // The diamonds stand next to the text because the name is not wide. Its limit of 80% leaves them
  // room when the shop's name is long. The outer ends from `BetweenEnds` keep the whole group in
  // the middle.
  luxe: ({ m, ctx }) => (
    <Column gap={4}>
      <BetweenEnds left={<MenuIcon color={m.text} />} right={<MockGlyph name="shopping-bag" size={8.5} color={m.text} />}>
        <Row gap={3} style={[styles.flex, styles.ctaButton]}>
          <Diamond />
          <Name m={m} ctx={ctx} size={7.5} spacing={2.2} upper wide={false} style={ownStyles.engraved} />
          <Diamond />
        </Row>
      </BetweenEnds>
      <GoldLine style={edgeToEdge(m.gap)} />
    </Column>
  ),

  anggun: ({ m, ctx }) => {
    // The fallback is the muted text colour, so icons and lace stay quieter than the name, which
    // uses `m.text`.
    const ornament = m.ornament ?? m.textMuted;
    return (
      <Column gap={3}>
        <BetweenEnds left={<MenuIcon color={ornament} />} right={<MockGlyph name="favorite-border" size={9} color={ornament} />}>
          <Name m={m} ctx={ctx} size={13} style={styles.textCenter} />
        </BetweenEnds>
        <LaceDivider color={ornament} style={edgeToEdge(m.gap)} />
      </Column>
    );
  },

  // The logo is a square of 9 turned by 45 degrees. A transform does not change the layout, so its
  // diagonal of about 12.7 reaches almost 2 beyond each side, and about 2 of the row's gap of 4
  // remain visible. Border and bag icon use `pageAccent`, while the glows use `main` with some
  // transparency.
  neon: ({ m, main, ctx }) => (
    <Row gap={4}>
      <View
        style={[ownStyles.neonLogo, { borderColor: pageAccent(m, main), boxShadow: `0px 0px 5px ${withAlpha(main, 0.8)}` }]}
      />
      <Name m={m} ctx={ctx} size={8} upper style={glow(withAlpha(main, 0.9), 4)} />
      <NeonFrame main={main} fill={m.surface} cut={3.5} style={[styles.ctaButton, ownStyles.neonBag]}>
        <MockGlyph name="shopping-bag" size={7.5} color={pageAccent(m, main)} />
      </NeonFrame>
    </Row>
  ),

  // The numbers given to `TagShape` repeat the size in `ownStyles.tag`, and both have to change
  // together. The dashed rule has no `edgeToEdge`, so it ends in line with the page's content.
  craft: ({ m, ctx }) => (
    <Column gap={3}>
      <Row gap={4}>
        <Name m={m} ctx={ctx} size={11} />
        <View style={[styles.ctaButton, ownStyles.tag]}>
          <TagShape width={22} height={12} fill={m.surface} stroke={m.text} hole={pageColor(m)} />
          <MockGlyph name="shopping-bag" size={7} color={m.text} />
        </View>
      </Row>
      <DashedRule color={TWINE} />
    </Column>
  ),
};

/**
 * The left padding of `tag` leaves 17 of its 22 for the bag icon and moves it to the right,
 * towards the middle of the tag's body.
 */
const ownStyles = StyleSheet.create({
  engraved: { maxWidth: '80%' },
  neonLogo: { width: 9, height: 9, borderWidth: 1.2, transform: [{ rotate: '45deg' }] },
  neonBag: { width: 16, height: 14 },
  tag: { width: 22, height: 12, paddingLeft: 5 },
});
