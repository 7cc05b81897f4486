/*
 * Maps the name of a header style to a function that draws it from the theme, the main colour and
 * the shop's texts. Headers with a full-width band use `topBand`, whose negative margins cancel
 * the page's padding and whose own padding puts the content back in line; the others stay inside
 * the page's padding. `Name` usually takes the free width and so pushes the icons to the end of
 * the row. Counts such as the items in the cart are fixed sample values.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, shiftHue, tintOverWhite } from '../../../theme/colours';
import { CountBadge, DashedRule, Line } from '../../boxes';
import { Column, edgeToEdge, Label, outline, Pill, Row, ruleBelow, Spacer, Spot } from '../../elements';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { HUE_STEPS } from '../../palettes';
import { Slant } from '../../Slant';
import { styles } from '../../styles';
import { CARBON, pageAccent, WHITE } from '../../tones';
import { shopSlug } from '../sampleTexts';
import { BetweenEnds, Name, RoundIcon, topBand } from './headerParts';

/**
 * Used both as the fill of the search field and as the background for which the scan icon's accent
 * is calculated. One constant keeps the two in step.
 */
const FIELD = '#F3F4F6';

/** Headers that look like the title bar of an app. */
export const APP_HEADERS: Kinds = {
  // With `topBand(m.gap, 5)` the padding above equals the gap, so a gap of 8 gives a margin of -8
  // and a padding of 8, and the text stays where it was. A shop name that yields an empty slug is
  // shown as "~/shop". The dashed rule is outside the band and needs its own `edgeToEdge`.
  terminal: ({ m, main, ctx }) => (
    <Column>
      <Row gap={3} style={topBand(m.gap, 5)}>
        <Label font={m.headingFont} size={7} color={pageAccent(m, main)}>
          $
        </Label>
        <Label font={m.headingFont} size={7} color={m.text} wide>{`~/${shopSlug(ctx.shopName)}`}</Label>
        <Label font={m.bodyFont} size={6} color={m.textMuted}>
          cart[2]
        </Label>
      </Row>
      <DashedRule color={m.border} style={edgeToEdge(m.gap)} />
    </Column>
  ),

  // The dot is passed as a child of the bag's disc, so it is drawn after the glyph and positioned
  // from the disc's corner.
  onyx: ({ m, main, ctx }) => {
    // Resolved once because the discs are filled with it and the dot's accent is calculated
    // against it. Two separate fallbacks could drift apart.
    const raised = m.elevated ?? m.surface;
    return (
      <Row gap={3}>
        <Spot size={10} radius={3} fill={main} />
        <Name m={m} ctx={ctx} size={9} />
        <RoundIcon name="search" size={8} color={m.text} radius={5} fill={raised} />
        <RoundIcon name="shopping-bag" size={8} color={m.text} radius={5} fill={raised}>
          <Spot size={3.5} fill={readableAccent(main, raised, 3)} style={ownStyles.badgeDot} />
        </RoundIcon>
      </Row>
    );
  },

  // The hue is shifted before the colour is tinted, so the outer disc is a pale neighbour of
  // `main` while the inner one is `main` itself. The icon discs have a fixed light fill, so this
  // style relies on a dark `m.text`.
  soft: ({ m, main, ctx }) => (
    <Row gap={3}>
      <Spot size={11} fill={tintOverWhite(shiftHue(main, HUE_STEPS[0]), 0.22)}>
        <Spot size={4} fill={main} />
      </Spot>
      <Name m={m} ctx={ctx} size={9.5} />
      <RoundIcon name="search" size={8} color={m.text} fill="#F1F1EC" />
      <RoundIcon name="shopping-bag" size={8} color={m.text} fill="#F1F1EC" />
    </Row>
  ),

  // The inner `View` makes the cart and its badge one item of the row, so the row's gap does not
  // separate them. In the field, the wide label takes the free space and moves the divider and the
  // scan icon to the right end. The divider is a `Column` of 1 by 8 with a fill.
  catalog: ({ m, main, ctx }) => (
    <Column gap={4} fill={m.surface} style={[topBand(m.gap, 5), ruleBelow(m.border)]}>
      <Row gap={3}>
        <Spot size={10} radius={2} fill={main} />
        <Name m={m} ctx={ctx} size={8} />
        <View>
          <MockGlyph name="shopping-cart" size={10} color={m.text} />
          <CountBadge main={main} count={3} />
        </View>
      </Row>
      <Pill height={16} inset={4} radius={m.radius.input} gap={3} fill={FIELD} style={outline(m.border)}>
        <MockGlyph name="search" size={8} color={m.textMuted} />
        <Label font={m.bodyFont} size={5.5} color={m.textMuted} wide>
          {ctx.labels.search}
        </Label>
        <Column fill={m.border} style={ownStyles.vRule} />
        <MockGlyph name="qr-code-scanner" size={10} color={readableAccent(main, FIELD, 3)} />
      </Pill>
    </Column>
  ),

  // `wide={false}` overrides the default in `Name`, because the other props are spread after it.
  // The name is then only as wide as its text and the arrow follows directly, while the `Spacer`
  // takes the rest. The maximum width of 58% keeps a long name from crowding out the icons.
  social: ({ m, ctx }) => (
    <Row gap={4}>
      <Name m={m} ctx={ctx} size={10} wide={false} style={ownStyles.account} />
      <MockGlyph name="keyboard-arrow-down" size={8} color={m.text} />
      <Spacer />
      <MockGlyph name="favorite-border" size={10} color={m.text} />
      <MockGlyph name="send" size={9} color={m.text} />
    </Row>
  ),

  // The band is `CARBON` in every theme, so the name and the search icon are white instead of
  // `m.text`. The cart lies on a slanted patch of `main` and needs the ink for that colour.
  dynamic: ({ m, main, ctx }) => (
    <Row gap={4} fill={CARBON} style={topBand(m.gap, 6, m.gap + 1)}>
      <Slant style={{ width: 4, height: 11, backgroundColor: main }} />
      <Name m={m} ctx={ctx} size={11.5} color={WHITE} upper style={ownStyles.italic} />
      <MockGlyph name="search" size={9} color={WHITE} />
      <Slant style={{ height: 13, paddingHorizontal: 4, backgroundColor: main }}>
        <MockGlyph name="shopping-cart" size={8} color={inkOnPrimary(main)} />
      </Slant>
    </Row>
  ),

  // The ends are 14 wide each, so these icons of 8.5 fit and the name stays centred. The wide
  // letter spacing takes room from a long name.
  gallery: ({ m, ctx }) => (
    <BetweenEnds
      left={<MockGlyph name="search" size={8.5} color={m.text} />}
      right={<MockGlyph name="shopping-bag" size={8.5} color={m.text} />}
    >
      <Name m={m} ctx={ctx} size={8} spacing={2.6} upper style={styles.textCenter} />
    </BetweenEnds>
  ),

  // `BetweenEnds` is too narrow for a pill with a count. An empty `View` on the left has the same
  // width of 22 as the pill instead, which keeps the name in the middle. Both take it from
  // `spotlightBag`, so a change there reaches both sides.
  spotlight: ({ m, ctx }) => (
    <Row>
      <View style={ownStyles.spotlightBag} />
      <Name m={m} ctx={ctx} size={12} style={[styles.textCenter, { marginHorizontal: 3 }]} />
      <Pill height={12} gap={1.5} style={[ownStyles.spotlightBag, outline(m.text, 0.8)]}>
        <MockGlyph name="shopping-bag" size={7} color={m.text} />
        <Label font={m.bodyFont} size={5.5} color={m.text}>
          2
        </Label>
      </Pill>
    </Row>
  ),

  // This header brings its own category chips inside the coloured band. With a gap of 8, `topBand`
  // gives a top margin of -8, a top padding of 10 and a bottom padding of 9, so the content starts
  // 2 lower than the page's content would.
  colorblock: ({ m, main, ctx }) => {
    const ink = inkOnPrimary(main);
    // The quiet chips are translucent layers over `main`, white ones when the ink is white and
    // black ones otherwise. The test compares strings, so it depends on `inkOnPrimary` returning
    // exactly the value of `WHITE` for light ink.
    const [chip, bar] =
      ink === WHITE ? ['rgba(255, 255, 255, 0.24)', 'rgba(255, 255, 255, 0.8)'] : ['rgba(0, 0, 0, 0.1)', 'rgba(0, 0, 0, 0.45)'];
    return (
      <Column gap={5} fill={main} style={topBand(m.gap, m.gap + 1, m.gap + 2)}>
        <Row gap={4}>
          <Name m={m} ctx={ctx} size={9.5} color={ink} />
          <RoundIcon name="shopping-bag" size={8} color={readableAccent(main, WHITE, 3)} fill={WHITE} />
        </Row>
        <Row gap={3}>
          <Pill height={12} inset={6} fill={WHITE}>
            <Label font={m.headingFont} size={5.5} color={readableAccent(main, WHITE)}>
              {ctx.labels.all}
            </Label>
          </Pill>
          {[14, 18].map((width) => (
            <Pill key={width} height={12} inset={5} fill={chip}>
              <Line color={bar} width={width} height={2} align="center" />
            </Pill>
          ))}
        </Row>
      </Column>
    );
  },
};

/**
 * `badgeDot` is taken out of the layout so that the bag glyph stays centred in its disc.
 */
const ownStyles = StyleSheet.create({
  badgeDot: { position: 'absolute', top: 2, right: 2 },
  vRule: { width: 1, height: 8 },
  account: { maxWidth: '58%' },
  italic: { fontStyle: 'italic' },
  spotlightBag: { width: 22 },
});
