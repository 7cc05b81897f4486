/*
 * Draws the small navigation bars of the shop previews, one render function for each variant name
 * in `TAB_BARS`. Most variants set the home tab apart, with a filled shape, a label or an accent,
 * and pass the remaining icons to `Tabs` in one muted colour. A colour that lies on `main` comes
 * from `inkOnPrimary`, while `main` used as a text or icon colour first goes through
 * `readableAccent` with a background. Nothing here reacts to touch or keeps state.
 */
import { StyleSheet } from 'react-native';
import { inkOnPrimary, readableAccent, tintOverWhite } from '../../../theme/colours';
import { DashedRule, Glass } from '../../boxes';
import { Dock, INTER, Label, outline, Pill, ROUND, Row, ruleAbove, Spot } from '../../elements';
import { GradientFill, GradientRing, hueStops } from '../../gradients';
import type { Kinds } from '../../kinds';
import { MockGlyph } from '../../MockGlyph';
import { Slant } from '../../Slant';
import { styles } from '../../styles';
import { CARBON, pageColor } from '../../tones';
import { Cell, DottedTabs, HomeTab, RowDock, Tabs } from '../barParts';

/** Bars with the tabs of the shop. `pager` has dots instead. */
export const TAB_BARS: Kinds = {
  // The gradient comes before `HomeTab`, because later siblings are painted on top. In the
  // opposite order it could cover the icon and the label.
  glass: ({ m, main, ctx }) => (
    <Dock style={{ padding: m.gap }}>
      <Glass radius={ROUND} style={[styles.row, styles.center, styles.softShadow, ownStyles.glassPill]}>
        <Pill height={14} inset={6} gap={2} style={styles.clip}>
          <GradientFill stops={hueStops(main, 30)} direction="horizontal" />
          <HomeTab m={m} ctx={ctx} icon={7} size={5.5} color={inkOnPrimary(main)} />
        </Pill>
        <Tabs names={['favorite-border', 'shopping-bag', 'person-outline']} size={8.5} color={m.text} />
      </Glass>
    </Dock>
  ),

  // The circle is as high as the pill, 18 points, and its negative top margin lifts it over the
  // upper edge. The pill must therefore not clip its content. The outline has the same colour as
  // the pill, so the circle seems to be cut out of it.
  bubble: ({ m, main }) => (
    <Dock style={{ padding: m.gap }}>
      <Pill height={18} inset={4} fill={m.surface} style={ownStyles.blush}>
        <Cell>
          <Spot size={18} fill={main} style={[ownStyles.raisedBubble, outline(m.surface, 2)]}>
            <MockGlyph name="home" size={8} color={inkOnPrimary(main)} />
          </Spot>
        </Cell>
        <Tabs names={['favorite-border', 'shopping-bag', 'person-outline']} size={8} color={m.textMuted} />
      </Pill>
    </Dock>
  ),

  // The paths are fixed texts, not labels from `ctx`, so they are the same in each language. The
  // first one is a string in braces because JSX does not accept a bare `>` in text.
  commands: ({ m, main }) => (
    <Dock fill={m.surface}>
      <DashedRule color={m.border} />
      <Row gap={6} style={{ height: 16, paddingHorizontal: m.gap }}>
        <Label font={m.headingFont} size={6} color={readableAccent(main, m.surface)}>
          {'>~/home'}
        </Label>
        <Label font={m.bodyFont} size={6} color={m.textMuted}>
          ~/cart
        </Label>
        <Label font={m.bodyFont} size={6} color={m.textMuted}>
          ~/me
        </Label>
      </Row>
    </Dock>
  ),

  // The accent is matched to `m.surface`, not to the translucent fill, so this bar suits themes
  // whose surface is dark as well.
  translucentTab: ({ m, main }) => (
    <RowDock fill="rgba(22, 22, 29, 0.8)" style={ownStyles.onyxTabBar}>
      <DottedTabs
        names={['home', 'search', 'favorite-border', 'person-outline']}
        size={9}
        gap={1.5}
        color="#71717A"
        accent={readableAccent(main, m.surface, 3)}
      />
    </RowDock>
  ),

  // `tint` is both the fill of the pill and the background for which the label colour is chosen.
  // Keeping it in one constant prevents the two from drifting apart.
  pillTab: ({ m, main, ctx }) => {
    const tint = tintOverWhite(main, 0.15);
    return (
      <RowDock gap={2} fill={m.surface} style={[styles.softSheet, { height: 23, paddingHorizontal: 5 }]}>
        <Pill height={14} inset={6} gap={2} fill={tint}>
          <HomeTab m={m} ctx={ctx} icon={8} size={5.5} color={readableAccent(main, tint)} />
        </Pill>
        <Tabs names={['search', 'favorite-border', 'shopping-bag']} size={8.5} color={m.textMuted} />
      </RowDock>
    );
  },

  // The home icon has its own `Tabs` because `size` applies to a whole group. Its 10 points
  // against 9 are the only sign of the active tab, since all the icons share `m.text`. A gradient
  // ring takes the place of a profile icon.
  iconTabs: ({ m, main }) => (
    <RowDock fill={m.surface} style={[{ height: 17 }, ruleAbove(m.border)]}>
      <Tabs names={['home']} size={10} color={m.text} />
      <Tabs names={['search', 'add-circle-outline', 'favorite-border']} size={9} color={m.text} />
      <Cell>
        <GradientRing size={11} main={main} inner={tintOverWhite(main, 0.45)} />
      </Cell>
    </RowDock>
  ),

  // `Slant` gets its colour through `style`, unlike the pills, which have a `fill`. The label
  // colour is derived from the same `main`.
  slantTab: ({ m, main, ctx }) => (
    <RowDock fill={CARBON} style={{ height: 21, paddingHorizontal: 5 }}>
      <Slant style={{ height: 14, paddingHorizontal: 7, backgroundColor: main }}>
        <HomeTab m={m} ctx={ctx} icon={8} size={7} color={inkOnPrimary(main)} upper />
      </Slant>
      <Tabs names={['search', 'favorite-border', 'shopping-bag']} size={9} color="#A3A3A3" />
    </RowDock>
  ),

  // The first dot stands for the current page: `currentPage` widens it from 4 to 12 points, and it
  // alone has the main colour.
  pager: ({ m, main }) => (
    <RowDock gap={3} fill={pageColor(m)} style={[styles.ctaButton, { paddingVertical: 6 }]}>
      <Spot size={4} fill={main} style={ownStyles.currentPage} />
      <Spot size={4} fill={m.line} />
      <Spot size={4} fill={m.line} />
    </RowDock>
  ),

  // The inner pill is 14 points high in an outer one of 19, which leaves 2.5 points above and
  // below when it is centred. That equals the inset of the outer pill, so the dark rim looks even.
  // Change the three numbers together.
  blackPill: ({ m, main, ctx }) => (
    <Dock style={{ padding: m.gap }}>
      <Pill height={19} inset={2.5} gap={2} fill="#111111" style={styles.floatShadow}>
        <Pill height={14} inset={6} gap={2} fill={main}>
          <HomeTab m={m} ctx={ctx} icon={7} font={m.bodyFont} family={INTER} size={5.5} color={inkOnPrimary(main)} />
        </Pill>
        <Tabs names={['grid-view', 'shopping-bag', 'person-outline']} size={8} color="#A3A3A3" />
      </Pill>
    </Dock>
  ),
};

/**
 * These styles are created once, when the module loads, so they can hold only fixed values.
 * Whatever depends on the theme, such as `ruleAbove(m.border)`, is built during rendering instead.
 */
const ownStyles = StyleSheet.create({
  glassPill: { height: 20, paddingHorizontal: 2 },
  blush: { boxShadow: '0px 3px 8px rgba(249, 168, 212, 0.45)' },
  raisedBubble: { marginTop: -7 },
  onyxTabBar: { height: 21, ...ruleAbove('rgba(255, 255, 255, 0.08)') },
  currentPage: { width: 12 },
});
