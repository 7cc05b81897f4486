/*
 * Draws the row of category chips of the storefront mock, one component for each style of row. The
 * usual pattern is one emphasised chip with the active category's name from `ctx.labels.all`, then
 * quiet chips that hold a bar instead of text. The coupon row departs from this and shows two
 * offers. Colours are derived from `main` and the theme `m` while rendering, and no component
 * keeps state. The bar widths in the mapped arrays also serve as React keys, so the numbers within
 * one array have to differ.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, tintOverWhite, withAlpha } from '../../../theme/colours';
import type { MockProps } from '../../../theme/records';
import { Bevel, Glass, Line } from '../../boxes';
import { glow, INTER, Label, type Lettering, outline, Pill, ROUND, Row, ruleAbove } from '../../elements';
import { Sparkle } from '../../glyphs';
import { GradientFill, hueStops } from '../../gradients';
import { MockGlyph } from '../../MockGlyph';
import { NeonFrame } from '../../NeonFrame';
import { Coupon, TagShape } from '../../paperOrnaments';
import { Slant } from '../../Slant';
import { styles } from '../../styles';
import { BLACK, CARBON, pageAccent, pageColor, TWINE } from '../../tones';
import { ChipBar } from './StyledChip';

/** The name of the active category. By default, its colour is readable on the main colour. */
const AllLabel = ({ m, main, ctx, size = 5.5, color = inkOnPrimary(main), ...lettering }: MockProps & Partial<Lettering>) => (
  <Label font={m.headingFont} size={size} color={color} {...lettering}>
    {ctx.labels.all}
  </Label>
);

/**
 * The active frame is filled with `main` at an alpha of 0.16, so mostly the page shows through.
 * That is why the label takes `pageAccent` instead of the default ink of `AllLabel`, which is
 * meant for a solid `main`. The other frames switch the glow off and use the border colour, which
 * leaves one lit chip.
 */
export const SfNeonChips = ({ m, main, ctx }: MockProps) => (
  <Row gap={4}>
    <NeonFrame main={main} fill={withAlpha(main, 0.16)} cut={3} style={[styles.chip, { height: 13, paddingHorizontal: 7 }]}>
      <AllLabel m={m} main={main} ctx={ctx} size={5.2} color={pageAccent(m, main)} upper style={glow(withAlpha(main, 0.9), 3)} />
    </NeonFrame>
    {[14, 18].map((width) => (
      <NeonFrame
        key={width}
        main={main}
        fill={m.surface}
        stroke={m.border}
        cut={3}
        glow={false}
        style={[styles.chip, { height: 13, paddingHorizontal: 6 }]}
      >
        <ChipBar color={m.line} width={width} />
      </NeonFrame>
    ))}
  </Row>
);

/**
 * `TagShape` gets its size as numbers and does not follow its parent here, so its width and height
 * have to equal those of the `View` around it. The hole is painted in the page's colour to look
 * punched through. The bar is 14 narrower than its tag: 28 gives a bar of 14, and 32 gives 18.
 */
export const SfTagChips = ({ m, main, ctx }: MockProps) => (
  <Row gap={4}>
    <View style={[styles.ctaButton, ownStyles.tag, { width: 30 }]}>
      <TagShape width={30} height={12} fill={main} stroke={main} hole={pageColor(m)} />
      <AllLabel m={m} main={main} ctx={ctx} size={6.5} />
    </View>
    {[28, 32].map((width) => (
      <View key={width} style={[styles.ctaButton, ownStyles.tag, { width }]}>
        <TagShape width={width} height={12} fill={m.surface} stroke={TWINE} hole={pageColor(m)} />
        <ChipBar color={m.line} width={width - 14} />
      </View>
    ))}
  </Row>
);

/**
 * Both coupons carry real text, so `AllLabel` and the bars are not used. The discount is a fixed
 * text, while the shipping text comes from `ctx.labels` and can vary in length. Each coupon also
 * receives the page's colour, because its shape has to blend with what lies behind it.
 */
