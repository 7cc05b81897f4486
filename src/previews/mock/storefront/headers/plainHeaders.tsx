/*
 * Maps the name of a header style to a function that draws it from the theme, the main colour and
 * the shop's texts. Styles with a coloured or ruled band call `topBand` to reach the edges of the
 * frame; the others stand as separate pieces inside the page's padding. Colours follow the
 * background they lie on: `inkOnPrimary` for content on `main`, `readableAccent` for `main` on
 * another surface, and theme colours elsewhere.
 */
import { StyleSheet } from 'react-native';
import { inkOnPrimary, readableAccent, tintOverWhite } from '../../../theme/colours';
import { Bevel, Glass, HardShadow, MenuIcon } from '../../boxes';
import { Column, edgeToEdge, Label, outline, Pill, ROUND, Row, ruleBelow, Spot } from '../../elements';
import { Leaf } from '../../glyphs';
import { GradientFill, hueStops } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { KawungStrip } from '../../strips';
import { styles } from '../../styles';
import { BLACK, pageAccent, WHITE } from '../../tones';
import { BetweenEnds, Name, RoundIcon, topBand } from './headerParts';

/** Headers that consist mostly of texts, boxes and icons. */
export const PLAIN_HEADERS: Kinds = {
  // Both paddings of the band are set to 0 because the pill has a fixed height of 10. The default
  // top padding is the gap, and a gap of 8 would leave only 2 for the text. Only the pill is a
  // band, so the row with the name below keeps the page's normal padding.
  boutique: ({ m, main, ctx }) => (
    <Column gap={5}>
      <Pill height={10} radius={0} fill={main} style={topBand(m.gap, 0, 0)}>
        <Label font={m.bodyFont} size={4.2} spacing={1.2} color={inkOnPrimary(main)} upper>
          {ctx.labels.freeShipping}
        </Label>
      </Pill>
      <BetweenEnds left={<MenuIcon color={m.text} />} right={<MockGlyph name="shopping-bag" size={8.5} color={m.text} />}>
        <Name m={m} ctx={ctx} size={10} style={styles.textCenter} />
      </BetweenEnds>
    </Column>
  ),

  // The icon and the name lie directly on `main` and use its ink, while the basket has a white
  // disc and needs an accent that is readable on white. The rounded corners are at the bottom
  // only, as the top meets the frame.
  playful: ({ m, main, ctx }) => (
    <Row gap={4} fill={main} style={[topBand(m.gap, 7, m.gap + 1), ownStyles.roundedFoot]}>
      <MockGlyph name="emoji-emotions" size={13} color={inkOnPrimary(main)} />
      <Name m={m} ctx={ctx} size={10} color={inkOnPrimary(main)} />
      <RoundIcon name="shopping-basket" size={8} color={readableAccent(main, WHITE, 3)} fill={WHITE} />
    </Row>
  ),

  // The top padding defaults to the gap and the bottom padding is set to it, so the content has
  // equal space above and below. The logo's inner square is calculated against `m.text`, because
  // that is the fill around it and not the page.
  modern: ({ m, main, ctx }) => (
    <Row gap={4} fill={m.surface} style={[topBand(m.gap, m.gap), ruleBelow(m.border)]}>
      <Spot size={10} radius={2.5} fill={m.text}>
        <Spot size={4} radius={1} fill={readableAccent(main, m.text, 3)} />
      </Spot>
      <Name m={m} ctx={ctx} size={8} />
      <MockGlyph name="search" size={9} color={m.textMuted} />
      <Spot size={9} fill={tintOverWhite(main, 0.4)} />
    </Row>
  ),

  // There is no fill, so the page shows through. The rule is on the same element as `topBand`,
  // which is why it runs across the full width of the frame.
  noir: ({ m, main, ctx }) => (
    <Column style={[topBand(m.gap, 6, m.gap + 2), ruleBelow(m.border)]}>
      <BetweenEnds
        left={<MenuIcon color={m.text} />}
        right={<MockGlyph name="shopping-bag" size={8.5} color={pageAccent(m, main)} />}
      >
        <Name m={m} ctx={ctx} size={7.5} spacing={1.6} upper style={styles.textCenter} />
      </BetweenEnds>
    </Column>
  ),

  // The shadow's radius of 3 repeats that of the box it belongs to; if they differ, the corners no
  // longer line up. Outline and bottom rule are black with the same thickness of 1.5, independent
  // of the theme's border.
  neo: ({ m, ctx }) => (
    <Row gap={4} fill={m.band} style={[topBand(m.gap, 4), ruleBelow(BLACK, 1.5)]}>
      <Name m={m} ctx={ctx} size={10} upper />
      <HardShadow offset={1.5} radius={3}>
        <Spot size={13} radius={3} fill={m.surface} style={outline(BLACK, 1.5)}>
          <MockGlyph name="shopping-cart" size={7} color={BLACK} />
        </Spot>
      </HardShadow>
    </Row>
  ),

  // The shop's name takes the place of the search text. It lies on the white field, so it uses an
  // accent readable on white, while the icons beside the field lie on `main` and use its ink. The
  // field takes the width that the icons leave.
  market: ({ m, main, ctx }) => (
    <Row gap={4} fill={main} style={topBand(m.gap, 5, m.gap + 2)}>
      <Pill height={13} inset={3} radius={m.radius.input} gap={2} fill={WHITE} style={styles.flex}>
        <MockGlyph name="search" size={8} color={m.textMuted} />
        <Name m={m} ctx={ctx} size={6.5} color={readableAccent(main, WHITE)} />
      </Pill>
      <MockGlyph name="shopping-cart" size={9} color={inkOnPrimary(main)} />
      <MockGlyph name="chat" size={8.5} color={inkOnPrimary(main)} />
    </Row>
  ),

  // The leaf's vein has the page's colour, so it looks cut out of the leaf. The name is not wide
  // and can be centred as a block under the leaf.
  natural: ({ m, ctx }) => (
    <Column gap={1} style={styles.center}>
      <Leaf size={8} color={m.ornament ?? m.text} vein={m.pageBg} />
      <Name m={m} ctx={ctx} size={10} wide={false} />
    </Column>
  ),

  // The tiles are separated by the page's own gap. The bag's tile repeats the height of 18 and the
  // radius of 7 of the pill, so the two look like parts of one grid.
  bento: ({ m, main, ctx }) => (
    <Row gap={m.gap}>
      <Pill height={18} inset={5} radius={7} gap={3} fill={m.surface} style={styles.flex}>
        <Spot size={8} radius={2.5} fill={main} />
        <Name m={m} ctx={ctx} size={8} />
      </Pill>
      <Spot size={18} radius={7} fill={m.text}>
        <MockGlyph name="shopping-bag" size={8} color={m.surface} />
      </Spot>
    </Row>
  ),

  // The name may take two lines, which makes 32 with the line height of 16. Aligning the row to
  // the top keeps the square beside the first line instead of letting it move down with a longer
  // name.
  swiss: ({ m, main, ctx }) => (
    <Row gap={4} style={ownStyles.poster}>
      <Name m={m} ctx={ctx} size={15} lineHeight={16} spacing={-0.7} lines={2} />
      <Spot size={13} radius={0} fill={main}>
        <MockGlyph name="add" size={12} color={inkOnPrimary(main)} />
      </Spot>
    </Row>
  ),

  // The row inside the bevel is given the full width, so that the name has space to spread and the
  // icons sit at the ends. Band and outline are optional in a theme and have fallbacks here.
  retro: ({ m, ctx }) => (
    <Bevel height={19} radius={3} fill={m.band ?? m.surface} outline={m.outline ?? BLACK}>
      <Row gap={3} style={[styles.fullWidth, ownStyles.inset]}>
        <MockGlyph name="videogame-asset" size={10} color={m.text} />
        <Name m={m} ctx={ctx} size={8} />
        <MockGlyph name="shopping-cart" size={8} color={m.text} />
      </Row>
    </Bevel>
  ),

  // The row and the strip repeat the same fallback for their background, and they have to agree to
  // look like one band. Without `m.band`, the theme's text and surface colours swap roles: the
  // former is the background, the latter the name.
  nusantara: ({ m, ctx }) => (
    <Column>
      <Row gap={4} fill={m.band ?? m.text} style={topBand(m.gap, 4, m.gap + 1)}>
        <Name m={m} ctx={ctx} size={9} color={m.surface} />
        <MockGlyph name="shopping-bag" size={9} color={m.ornament ?? m.surface} />
      </Row>
      <KawungStrip color={m.ornament ?? m.surface} style={[edgeToEdge(m.gap), { backgroundColor: m.band ?? m.text }]} />
    </Column>
  ),

  // `Glass` gets its direction and gap from styles because it is used here in place of a `Row`.
  // The small disc clips the gradient to its round shape, and no text lies on it.
  glass: ({ m, main, ctx }) => (
    <Glass radius={ROUND} style={[styles.row, styles.center, ownStyles.inset, ownStyles.glassPill]}>
      <Spot size={9} style={styles.clip}>
        <GradientFill stops={hueStops(main, 30)} />
      </Spot>
      <Name m={m} ctx={ctx} size={8.5} />
      <MockGlyph name="search" size={9} color={m.text} />
      <MockGlyph name="shopping-bag" size={9} color={m.text} />
    </Glass>
  ),
};

/**
 * `inset` serves both the retro and the glass header, so a change to it moves the content of both.
 */
const ownStyles = StyleSheet.create({
  roundedFoot: { borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
  poster: { alignItems: 'flex-start', paddingTop: 2 },
  inset: { paddingHorizontal: 4 },
  glassPill: { height: 19, gap: 3 },
});
