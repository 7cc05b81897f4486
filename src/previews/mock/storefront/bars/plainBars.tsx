/*
 * Renders the undecorated checkout bars of the storefront preview, each as a stateless function of
 * the theme m, the colour main and the labels and currency in ctx. Most entries fill a Dock or
 * RowDock with pills and icons. CheckoutLabel picks its ink for a button filled with main, so the
 * designs with another fill pass their own colour. Amounts come from sampleTotal, which ties them
 * to the currency of the preview.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, tintOverWhite } from '../../../theme/colours';
import { Bevel, CountBadge, HardShadow } from '../../boxes';
import { Column, Dock, INTER, JAKARTA, Label, outline, Pill, ruleAbove, Spacer, Spot } from '../../elements';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { MockText } from '../../MockText';
import { sampleTotal } from '../../palettes';
import { styles } from '../../styles';
import { BLACK, pageColor, WHITE } from '../../tones';
import { CheckoutLabel, RowDock } from '../barParts';

/** Simple designs of the checkout bar, without tabs. */
export const PLAIN_BARS: Kinds = {
  // Swaps the page and text colours: the button is filled with m.text and its label has the page
  // colour. main is passed to CheckoutLabel but has no visible effect, because the explicit colour
  // replaces the default that uses it.
  spacedCaps: ({ m, main, ctx }) => (
    <Dock fill={pageColor(m)} style={{ padding: m.gap }}>
      <Pill height={14} radius={0} fill={m.text}>
        <CheckoutLabel
          m={m}
          main={main}
          ctx={ctx}
          font={m.bodyFont}
          family={JAKARTA}
          size={5}
          spacing={1.8}
          color={pageColor(m)}
          upper
        />
      </Pill>
    </Dock>
  ),

  // The fill is the band and not main, so the default ink of CheckoutLabel would be computed for
  // the wrong background. The label and the arrow repeat the same expression to stay the same
  // colour.
  pill: ({ m, main, ctx }) => (
    <Dock style={{ padding: m.gap }}>
      <Pill height={17} gap={3} fill={m.band ?? m.text} style={styles.floatShadow}>
        <CheckoutLabel m={m} main={main} ctx={ctx} size={7} color={inkOnPrimary(m.band ?? m.text, m.text)} />
        <MockGlyph name="arrow-forward" size={7} color={inkOnPrimary(m.band ?? m.text, m.text)} />
      </Pill>
    </Dock>
  ),

  // paddingHorizontal overrides padding at the sides, so the content keeps the theme's gap left
  // and right and 5 above and below.
  total: ({ m, main, ctx }) => (
    <RowDock gap={4} fill={m.surface} style={[{ padding: 5, paddingHorizontal: m.gap }, ruleAbove(m.border)]}>
      <Label font={m.headingFont} size={7.5} color={m.text} wide>
        {sampleTotal(ctx.currency)}
      </Label>
      <Pill height={14} inset={6} radius={m.radius.button} gap={2} fill={main}>
        <CheckoutLabel m={m} main={main} ctx={ctx} size={6} />
        <MockGlyph name="arrow-forward" size={6} color={inkOnPrimary(main)} />
      </Pill>
    </RowDock>
  ),

  // HardShadow and the pill get the same radius, so the corners of the shadow follow those of the
  // button. Its offset and the thickness of the outline come from the theme.
  neo: ({ m, main, ctx }) => (
    <Dock style={{ padding: m.gap }}>
      <HardShadow offset={m.hardShadow} radius={m.radius.button}>
        <Pill height={16} radius={m.radius.button} fill={main} style={outline(BLACK, m.borderWidth)}>
          <CheckoutLabel m={m} main={main} ctx={ctx} size={7.5} upper />
        </Pill>
      </HardShadow>
    </Dock>
  ),

  // Two pills of equal height and no radius form one continuous bar. The right one flexes, so it
  // takes the width that the icons leave. It uses Label directly because CheckoutLabel prints the
  // checkout text, not buyNow.
  buyNow: ({ m, main, ctx }) => {
    // Kept in a variable because the tint is both the fill of the left pill and the background for
    // which its icon colours are computed.
    const tint = tintOverWhite(main, 0.12);
    return (
      <RowDock style={styles.dockShadow}>
        <Pill height={20} inset={9} radius={0} gap={12} fill={tint}>
          <MockGlyph name="chat-bubble-outline" size={8.5} color={readableAccent(main, tint)} />
          <MockGlyph name="add-shopping-cart" size={9} color={readableAccent(main, tint)} />
        </Pill>
        <Pill height={20} radius={0} fill={main} style={styles.flex}>
          <Label font={m.headingFont} size={6.5} color={inkOnPrimary(main)}>
            {ctx.labels.buyNow}
          </Label>
        </Pill>
      </RowDock>
    );
  },

  // Both tiles have height 17 and radius 7, so they read as a pair; change these values together.
  tiles: ({ m, main, ctx }) => (
    <RowDock gap={m.gap} fill={pageColor(m)} style={{ padding: m.gap }}>
      <Spot size={17} radius={7} fill={m.ornament ?? m.surface}>
        <MockGlyph name="favorite" size={8} color={m.text} />
      </Spot>
      <Pill height={17} radius={7} fill={main} style={styles.flex}>
        <CheckoutLabel m={m} main={main} ctx={ctx} size={6.5} />
      </Pill>
    </RowDock>
  ),

  // The bar has no vertical padding, so the square of 20 fills its full height and touches the
  // right edge. The left padding applies to the label side.
  block: ({ m, main, ctx }) => (
    <RowDock fill={m.text} style={{ paddingLeft: m.gap }}>
      <CheckoutLabel m={m} main={main} ctx={ctx} size={8} color={m.surface} wide />
      <Spot size={20} radius={0} fill={main}>
        <MockGlyph name="arrow-forward" size={11} color={inkOnPrimary(main)} />
      </Spot>
    </RowDock>
  ),

  // The fallback of m.outline to black is repeated for the rule, the bevel and the total, so the
  // three edges keep one colour. The bevel of 14 and the padding of 3.5 above and below give 21,
  // to which the rule is added.
  taskbar: ({ m, main, ctx }) => (
    <RowDock gap={3} fill={m.elevated ?? m.surface} style={[ownStyles.taskbar, ruleAbove(m.outline ?? BLACK, m.borderWidth)]}>
      <Bevel height={14} radius={2} fill={main} outline={m.outline ?? BLACK} style={ownStyles.start}>
        <CheckoutLabel m={m} main={main} ctx={ctx} size={6} />
      </Bevel>
      <Spacer />
      <Pill height={12} inset={3} radius={1} fill={m.surface} style={outline(m.outline ?? BLACK)}>
        <Label font={m.bodyFont} size={5.5} color={m.text}>
          {sampleTotal(ctx.currency)}
        </Label>
      </Pill>
    </RowDock>
  ),

  // The empty font object is deliberate in effect: it replaces the heading font that CheckoutLabel
  // would otherwise apply, so the theme's font does not reach this label. Leaving the prop out
  // would bring it back.
  editorial: ({ m, main, ctx }) => (
    <RowDock gap={6} fill={pageColor(m)} style={[{ padding: 5 }, ruleAbove(m.border)]}>
      <Label font={m.bodyFont} family={INTER} size={6} color={m.text} style={styles.underline}>
        {ctx.labels.seeAll}
      </Label>
      <Pill height={14} radius={0} fill="#141414" style={styles.flex}>
        <CheckoutLabel m={m} main={main} ctx={ctx} font={{}} family={INTER} size={5.5} spacing={1.3} color={WHITE} upper />
      </Pill>
    </RowDock>
  ),

  // The item count is written twice, in the badge and in the text beside the total, so both must
  // change together. The flexing column keeps the button at the right edge.
  cartBar: ({ m, main, ctx }) => (
    <RowDock gap={5} fill={m.surface} style={[{ paddingVertical: 4, paddingHorizontal: m.gap }, ruleAbove(m.border)]}>
      <View>
        <MockGlyph name="shopping-cart" size={11} color={m.text} />
        <CountBadge main={main} count={3} />
      </View>
      <Column style={styles.flex}>
        <Label font={m.bodyFont} size={4.5} color={m.textMuted}>{`${ctx.labels.total} (3)`}</Label>
        <Label font={m.headingFont} size={7.5} color={m.text}>
          {sampleTotal(ctx.currency)}
        </Label>
      </Column>
      <Pill height={14} inset={7} radius={m.radius.button} fill={main}>
        <CheckoutLabel m={m} main={main} ctx={ctx} size={6.5} />
      </Pill>
    </RowDock>
  ),

  // Floats in the corner without a dock, one gap from both edges. The count is positioned
  // absolutely, so the square of 20 alone sets the size of the wrapper. Its outline has the page
  // colour, which separates it from the button.
  fab: ({ m, main }) => (
    <View style={{ position: 'absolute', right: m.gap, bottom: m.gap }}>
      <Spot size={20} radius={0} fill={main} style={styles.floatShadow}>
        <MockGlyph name="shopping-bag" size={10} color={inkOnPrimary(main)} />
      </Spot>
      <Spot size={9} fill={m.text} style={[ownStyles.fabCount, outline(pageColor(m))]}>
        <MockText style={[styles.countBadgeText, { color: pageColor(m) }]}>2</MockText>
      </Spot>
    </View>
  ),

  // The arrow sits on a white circle, so its colour is computed against white, while the other
  // contents use the ink for main.
  basketPill: ({ m, main, ctx }) => (
    <Dock style={{ padding: m.gap }}>
      <Pill height={18} gap={3} fill={main} style={[styles.floatShadow, ownStyles.basket]}>
        <MockGlyph name="shopping-basket" size={8} color={inkOnPrimary(main)} />
        <Label font={m.headingFont} size={6} color={inkOnPrimary(main)} wide>{`2 · ${sampleTotal(ctx.currency)}`}</Label>
        <Spot size={13} fill={WHITE}>
          <MockGlyph name="arrow-forward" size={7} color={readableAccent(main, WHITE, 3)} />
        </Spot>
      </Pill>
    </Dock>
  ),
};

/**
 * The right padding of basket matches the space around its circle: a pill of 18 with a circle of
 * 13 leaves 5, or 2.5 above and below. Resizing either one means recalculating it.
 */
const ownStyles = StyleSheet.create({
  taskbar: { padding: 3.5, paddingHorizontal: 6 },
  start: { paddingHorizontal: 6 },
  fabCount: { position: 'absolute', top: -3, right: -3 },
  basket: { paddingLeft: 7, paddingRight: 2.5 },
});
