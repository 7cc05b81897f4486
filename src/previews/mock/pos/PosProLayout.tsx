/*
 * Draws a whole sales page in miniature: the top bar above three columns with categories, product
 * rows and the cart. The same props go to each part, so colours, fonts and labels come from one
 * theme and one context. The sidebar and the cart take fixed shares of the width, and the products
 * get what is left. The cart contains the pay button, which is why the separate pay area and the
 * tabs have variants for this theme that render nothing.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, withAlpha } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import { KeyHint, Line } from '../boxes';
import { Label, Row } from '../elements';
import { MockGlyph } from '../MockGlyph';
import { styles } from '../styles';
import { PosTileRows } from './PosTile';
import { PosTopBar } from './PosTopBar';
import { priceOf, totalOf } from './parts';

/**
 * The first entry stands for all products, so its count is the sum of the others: 12 + 9 + 7 + 20
 * = 48. The glyphs are also the React keys and must stay unique.
 */
const CATEGORIES = [
  { glyph: 'apps', count: 48 },
  { glyph: 'local-cafe', count: 12 },
  { glyph: 'bakery-dining', count: 9 },
  { glyph: 'icecream', count: 7 },
  { glyph: 'inventory-2', count: 20 },
] as const;

/** The sales page of the theme "pro", with categories, products and the cart next to each other. */
export function PosProLayout(props: PosMockProps) {
  const { m } = props;
  return (
    <View style={styles.flex}>
      <PosTopBar {...props} />
      <View style={[styles.flex, styles.row]}>
        <Sidebar {...props} />
        <View style={[styles.flex, { padding: m.padding, gap: m.gap }]}>
          <PosTileRows {...props} rows={m.rows ?? 3} />
        </View>
        <Cart {...props} />
      </View>
    </View>
  );
}

/**
 * The first row is the selected one and has the only real label, while the others show a grey
 * line. Each row contains the narrow bar at its left, even without a colour, so that all glyphs
 * start at the same place. With the label "All", which has three letters, the 48 is shown; a label
 * of four letters or more hides it, but the other rows keep their counts.
 */
const Sidebar = ({ m, main, ctx }: PosMockProps) => (
  <View style={[ownStyles.proSidebar, { backgroundColor: m.surface, borderColor: m.border }]}>
    {CATEGORIES.map(({ glyph, count }, i) => (
      <Row key={glyph} gap={2} style={[ownStyles.proSideItem, i === 0 && { backgroundColor: '#F4F4F5' }]}>
        <View style={[ownStyles.proSideBar, i === 0 && { backgroundColor: main }]} />
        <MockGlyph name={glyph} size={6} color={i === 0 ? readableAccent(main, m.surface, 3) : m.textMuted} />
        <View style={styles.flex}>
          {i === 0 ? (
            <Label font={m.headingFont} size={4.8} color={m.text}>
              {ctx.labels.all}
            </Label>
          ) : (
            <Line color={m.line} width="85%" height={1.8} />
          )}
        </View>
        {/* Leave out the number beside a long label, because the label would be cut after two letters. */}
        {(i > 0 || ctx.labels.all.length <= 3) && (
          <Label font={m.bodyFont} size={3.8} color={m.textMuted} style={styles.tabular}>
            {String(count)}
          </Label>
        )}
      </Row>
    ))}
  </View>
);

/**
 * The line widths double as React keys, so two equal widths would clash. The empty flexible view
 * below the lines takes up the spare height and pushes the total and both buttons to the bottom.
 * The amount must not shrink, so a long word for the total gives way instead.
 */
function Cart({ m, main, ctx }: PosMockProps) {
  // The key hint and the label of the pay button share this ink, because both stand on the main
  // colour.
  const ink = inkOnPrimary(main);
  const button = [styles.ctaButton, { borderRadius: m.radius.button }];
  return (
    <View style={[ownStyles.proCart, { backgroundColor: m.surface, borderColor: m.border }]}>
      <Label font={m.headingFont} size={5 * m.fontScale} color={m.text} style={styles.tabular}>
        #0042
      </Label>
      {(['80%', '62%', '72%'] as const).map((width) => (
        <View key={width} style={ownStyles.cartLine}>
          <Line color="#A1A1AA" width={width} height={1.6} />
          <Row style={styles.between}>
            <Label font={m.bodyFont} size={3.8} color={m.textMuted}>
              1×
            </Label>
            <Label font={m.bodyFont} size={3.8} color={m.text} style={styles.tabular}>
              {priceOf(ctx)}
            </Label>
          </Row>
        </View>
      ))}
      <View style={styles.flex} />
      <Row style={[styles.between, styles.end]}>
        <Label font={m.bodyFont} size={4} color={m.textMuted}>
          {ctx.labels.total}
        </Label>
        <Label font={m.headingFont} size={5.5} color={m.text} style={[styles.tabular, { flexShrink: 0 }]}>
          {totalOf(ctx)}
        </Label>
      </Row>
      <Row gap={2} style={[button, { height: m.payHeight, backgroundColor: main }]}>
        <KeyHint label="F2" color={ink} border={withAlpha(ink, 0.55)} />
        <Label font={m.headingFont} size={5.5} color={ink} style={styles.shrink}>
          {ctx.labels.pay}
        </Label>
      </Row>
      <Row gap={2} style={[button, { height: 11, borderWidth: 1, borderColor: m.border }]}>
        <KeyHint label="F4" color={m.textMuted} border={m.border} />
        <Label font={m.headingFont} size={5} color={m.text} style={styles.shrink}>
          {ctx.labels.save}
        </Label>
      </Row>
    </View>
  );
}

/**
 * The sidebar and the cart take 23% + 29% = 52% of the width, which leaves 48% for the products.
 */
const ownStyles = StyleSheet.create({
  proSidebar: { width: '23%', borderRightWidth: 1, paddingVertical: 3, gap: 1 },
  proSideItem: { height: 12, paddingRight: 2 },
  proSideBar: { width: 1.5, height: '100%' },
  proCart: { width: '29%', borderLeftWidth: 1, padding: 3, gap: 2.5 },
  cartLine: { gap: 1.2, borderBottomWidth: 1, borderColor: '#F4F4F5' },
});
