import type { PosPieceProps } from '../../theme/records';
import { type Kinds, kindOf, Nothing } from '../kinds';
import { INKS, surfaceOf } from './parts';
import { InkBarPay, OrderBar, PlainPay } from './payBars';
import { KeypadPay, LedgerPay, PillKeysPay, ReceiptPay } from './paySheets';

const KINDS: Kinds<PosPieceProps> = {
  inkBar: InkBarPay,
  button: (piece) => <OrderBar {...piece} ink={piece.m.dark ? INKS.midnight : undefined} />,
  bar: OrderBar,
  pill: (piece) => <OrderBar {...piece} amountSize={9} />,
  monoTotal: (piece) => <OrderBar {...piece} upper />,
  neo: (piece) => (
    <OrderBar {...piece} ink={INKS.neo} style={[surfaceOf(piece.m), { backgroundColor: INKS.neo.fill, paddingLeft: 1.5 }]} />
  ),
  inverse: OrderBar,
  huge: (piece) => <OrderBar {...piece} amountSize={12} />,
  gradient: OrderBar,
  receipt: ReceiptPay,
  keypad: KeypadPay,
  pillKeys: PillKeysPay,
  ledger: LedgerPay,
  // The theme "pro" has its pay button in the cart.
  proPanel: Nothing,
};

export function PosPay(piece: PosPieceProps) {
  const Kind = kindOf(KINDS, piece.m.components.pay, PlainPay);
  return <Kind {...piece} />;
}