export function SfCouponChips({ m, main, ctx }: MockProps) {
  // Shared by the icon and the small text, which both lie on `m.surface`. The border asks for its
  // own accent with a third argument of 3, so the two colours can differ.
  const accent = readableAccent(main, m.surface);
  return (
    <Row gap={4}>
      <Coupon fill={main} page={pageColor(m)}>
        <Label font={m.headingFont} size={7} color={inkOnPrimary(main)}>
          -50%
        </Label>
      </Coupon>
      <Coupon fill={m.surface} page={pageColor(m)} border={readableAccent(main, m.surface, 3)}>
        <MockGlyph name="local-shipping" size={6.5} color={accent} />
        <Label font={m.bodyFont} family={INTER} size={5} color={accent}>
          {ctx.labels.freeShipping}
        </Label>
      </Coupon>
    </Row>
  );
}

/**
 * The active segment has a fixed dark background instead of `main`, so its label is set to
 * `m.text`; the default ink would be calculated for the wrong background. A divider is drawn on
 * the left of a segment only when `i > 0`. The bars 14, 16 and 12 therefore get two dividers, and
 * none touches the raised active segment.
 */
export const SfSegmentedChips = ({ m, main, ctx }: MockProps) => (
  <Pill height={15} fill={m.surface} style={[ownStyles.track, outline(m.border)]}>
    <View style={[styles.flex, styles.ctaButton, ownStyles.segmentActive]}>
      <AllLabel m={m} main={main} ctx={ctx} color={m.text} />
    </View>
    {[14, 16, 12].map((width, i) => (
      <View key={width} style={[styles.flex, ownStyles.segment, i > 0 && { borderLeftWidth: 1, borderLeftColor: m.border }]}>
        <Line color={m.line} width={width} height={2} />
      </View>
    ))}
  </Pill>
);

/**
 * A theme without a chip radius gets square corners. Both kinds of chip repeat the same fallback,
 * so change them together or the active chip will differ in shape from its neighbours.
 */
export const SfRectChips = ({ m, main, ctx }: MockProps) => (
  <Row gap={3}>
    <Pill height={11} inset={5} radius={m.radius.chip ?? 0} fill={main}>
      <AllLabel m={m} main={main} ctx={ctx} />
    </Pill>
    {[16, 12, 18].map((width) => (
      <Pill key={width} height={11} inset={5} radius={m.radius.chip ?? 0} fill={m.surface} style={outline(m.border)}>
        <ChipBar color={m.line} width={width} />
      </Pill>
    ))}
  </Row>
);

/**
 * The outline is spread into the style object together with the size and the fill. Outline and
 * bars both use `CARBON`, so the quiet chips keep their dark strokes whatever the theme's border
 * and line colours are.
 */
export const SfSkewChips = ({ m, main, ctx }: MockProps) => (
  <Row gap={4} style={ownStyles.leaning}>
    <Slant style={{ height: 12, paddingHorizontal: 7, backgroundColor: main }}>
      <AllLabel m={m} main={main} ctx={ctx} size={7} upper />
    </Slant>
    {[14, 18].map((width) => (
      <Slant key={width} style={{ height: 12, paddingHorizontal: 6, backgroundColor: m.surface, ...outline(CARBON, 1.2) }}>
        <ChipBar color={CARBON} width={width} />
      </Slant>
    ))}
  </Row>
);

/**
 * The gradient comes before the label because later siblings are painted on top in React Native.
 * The pill clips it to the rounded ends. The label's ink is calculated from `main` alone, so stops
 * that stray far from `main` could make the text harder to read.
 */
export const SfGlassChips = ({ m, main, ctx }: MockProps) => (
  <Row gap={3}>
    <Pill height={12} inset={6} style={styles.clip}>
      <GradientFill stops={hueStops(main, 30)} direction="horizontal" />
      <AllLabel m={m} main={main} ctx={ctx} />
    </Pill>
    {[14, 18].map((width) => (
      <Glass key={width} radius={ROUND} style={[styles.chip, { height: 12 }]}>
        <ChipBar color={m.line} width={width} />
      </Glass>
    ))}
  </Row>
);

