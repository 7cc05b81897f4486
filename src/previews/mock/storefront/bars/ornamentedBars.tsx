/*
 * Supplies decorated bottom bars for the storefront preview, keyed by design name. Each entry is a
 * stateless render function that builds a Dock or RowDock from the theme m, the colour main and,
 * where text is shown, the labels in ctx. Optional theme colours such as band and ornament have
 * fallbacks, so a theme without them still renders. Some designs show a checkout button, while
 * others show icon tabs.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, mixOver, readableAccent, withAlpha } from '../../../theme/colours';
import { DashedRule } from '../../boxes';
import { Column, Dock, JAKARTA, Label, outline, Pill, Row, ruleAbove, Spacer, Spot } from '../../elements';
import { Bunting } from '../../festiveOrnaments';
import { Sparkle } from '../../glyphs';
import { GoldLine, GradientFill } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { neonStops } from '../../NeonFrame';
import { sampleTotal } from '../../palettes';
import { TagShape } from '../../paperOrnaments';
import { LaceDivider, Zigzag } from '../../strips';
import { styles } from '../../styles';
import { GOLD, LIGHT_GOLD, pageColor, TWINE, WHITE } from '../../tones';
import { Cell, CheckoutLabel, DottedTabs, RowDock, Tabs } from '../barParts';

/**
 * Serves as the fill of the neon bar and as the background against which its icon colour is
 * computed, so both follow a change here.
 */
const NIGHT = '#0C0C14';
/**
 * Also colours the hole of the price tag, so that the bar seems to show through it.
 */
const KRAFT = '#DCC6A0';

