/*
 * Draws the pay area of the till's preview as a sheet that holds more than a button. `KeypadPay`
 * and `PillKeysPay` show the total, two rows of keys and the pay button. `LedgerPay` and
 * `ReceiptPay` show sample lines of an order instead. Nothing here reacts to a touch or keeps
 * state: keys, quantities and prices are drawn from fixed samples and the props.
 */
import { StyleSheet, View } from 'react-native';
import { inkOnPrimary, readableAccent, shiftHue, tintOverWhite, withAlpha } from '../../theme/colours';
import type { PosMockProps } from '../../theme/records';
import { DashedRule, KeyHint, Line } from '../boxes';
import { Dock, Label, Row } from '../elements';
import { Sparkle } from '../glyphs';
import { MockGlyph } from '../MockGlyph';
import { ScallopEdge, Zigzag } from '../strips';
import { styles } from '../styles';
import { priceOf, totalOf } from './parts';
import { PayButton, PayPair, PayText, TotalRow } from './payParts';

/** The variants of `PosPay` that are a sheet, with a keypad or with the products of the order. */

export function KeypadPay(props: PosMockProps) {
  const { m, main } = props;
  // This ink suits the main colour, which `PayButton` keeps as its fill here because the style
  // below changes only its shape.
  const ink = inkOnPrimary(main);
  // The key `C` stands out by a hue turned by 45 degrees and a stronger tint, 0.3 in place of
  // 0.16.
  const fillOf = (key: string) => (key === 'C' ? tintOverWhite(shiftHue(main, 45), 0.3) : tintOverWhite(main, 0.16));
  // The strings of keys are spread into single characters, so a key can have only one character
  // here. Each character is also the React key, so it must not occur twice in a row of keys.
  return (
    <Dock>
      <ScallopEdge up fill={m.surface} stroke={tintOverWhite(main, 0.3)} />
      {/* Overlap the scalloped edge. Otherwise, a thin line of the page would be visible below the edge. */}
      <View style={{ backgroundColor: m.surface, padding: m.padding, paddingTop: 1.5, marginTop: -0.5, gap: 3 }}>
        <TotalRow {...props} size={7.5} />
        {['789C', '4560'].map((keys) => (
          <Row key={keys} style={{ justifyContent: 'space-around' }}>
            {[...keys].map((key) => (
              <View key={key} style={[styles.ctaButton, ownStyles.keypadKey, { backgroundColor: fillOf(key) }]}>
                <Label font={m.headingFont} size={6} color={m.text}>
                  {key}
                </Label>
              </View>
            ))}
          </Row>
        ))}
        <PayButton {...props} style={{ borderRadius: 999, paddingHorizontal: 8 }}>
          <PayPair {...props} color={ink} before={<Sparkle size={5} color={ink} />} />
        </PayButton>
      </View>
    </Dock>
  );
}

export function PillKeysPay(props: PosMockProps) {
  // The total and the button are built as in `KeypadPay`, but the keys share the width of the row
  // evenly.
  const { m, main } = props;
  const ink = inkOnPrimary(main);
  // The keys are split at the spaces, because `del` and `00` have more than one character. `del`
  // is only a marker: it is drawn as a backspace glyph and never appears as text.
  return (
    <Dock style={[styles.softSheet, { backgroundColor: m.surface, padding: m.padding, paddingTop: 5, gap: 3 }]}>
      <TotalRow {...props} size={8} />
      {['1 2 3 del', '4 5 6 00'].map((keys) => (
        <Row key={keys} gap={3}>
          {keys.split(' ').map((key) => (
            <View key={key} style={[styles.ctaButton, ownStyles.pillKey]}>
              {key === 'del' ? (
                <MockGlyph name="backspace" size={6.5} color={m.text} />
              ) : (
                <Label font={m.headingFont} size={6} color={m.text}>
                  {key}
                </Label>
              )}
            </View>
          ))}
        </Row>
      ))}
      <PayButton {...props} style={{ borderRadius: 999, paddingHorizontal: 7 }}>
        <PayPair {...props} color={ink} before={<MockGlyph name="payments" size={8} color={ink} />} />
      </PayButton>
    </Dock>
  );
}

