/*
 * Draws small tab bars for shop previews with a school or toy look. `SCHOOL_BARS` maps the name of
 * a variant to a render function that builds its bar from the theme `m`, the main colour and,
 * where the home tab has a label, `ctx`. The functions keep no state. Materials such as wood and
 * chalk have fixed tones, and some of them give way to `m.band` or `m.ornament` when the theme
 * sets one.
 */
import { StyleSheet } from 'react-native';
import { inkOnPrimary, readableAccent } from '../../../theme/colours';
import { Line } from '../../boxes';
import { Column, Dock, outline, Pill, Row, ruleAbove, Spot } from '../../elements';
import type { Kinds } from '../../kinds';
import { MockGlyph, type MockGlyphName } from '../../MockGlyph';
import { PASTEL_COLORS } from '../../palettes';
import { CrayonStripe } from '../../schoolOrnaments';
import { styles } from '../../styles';
import { CHALK, CRAYON_INK, CREST_GOLD, MARKER, NAVY, NOTEBOOK_RULE, pageColor, WHITE, WOOD, WOOD_LIP } from '../../tones';
import { Cell, HomeTab, RowDock, Tabs } from '../barParts';

/**
 * `iconLabel` treats the entry at index 0 as the active tab and uses the names as React keys, so
 * the home icon has to stay first and no name may occur twice.
 */
const COURSE_TABS: MockGlyphName[] = ['home', 'menu-book', 'shopping-cart', 'person-outline'];

export const SCHOOL_BARS: Kinds = {
  campus: ({ m, main }) => (
    <Dock fill={m.band ?? NAVY} style={ruleAbove(m.ornament ?? CREST_GOLD, 1.5)}>
      <Row style={{ height: 20, paddingHorizontal: 4 }}>
        <Cell>
          <Pill height={13} inset={7} radius={m.radius.button} fill={main}>
            <MockGlyph name="account-balance" size={8} color={inkOnPrimary(main)} />
          </Pill>
        </Cell>
        <Tabs names={['menu-book', 'shopping-bag', 'person-outline']} size={8.5} color="#8F99B8" />
      </Row>
    </Dock>
  ),

  // Here and in `ruledTab`, the active tab is as wide as its label, because the label does not fit into a quarter of the bar.
  chalkTray: ({ m, ctx }) => (
    <Dock>
      <Column fill={WOOD_LIP} style={{ height: 2.5 }} />
      <Row fill={m.band ?? WOOD} style={{ height: 18, paddingHorizontal: 4 }}>
        <Pill height={12} inset={5} gap={2} fill={CHALK}>
          <HomeTab m={m} ctx={ctx} icon={7.5} size={6} lineHeight={8} color={pageColor(m)} />
        </Pill>
        <Tabs names={['menu-book', 'shopping-bag', 'person-outline']} size={8.5} color="#E6CFB2" />
      </Row>
      <Column fill={CHALK} style={ownStyles.chalkStick} />
      <Column fill="#F6E27A" style={[ownStyles.chalkStick, ownStyles.stub]} />
    </Dock>
  ),

  // The label is drawn in `m.text`, whatever the fill behind it is. A theme that sets `m.ornament`
  // for this bar therefore needs a colour on which its normal text is legible.
  ruledTab: ({ m, ctx }) => (
    <Dock fill={m.surface} style={ruleAbove(NOTEBOOK_RULE)}>
      <Row style={{ height: 19, paddingHorizontal: 4 }}>
        <Pill height={12} inset={5} gap={2} fill={m.ornament ?? MARKER}>
          <HomeTab m={m} ctx={ctx} icon={7.5} size={6.5} lineHeight={8} color={m.text} />
        </Pill>
        <Tabs names={['edit-note', 'shopping-bag', 'person-outline']} size={8.5} color={m.textMuted} />
      </Row>
    </Dock>
  ),

  // `m.borderWidth` sets both the rule above the row and the outline of the home tab, so the two
  // crayon strokes keep the same thickness.
  crayon: ({ m, main }) => (
    <Dock>
      <CrayonStripe />
      <Row gap={3} fill={m.surface} style={[{ height: 20, paddingHorizontal: 4 }, ruleAbove(CRAYON_INK, m.borderWidth)]}>
        <Cell fill={main} style={[ownStyles.crayonTab, outline(CRAYON_INK, m.borderWidth)]}>
          <MockGlyph name="home" size={8.5} color={inkOnPrimary(main, CRAYON_INK)} />
        </Cell>
        <Tabs names={['toys', 'shopping-bag', 'person-outline']} size={8.5} color={CRAYON_INK} />
      </Row>
    </Dock>
  ),

  // The icon colour is worked out against `PASTEL_COLORS[2]`, which is also the fill of the spot.
  // Change both together, or the icon may lose its contrast.
  bubblePill: ({ m, main }) => (
    <Dock style={{ padding: m.gap }}>
      <Pill height={20} inset={3} fill={WHITE} style={styles.floatShadow}>
        <Cell>
          <Spot size={16} fill={PASTEL_COLORS[2]}>
            <MockGlyph name="home" size={8.5} color={readableAccent(main, PASTEL_COLORS[2], 3)} />
          </Spot>
        </Cell>
        <Tabs names={['toys', 'shopping-bag', 'person-outline']} size={8.5} color={m.textMuted} />
      </Pill>
    </Dock>
  ),

  // Only index 0 is falsy, so the first tab gets the accent and the other three get the muted
  // colours. Their indicator is transparent instead of absent: it still takes up its 1.5 points
  // and the gap, which keeps the four icons at the same height.
  iconLabel: ({ m, main }) => {
    const accent = readableAccent(main, m.surface);
    return (
      <RowDock fill={m.surface} style={[ownStyles.labelled, ruleAbove(m.border)]}>
        {COURSE_TABS.map((name, i) => (
          <Column key={name} gap={2} style={[styles.flex, styles.center]}>
            <Column fill={i ? 'transparent' : accent} style={ownStyles.tabIndicator} />
            <MockGlyph name={name} size={8.5} color={i ? m.textMuted : accent} />
            <Line color={i ? m.line : accent} width={10} height={1.5} align="center" />
          </Column>
        ))}
      </RowDock>
    );
  },
};

/**
 * The chalk pieces are absolute, so they add nothing to the height of the bar. `stub` has to
 * follow `chalkStick` in the style array, because it overrides `right` and `width`: the long piece
 * covers 18 to 29 points from the right edge and the short one 6 to 14, which leaves 4 points
 * between them.
 */
const ownStyles = StyleSheet.create({
  chalkStick: { position: 'absolute', top: -1, right: 18, width: 11, height: 2.6, borderRadius: 1.3 },
  stub: { right: 6, width: 8, transform: [{ rotate: '-8deg' }] },
  crayonTab: { height: 14, borderRadius: 6 },
  labelled: { height: 22, alignItems: 'stretch' },
  tabIndicator: { width: 16, height: 1.5, borderBottomLeftRadius: 1, borderBottomRightRadius: 1 },
});
