/*
 * Draws the pay area of the till by looking up `components.pay` in a table, where several names
 * share OrderBar with different props and an unknown or absent name gets PlainPay.
 */
import type { PosMockProps } from '../../theme/records';
import { type Kinds, kindOf, Nothing } from '../kinds';
import { INKS, surfaceOf } from './parts';
import { InkBarPay, OrderBar, PlainPay } from './payBars';
import { KeypadPay, LedgerPay, PillKeysPay, ReceiptPay } from './paySheets';

const KINDS: Kinds<PosMockProps> = {
  inkBar: InkBarPay,
  // Only a dark theme sets the ink here. Otherwise the prop is undefined, as with `bar`.
  button: (props) => <OrderBar {...props} ink={props.m.dark ? INKS.midnight : undefined} />,
  bar: OrderBar,
  pill: (props) => <OrderBar {...props} amountSize={9} />,
  monoTotal: (props) => <OrderBar {...props} upper />,
  neo: (props) => (
    <OrderBar {...props} ink={INKS.neo} style={[surfaceOf(props.m), { backgroundColor: INKS.neo.fill, paddingLeft: 1.5 }]} />
  ),
  inverse: OrderBar,
  huge: (props) => <OrderBar {...props} amountSize={12} />,
  gradient: OrderBar,
  receipt: ReceiptPay,
  keypad: KeypadPay,
  pillKeys: PillKeysPay,
  ledger: LedgerPay,
  // The theme "pro" has its pay button in the cart.
  proPanel: Nothing,
};

export function PosPay(props: PosMockProps) {
  const Kind = kindOf(KINDS, props.m.components.pay, PlainPay);
  return <Kind {...props} />;
}
