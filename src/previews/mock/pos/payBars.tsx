/*
 * Draws the pay area of the till's preview as a bar at the bottom of the screen. The bars put a
 * `PayButton` from `payParts` into a `Dock` and fill it with a label and the sample total.
 * `PlainPay` keeps the button's own fill, while `OrderBar` and `InkBarPay` pass a style that
 * replaces it. Text colours are therefore chosen here, together with the fill below them.
 */
import { StyleSheet, View } from 'react-native';
import { readableOn, withAlpha } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import type { BoxProps } from '../boxes';
import { Dock, Label, Row } from '../elements';
import { MockGlyph } from '../MockGlyph';
import { styles } from '../styles';
import { type Ink, inkOf, screenColour, totalOf } from './parts';
import { PayButton, PayPair, PayText } from './payParts';

/** The variants of `PosPay` that are a bar. */

export const PlainPay = (props: PosMockProps) => (
  <Dock style={{ padding: props.m.padding }}>
    <PayButton {...props}>
      <PayPair {...props} color={readableOn(props.main)} />
    </PayButton>
  </Dock>
);

/**
 * Without `ink`, the bar takes the theme's text colour as its fill, with white on it. `style` is
 * applied after that fill and can replace it.
 */
type OrderBarOptions = Pick<BoxProps, 'style'> & { ink?: Ink; upper?: boolean; amountSize?: number };

/** The order bar of the till: a count, a label and the amount. */
export function OrderBar({ ink, style, upper, amountSize = 8, ...props }: PosMockProps & OrderBarOptions) {
  const { m } = props;
  const { fill, onFill } = ink ?? inkOf(m);
  // The count stays 3 away from the top and the bottom of the button until it reaches its limit of
  // 14. A `payHeight` of 18 gives 12, and one of 24 gives 14.
  const size = Math.min(m.payHeight - 6, 14);
  // The two ink colours swap roles here: the badge has the colour of the bar's text, and its
  // number has the colour of the bar.
  const count = (
    <View style={[styles.ctaButton, { width: size, height: size, borderRadius: m.radius.button * 0.6, backgroundColor: onFill }]}>
      <Label font={m.headingFont} size={size * 0.55} color={fill}>
        2
      </Label>
    </View>
  );
  // A theme with a pattern gets no fill behind the bar, since a plain colour would cover the
  // pattern. The left padding equals the space above the count, up to 6: a height of 18 with a
  // count of 12 gives 3, while 28 with 14 would give 7 and is held at 6.
  return (
    <Dock style={{ padding: m.padding, paddingTop: 3, backgroundColor: m.pattern ? undefined : screenColour(props) }}>
      <PayButton {...props} style={[{ backgroundColor: fill, paddingLeft: Math.min((m.payHeight - size) / 2, 6) }, style]}>
        <PayPair {...props} color={onFill} before={count} gap={3.5} upper={upper} amountSize={amountSize} />
      </PayButton>
    </Dock>
  );
}

/** A dark pay bar, and below it a floating tab bar. */
export function InkBarPay(props: PosMockProps) {
  const { m, main, ctx } = props;
  const onMain = readableOn(main);
  // The tab `grid-view` has the full text colour and so looks selected beside the faded ones.
  const inactiveColor = withAlpha(m.text, 0.4);
  // The button is `payHeight + 2` high and the pill inside it `payHeight - 4`, which leaves 3
  // above and below. With a `payHeight` of 20, these are 22 and 16.
  return (
    <Dock style={{ paddingHorizontal: m.padding, paddingBottom: 5, gap: 5 }}>
      <PayButton
        {...props}
        style={{
          height: m.payHeight + 2,
          borderRadius: m.radius.card,
          backgroundColor: m.text,
          paddingLeft: 5,
          paddingRight: 2.5,
        }}
      >
        <Row gap={3}>
          <View style={[styles.ctaButton, ownStyles.bentoBadge, { backgroundColor: m.selectedFill ?? main }]}>
            <Label font={m.headingFont} size={5.5} color={m.text}>
              3
            </Label>
          </View>
          <PayText {...props} color="#FFFFFF">
            {totalOf(ctx)}
          </PayText>
        </Row>
        <Row gap={1.5} style={{ height: m.payHeight - 4, borderRadius: 999, paddingHorizontal: 6, backgroundColor: main }}>
          <PayText {...props} size={6.5} color={onMain}>
            {ctx.labels.pay}
          </PayText>
          <MockGlyph name="arrow-forward" size={7} color={onMain} />
        </Row>
      </PayButton>
      <Row style={[ownStyles.tabBar, styles.floatShadow, { backgroundColor: m.surface }]}>
        <MockGlyph name="home" size={8} color={inactiveColor} />
        <MockGlyph name="grid-view" size={8} color={m.text} />
        <View style={[styles.ctaButton, ownStyles.bentoPlus, { backgroundColor: main, borderColor: m.pageBg ?? '#FFFFFF' }]}>
          <MockGlyph name="add" size={9} color={onMain} />
        </View>
        <MockGlyph name="receipt-long" size={8} color={inactiveColor} />
        <MockGlyph name="person" size={8} color={inactiveColor} />
      </Row>
    </Dock>
  );
}

/**
 * The plus button is 17 high in a tab bar of 15, and its negative margin lifts it over the upper
 * edge. Its border has the page colour, so it looks cut out of the bar.
 */
const ownStyles = StyleSheet.create({
  bentoBadge: { minWidth: 10, height: 10, borderRadius: 5, paddingHorizontal: 2 },
  tabBar: { alignSelf: 'center', width: '82%', height: 15, borderRadius: 999, justifyContent: 'space-evenly' },
  bentoPlus: { width: 17, height: 17, borderRadius: 9, borderWidth: 2, marginTop: -9 },
});