export function LedgerPay(props: PosMockProps) {
  const { m, main, ctx } = props;
  const ink = inkOnPrimary(main);
  // The signs of the stepper lie on the surface, not on the main colour, so they need a colour of
  // their own beside `ink`.
  const signColor = readableAccent(main, m.surface, 3);
  // The widths 78% and 56% stand for product names of different length and also serve as React
  // keys, so they must differ. `as const` keeps them as literal types, where a plain array would
  // widen them to `string`. In the stepper, only the quantity has the text colour. Tabular digits
  // keep the quantities and prices of the two lines aligned.
  return (
    <Dock
      style={{ backgroundColor: m.surface, borderTopWidth: 1, borderColor: m.border, padding: m.padding, paddingTop: 3, gap: 2 }}
    >
      {(['78%', '56%'] as const).map((width) => (
        <Row key={width} gap={3} style={ownStyles.ledgerLine}>
          <Row gap={2.5} style={[ownStyles.miniStepper, { borderColor: m.border, borderRadius: m.radius.button }]}>
            {['−', '1', '+'].map((part) => (
              <Label
                key={part}
                font={m.headingFont}
                size={5.5}
                color={part === '1' ? m.text : signColor}
                style={[styles.tabular, ownStyles.miniStepText]}
              >
                {part}
              </Label>
            ))}
          </Row>
          <View style={styles.flex}>
            <Line color="#9CA3AF" width={width} height={2} />
          </View>
          <Label font={m.bodyFont} size={5.5} color={m.text} style={styles.tabular}>
            {priceOf(ctx)}
          </Label>
        </Row>
      ))}
      <Row style={styles.between}>
        <Label font={m.headingFont} size={5.5} color={m.textMuted} style={{ letterSpacing: 0.5 }}>
          {ctx.labels.total.toUpperCase()}
        </Label>
        <Label font={m.headingFont} size={12} color={m.text} style={[styles.tabular, { lineHeight: 14, letterSpacing: -0.3 }]}>
          {totalOf(ctx)}
        </Label>
      </Row>
      <PayButton {...props}>
        <PayText {...props} color={ink}>
          {ctx.labels.pay}
        </PayText>
        <KeyHint label="Enter" color={ink} border={withAlpha(ink, 0.5)} />
      </PayButton>
    </Dock>
  );
}

export function ReceiptPay(props: PosMockProps) {
  // `main` isn't read here, because the receipt is drawn in the theme's surface and text colours
  // alone.
  const { m, ctx } = props;
  // The zigzags have the same colour as the sheet between them, so the three parts look like one
  // piece of torn paper. The button swaps the colours of the paper: the text colour is its fill
  // and the surface colour its text, so the two must be changed together.
  return (
    <Dock style={ownStyles.receipt}>
      <Zigzag top color={m.surface} />
      <View style={{ backgroundColor: m.surface, padding: 4, paddingTop: 2, gap: 2 }}>
        <Label font={m.headingFont} size={5} color={m.text} style={styles.textCenter}>
          {ctx.shopName.toUpperCase()}
        </Label>
        <Row gap={3}>
          <Label font={m.bodyFont} size={5} color={m.textMuted}>
            2×
          </Label>
          <View style={styles.flex}>
            <Line color={m.line} width="70%" height={2} />
          </View>
          <Label font={m.bodyFont} size={5} color={m.text}>
            {priceOf(ctx)}
          </Label>
        </Row>
        <DashedRule color={m.text} width={0.6} style={{ marginBottom: 1 }} />
        <PayButton {...props} style={{ backgroundColor: m.text }}>
          <PayPair {...props} color={m.surface} upper />
        </PayButton>
      </View>
      <Zigzag color={m.surface} />
    </Dock>
  );
}

/**
 * A radius of 7 makes a full circle of a key that is 13 wide. The stepper is 9 high with a border
 * of 1 on each side, which leaves 7 for its text; a greater `lineHeight` would not fit. The
 * offsets of `receipt` keep the paper away from the sides and the bottom, while the other sheets
 * don't set any.
 */
const ownStyles = StyleSheet.create({
  keypadKey: { width: 13, height: 13, borderRadius: 7 },
  pillKey: { flex: 1, height: 11, borderRadius: 999, backgroundColor: '#F1F1EC' },
  ledgerLine: { borderBottomWidth: 1, borderColor: '#F3F4F6' },
  miniStepper: { height: 9, borderWidth: 1, paddingHorizontal: 2 },
  miniStepText: { lineHeight: 7 },
  receipt: { left: 9, right: 9, bottom: 4 },
});