/**
 * The sparkle repeats the ink that `AllLabel` calculates by default, so that both match on the
 * solid `main`. Outline and bar of the quiet chips share one pale tint of `main`, which ties them
 * to the active chip without a fill.
 */
export const SfBubbleChips = ({ m, main, ctx }: MockProps) => (
  <Row gap={3}>
    <Pill height={12} inset={5} gap={1.5} fill={main}>
      <Sparkle size={4.5} color={inkOnPrimary(main)} />
      <AllLabel m={m} main={main} ctx={ctx} />
    </Pill>
    {[14, 16].map((width) => (
      <Pill key={width} height={12} inset={5} fill={m.surface} style={outline(tintOverWhite(main, 0.3), 1.5)}>
        <ChipBar color={tintOverWhite(main, 0.3)} width={width} />
      </Pill>
    ))}
  </Row>
);

/**
 * These chips have no fill, so the active text lies on the page and takes `pageAccent`. Dashes and
 * name are joined in one string, which keeps them a single text: a label "All" becomes "--all".
 * The quiet chips show the same dashes, followed by a bar in place of the name.
 */
export const SfFlagChips = ({ m, main, ctx }: MockProps) => (
  <Row gap={3}>
    <Pill height={10} inset={3} radius={2} style={[styles.dashed, { borderColor: main }]}>
      <Label font={m.headingFont} size={5.5} color={pageAccent(m, main)}>{`--${ctx.labels.all.toLowerCase()}`}</Label>
    </Pill>
    {[12, 16].map((width) => (
      <Pill key={width} height={10} inset={3} radius={2} gap={1.5} style={[styles.dashed, { borderColor: m.border }]}>
        <Label font={m.bodyFont} size={5.5} color={m.textMuted}>
          --
        </Label>
        <Line color={m.textMuted} width={width} height={2} />
      </Pill>
    ))}
  </Row>
);

/**
 * The active label passes the outline's colour to `inkOnPrimary` as a second argument, so the ink
 * is chosen with the outline in mind as well as `main`. The explicit colour replaces the default
 * of `AllLabel`, which knows only `main`.
 */
export function SfBevelChips({ m, main, ctx }: MockProps) {
  // Spread into both kinds of chip to give them the same height, shape and outline. Labels and
  // bars read `bevel.outline` and not `m.outline`, because only the former includes the fallback
  // to black.
  const bevel = { outline: m.outline ?? BLACK, radius: ROUND, height: 13 };
  return (
    <Row gap={3}>
      <Bevel {...bevel} fill={main} style={{ paddingHorizontal: 6 }}>
        <AllLabel m={m} main={main} ctx={ctx} color={inkOnPrimary(main, bevel.outline)} />
      </Bevel>
      {[14, 16].map((width) => (
        <Bevel key={width} {...bevel} fill={m.surface} style={{ paddingHorizontal: 5 }}>
          <ChipBar color={bevel.outline} width={width} />
        </Bevel>
      ))}
    </Row>
  );
}

/**
 * The components above can refer to this constant because they read it when they render, after the
 * module has been evaluated. The height of `tag` has to stay equal to the 12 passed to `TagShape`.
 * In `track`, the padding of 1.5 on both sides leaves at most 12 of the pill's 15 for the
 * stretched segments.
 */
const ownStyles = StyleSheet.create({
  tag: { height: 12, paddingLeft: 5 },
  leaning: { paddingLeft: 2 },
  track: { padding: 1.5, alignItems: 'stretch' },
  segment: { justifyContent: 'center' },
  segmentActive: {
    borderRadius: ROUND,
    backgroundColor: '#2C2C37',
    boxShadow: '0px 1px 2px rgba(0, 0, 0, 0.5)',
    ...ruleAbove('rgba(255, 255, 255, 0.08)'),
  },
});
