/*
 * Draws the top of the till's preview in the variant that `m.components.topBar` names. Most
 * variants are `Bar` with another size, radius, ink or button style. `ScanBar` puts a search field
 * under a `Bar`, and `CompactBar` has a layout of its own. The theme gives the fonts, colours and
 * outlines, and the context gives the shop name and the labels.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { inkOnPrimary, readableAccent } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import { KeyHint } from '../boxes';
import { Label, Row } from '../elements';
import { type Kinds, kindOf } from '../kinds';
import { MockGlyph } from '../MockGlyph';
import { styles } from '../styles';
import { INKS, type Ink, inkOf, KAWAII_SHADOW, surfaceOf } from './parts';

/**
 * `button` styles the three buttons alike, but `ink` colours only the cart button. Without
 * `radius`, the theme's button radius counts up to 5: a theme with 3 keeps 3, and one with 12 gets
 * 5.
 */
type Options = { size?: number; radius?: number; ink?: Ink; button?: StyleProp<ViewStyle>; upper?: boolean };

/** The top bar of the till: a back arrow, a title, the saved orders and the cart. */
function Bar({
  m,
  ctx,
  size = 14,
  radius = Math.min(m.radius.button, 5),
  ink = inkOf(m),
  button,
  upper,
}: PosMockProps & Options) {
  // The order matters: `button` comes last, so a shadow such as `KAWAII_SHADOW` replaces the one
  // from `surfaceOf`. The cart button adds its own fill after this list, and loses its border
  // unless the theme has a hard shadow.
  const box = [styles.ctaButton, surfaceOf(m), { width: size, height: size, borderRadius: radius }, button];
  return (
    <Row gap={3 + m.hardShadow / 2}>
      <View style={box}>
        <MockGlyph name="chevron-left" size={9} color={m.text} />
      </View>
      <Label font={m.headingFont} size={7 * m.fontScale} color={m.text} style={styles.flex}>
        {upper ? ctx.shopName.toUpperCase() : ctx.shopName}
      </Label>
      <View style={box}>
        <MockGlyph name="bookmark-border" size={7.5} color={m.text} />
      </View>
      <View style={[box, { backgroundColor: ink.fill }, !m.hardShadow && { borderWidth: 0 }]}>
        <MockGlyph name="shopping-bag" size={7.5} color={ink.onFill} />
      </View>
    </Row>
  );
}

function ScanBar(props: PosMockProps) {
  const { m, main, ctx } = props;
  // The accent is worked out against `m.surface`, because it colours the outline of the search
  // field and the scanner glyph, which lie on that fill.
  const accent = readableAccent(main, m.surface, 3);
  return (
    <View style={{ gap: 3 }}>
      <Bar {...props} size={13} />
      <Row
        gap={2}
        style={[surfaceOf(m), { height: 13, paddingHorizontal: 3, borderRadius: m.radius.input, borderColor: accent }]}
      >
        <MockGlyph name="search" size={7} color={m.textMuted} />
        <Label font={m.bodyFont} size={5.5} color={m.textMuted} style={styles.flex}>
          {ctx.labels.search}
        </Label>
        <MockGlyph name="qr-code-scanner" size={7} color={accent} />
      </Row>
    </View>
  );
}

/** The bar above the three columns of the theme "pro". */
const CompactBar = ({ m, main, ctx }: PosMockProps) => (
  <Row
    gap={3}
    style={{
      height: 18,
      paddingHorizontal: m.padding + 1,
      backgroundColor: m.surface,
      borderBottomWidth: 1,
      borderColor: m.border,
    }}
  >
    <View style={[styles.ctaButton, { width: 8, height: 8, borderRadius: 2, backgroundColor: main }]}>
      <MockGlyph name="storefront" size={5.5} color={inkOnPrimary(main)} />
    </View>
    <Label font={m.headingFont} size={7 * m.fontScale} color={m.text} style={styles.flex}>
      {ctx.shopName}
    </Label>
    <Row
      style={[surfaceOf(m), styles.between, { width: '29%', height: 11, paddingHorizontal: 1.5, borderRadius: m.radius.input }]}
    >
      <MockGlyph name="search" size={6} color={m.textMuted} />
      <KeyHint label="F1" color={m.textMuted} border={m.border} />
    </Row>
  </Row>
);

/**
 * The options follow `{...props}`, so they replace the defaults of `Bar`. A variant that needs no
 * options is the component itself.
 */
const KINDS: Kinds<PosMockProps> = {
  soft: Bar,
  primary: (props) => <Bar {...props} radius={3} button={styles.lightShadow} />,
  flat: (props) => <Bar {...props} size={12} />,
  // The glyphs don't grow with `size`, so a bigger button only gets more room around them. A
  // circle would need a radius of 8.5 here; 6 leaves a rounded square.
  pill: (props) => <Bar {...props} size={17} radius={6} />,
  dark: (props) => <Bar {...props} radius={4} ink={INKS.midnight} />,
  rule: Bar,
  neo: (props) => <Bar {...props} ink={INKS.neo} />,
  heavy: (props) => <Bar {...props} size={15} />,
  plain: (props) => <Bar {...props} radius={4} />,
  glass: (props) => <Bar {...props} button={styles.softShadow} />,
  // `upper` changes only the shop name, which is the one text in `Bar`.
  receipt: (props) => <Bar {...props} button={styles.dashed} upper />,
  bubble: (props) => <Bar {...props} radius={6} ink={INKS.kawaii} button={KAWAII_SHADOW} />,
  scan: ScanBar,
  compactBar: CompactBar,
};

export function PosTopBar(props: PosMockProps) {
  const Kind = kindOf(KINDS, props.m.components.topBar, Bar);
  return <Kind {...props} />;
}