export const ORNAMENTED_BARS: Kinds = {
  // The zigzag and the column below it use the same colour expression and must keep doing so to
  // look like one piece of cloth. The column's top margin of -0.5 makes them overlap, which
  // prevents a hairline between them.
  woven: ({ m, main, ctx }) => (
    <Dock>
      <Zigzag color={m.band ?? m.text} top />
      <Column fill={m.band ?? m.text} style={ownStyles.selvedge}>
        <Pill height={13} radius={m.radius.button} fill={m.ornament ?? m.surface}>
          <CheckoutLabel m={m} main={main} ctx={ctx} size={6.5} color={m.text} />
        </Pill>
      </Column>
    </Dock>
  ),

  // The pill flexes to fill the width left between the two sparkles. One ornament colour is shared
  // by the sparkles, the outline and the top rule.
  emerald: ({ m, main, ctx }) => {
    const ornament = m.ornament ?? m.text;
    return (
      <RowDock gap={4} fill={m.band ?? m.text} style={[{ padding: 5 }, ruleAbove(ornament)]}>
        <Sparkle size={5} color={ornament} />
        <Pill height={14} radius={m.radius.button} fill={main} style={[styles.flex, outline(ornament)]}>
          <CheckoutLabel m={m} main={main} ctx={ctx} size={7.5} />
        </Pill>
        <Sparkle size={5} color={ornament} />
      </RowDock>
    );
  },

  // The font passed here replaces the heading font, because CheckoutLabel spreads its lettering
  // props after its own font. The gilded wrapper leaves 1.5 of padding, so the gold frame stands
  // clear of the button.
  luxe: ({ m, main, ctx }) => (
    <Dock fill={pageColor(m)}>
      <GoldLine />
      <View style={ownStyles.gilded}>
        <Pill height={13} radius={0} fill={main}>
          <CheckoutLabel m={m} main={main} ctx={ctx} font={m.bodyFont} family={JAKARTA} size={5.5} spacing={2} upper />
        </Pill>
      </View>
    </Dock>
  ),

  // The heart uses inkOnPrimary(main), which is also the default colour of CheckoutLabel, so the
  // icon and the text match without a colour prop.
  lace: ({ m, main, ctx }) => {
    const ornament = m.ornament ?? m.textMuted;
    return (
      <Dock fill={mixOver(ornament, WHITE, 0.14)}>
        <LaceDivider color={ornament} />
        <Pill height={14} gap={2} fill={main} style={ownStyles.underLace}>
          <MockGlyph name="favorite" size={6.5} color={inkOnPrimary(main)} />
          <CheckoutLabel m={m} main={main} ctx={ctx} font={m.bodyFont} family={JAKARTA} size={6.5} />
        </Pill>
      </Dock>
    );
  },

  // Reads nothing but main, so the rest of the theme has no effect. The clipped view is 1 high and
  // reduces the gradient to a thin glowing line. The active tab is built by hand, since Tabs gives
  // all its icons one colour.
  neon: ({ main }) => (
    <Dock fill={NIGHT}>
      <View style={[styles.clip, { height: 1 }]}>
        <GradientFill stops={neonStops(main)} direction="horizontal" />
      </View>
      <Row style={{ height: 20 }}>
        <Cell>
          <Spot size={15} fill={withAlpha(main, 0.2)} style={{ boxShadow: `0px 0px 8px ${withAlpha(main, 0.9)}` }}>
            <MockGlyph name="sports-esports" size={9} color={readableAccent(main, NIGHT)} />
          </Spot>
        </Cell>
        <Tabs names={['search', 'shopping-bag', 'person-outline']} size={9} color="#5C5C74" />
      </Row>
    </Dock>
  ),

  // The spacer pushes the tag to the right edge. TagShape is given the size 62 by 14, which is
  // repeated in ownStyles.tag; change both together, or the label no longer sits on the shape.
  kraftStrip: ({ m, main, ctx }) => (
    <Dock gap={3} fill={KRAFT} style={{ paddingHorizontal: m.gap, paddingTop: 3, paddingBottom: 4 }}>
      <DashedRule color={TWINE} />
      <Row gap={5}>
        <MockGlyph name="home" size={9} color={m.text} />
        <MockGlyph name="favorite-border" size={9} color={m.textMuted} />
        <Spacer />
        <View style={[styles.ctaButton, ownStyles.tag]}>
          <TagShape width={62} height={14} fill={main} stroke={main} hole={KRAFT} />
          <CheckoutLabel m={m} main={main} ctx={ctx} size={7.5} />
        </View>
      </Row>
    </Dock>
  ),

  // The accent is computed against m.surface because that is the fill of this dock. A new fill
  // needs the same change in readableAccent.
  bunting: ({ m, main }) => (
    <Dock fill={m.surface}>
      <Bunting red={m.ornament ?? main} />
      <Row style={{ height: 17 }}>
        <DottedTabs
          names={['home', 'grid-view', 'shopping-cart', 'person-outline']}
          size={8.5}
          gap={1}
          color={m.textMuted}
          accent={readableAccent(main, m.surface)}
        />
      </Row>
    </Dock>
  ),

  // The text colours are fixed and light, so they rely on a dark band. The flexing column takes
  // the spare width and keeps the button at the right.
  megasale: ({ m, main, ctx }) => (
    <RowDock
      gap={4}
      fill={m.band ?? m.text}
      style={[{ paddingHorizontal: m.gap, paddingVertical: 4 }, ruleAbove(m.ornament ?? LIGHT_GOLD, 1.5)]}
    >
      <Column style={styles.flex}>
        <Label font={m.bodyFont} size={4.5} color="#C7CBE6">
          {ctx.labels.total}
        </Label>
        <Label font={m.headingFont} size={8} color={WHITE}>
          {sampleTotal(ctx.currency)}
        </Label>
      </Column>
      <Pill height={14} inset={8} radius={m.radius.button} fill={main}>
        <CheckoutLabel m={m} main={main} ctx={ctx} size={6.5} upper />
      </Pill>
    </RowDock>
  ),
};

/**
 * In React Native marginTop takes precedence over margin, so underLace has 2 above the button and
 * 5 on the other sides.
 */
const ownStyles = StyleSheet.create({
  selvedge: { marginTop: -0.5, paddingVertical: 4, paddingHorizontal: 14 },
  gilded: { margin: 5, padding: 1.5, ...outline(GOLD, 0.8) },
  underLace: { margin: 5, marginTop: 2 },
  tag: { width: 62, height: 14, paddingLeft: 7 },
});
