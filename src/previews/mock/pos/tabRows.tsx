/*
 * Draws the rows of category tabs that need more than plain chips. The first tab carries the label
 * for all categories and looks selected, while the others are short lines in place of a name. The
 * colours come from the theme or from turning the hue of the main colour. The components only read
 * their props, and they share the chip sizes at the end and, in most cases, `AllLabel`.
 */
import { StyleSheet, View } from 'react-native';
import { CATEGORY_HUES } from '@/lib/shop/posThemes';
import { inkOnPrimary, readableAccent, shiftHue, tintOverWhite, withAlpha } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import { Glass, Line } from '../boxes';
import { Label, Row } from '../elements';
import { GradientFill, hueStops } from '../gradients';
import { MockGlyph } from '../MockGlyph';
import { HUE_STEPS, nth } from '../palettes';
import { styles } from '../styles';

/** The category tabs that `PosTabs` cannot draw as a row of plain chips. */

const AllLabel = ({ m, ctx, color, size = 5.5 }: PosMockProps & { color: string; size?: number }) => (
  <Label font={m.headingFont} size={size} color={color}>
    {ctx.labels.all}
  </Label>
);

export function PosCategoryBlocks(props: PosMockProps) {
  // The blocks have no fixed width: each takes an equal share of the row, with the theme's gap
  // between them.
  const { m } = props;
  // These numbers are places in the palette, not positions in the row. Place 0 also marks the
  // selected block, which gets the label and the outline, so keep it in the list.
  return (
    <Row gap={m.gap}>
      {[0, 3, 5].map((paletteIndex) => {
        // A theme without a palette of its own uses the category hues of the shop.
        const fill = nth(m.palette ?? CATEGORY_HUES, paletteIndex);
        // The ink is worked out for each fill, because the blocks differ in colour. It serves the
        // label and the line alike.
        const ink = inkOnPrimary(fill, m.text);
        return (
          <View
            key={paletteIndex}
            style={[
              ownStyles.categoryBlock,
              { backgroundColor: fill, borderRadius: m.radius.card },
              paletteIndex === 0 && { borderWidth: 1.5, borderColor: m.text },
            ]}
          >
            {paletteIndex === 0 ? <AllLabel {...props} size={7} color={ink} /> : <Line color={ink} width="60%" />}
          </View>
        );
      })}
    </Row>
  );
}

/**
 * The gradient comes before the label, so that the label is painted over it. `styles.clip` cuts
 * the gradient to the round shape of the tab.
 */
export const PosGlassTabs = (props: PosMockProps) => (
  <Glass radius={999} style={[styles.row, styles.center, { gap: 3 }]}>
    <View style={[ownStyles.tab, ownStyles.round, styles.clip, { paddingHorizontal: 6 }]}>
      <GradientFill stops={hueStops(props.main, 30)} direction="horizontal" />
      <AllLabel {...props} color={inkOnPrimary(props.main)} />
    </View>
    {[14, 16, 12].map((width) => (
      <View key={width} style={ownStyles.tab}>
        <Line color={props.m.line} width={width} height={2} />
      </View>
    ))}
  </Glass>
);

/**
 * The selected tab is a solid block in the text colour with its label in the surface colour; the
 * others have only a dashed outline. The widths are also the React keys, so no two may be equal.
 */
export const PosDashedTabs = ({ m, ctx }: PosMockProps) => (
  <Row gap={3}>
    <View style={[ownStyles.tab, { backgroundColor: m.text }]}>
      <Label font={m.headingFont} size={5.5} color={m.surface} style={{ letterSpacing: 0.4 }}>
        {ctx.labels.all.toUpperCase()}
      </Label>
    </View>
    {[14, 12, 16].map((width) => (
      <View key={width} style={[ownStyles.tab, styles.dashed, { borderColor: m.text }]}>
        <Line color={m.textMuted} width={width} height={2} />
      </View>
    ))}
  </Row>
);

export const PosBubbleTabs = (props: PosMockProps) => (
  <Row gap={3}>
    <View style={[ownStyles.tab, ownStyles.bubble, { backgroundColor: props.main }]}>
      <AllLabel {...props} size={6} color={inkOnPrimary(props.main)} />
    </View>
    {[45, -45].map((degrees) => {
      // The bubble and its line share one hue and differ only in strength, 0.25 against 0.6, so
      // that the line can be seen on the bubble. The two hues lie 45 degrees to either side of the
      // main colour.
      const hue = shiftHue(props.main, degrees);
      return (
        <View key={degrees} style={[ownStyles.tab, ownStyles.bubble, { backgroundColor: tintOverWhite(hue, 0.25) }]}>
          <Line color={tintOverWhite(hue, 0.6)} width={14} />
        </View>
      );
    })}
  </Row>
);

export function PosRingTabs(props: PosMockProps) {
  const { m, main } = props;
  // The label's colour is worked out against this tint, not against the main colour, so both must
  // use the same value.
  const fill = tintOverWhite(main, 0.15);
  // The ring is a separate view around the tab, with a padding of 1 that shows as a gap. Its
  // height is 11 + 2 × 1 + 2 × 1.2 = 15.4, a little more than the 13 of the other tabs. `slice(1)`
  // leaves out the first hue step, since the selected tab already shows the main colour itself.
  return (
    <Row gap={3}>
      <View style={[ownStyles.ringOuter, { borderColor: main }]}>
        <Row gap={2} style={[ownStyles.tab, ownStyles.round, { backgroundColor: fill }]}>
          <Line color={main} width={4} height={4} align="center" />
          <AllLabel {...props} color={readableAccent(main, fill)} />
        </Row>
      </View>
      {HUE_STEPS.slice(1).map((degrees) => (
        <Row
          key={degrees}
          gap={2}
          style={[ownStyles.tab, ownStyles.round, styles.softCardShadow, { height: 13, backgroundColor: m.surface }]}
        >
          <Line color={tintOverWhite(shiftHue(main, degrees), 0.5)} width={5} height={5} align="center" />
          <Line color={m.line} width={11} height={2} align="center" />
        </Row>
      ))}
    </Row>
  );
}

export function PosDropdownTabs(props: PosMockProps) {
  const { m, main } = props;
  // Used for the dropdown, the chips and the view switch, so that they share one height and
  // outline. For the chips it comes after `ownStyles.tab` and replaces the height and radius from
  // there.
  const box = { height: 11, borderRadius: m.radius.button, borderWidth: 1, borderColor: m.border, backgroundColor: m.surface };
  // The chips may shrink and are clipped, so they give way first when the row is too narrow. The
  // automatic left margin pushes the view switch to the right end. Its list half is tinted and so
  // looks selected.
  return (
    <Row gap={3}>
      <Row style={[box, { paddingLeft: 4, paddingRight: 1 }]}>
        <AllLabel {...props} color={m.text} />
        <MockGlyph name="arrow-drop-down" size={8} color={m.text} />
      </Row>
      {[14, 11].map((width) => (
        <View key={width} style={[ownStyles.tab, box, styles.shrink, styles.clip]}>
          <Line color={m.line} width={width} height={2} />
        </View>
      ))}
      <Row style={[box, styles.clip, { marginLeft: 'auto' }]}>
        <View style={[ownStyles.viewToggle, { backgroundColor: withAlpha(main, 0.14) }]}>
          <MockGlyph name="view-list" size={7} color={readableAccent(main, m.surface, 3)} />
        </View>
        <View style={ownStyles.viewToggle}>
          <MockGlyph name="grid-view" size={6} color={m.textMuted} />
        </View>
      </Row>
    </Row>
  );
}

/**
 * `tab` and `viewToggle` copy a shared style and then set their own sizes, so those must stay
 * after the spread. `viewToggle` takes its height from the box around it, which is 11 less the two
 * borders.
 */
const ownStyles = StyleSheet.create({
  tab: { ...styles.chip, height: 11 },
  round: { borderRadius: 999 },
  bubble: { height: 13, borderRadius: 999, paddingHorizontal: 7 },
  categoryBlock: { flex: 1, height: 20, paddingHorizontal: 4, justifyContent: 'center' },
  ringOuter: { borderWidth: 1.2, borderRadius: 999, padding: 1 },
  viewToggle: { ...styles.ctaButton, width: 11, height: '100%' },
});
