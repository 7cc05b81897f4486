/*
 * Draws one line of the cart with a checkbox, a summary and a quantity stepper, and also supplies
 * that checkbox to the cart page. The page owns the checked state, while the row keeps its own
 * copy of the quantity. After a write the row calls `onWritten`, through which the page reads the
 * cart again.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { deleteCart } from '@/pos/data/api';
import { shopperContext } from '@/pos/data/shopperSession';
import { verbatim } from '@/pos/language/current';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { Stepper } from '../Stepper';
import { LineSummary } from './LineSummary';
import type { ShopperLine } from './lineAmounts';
import { fetchUpdateCart } from './shopperCart';

type Props = {
  line: ShopperLine;
  checked: boolean;
  onCheck: (checked: boolean) => void;
  /** Called after each change of the quantity and after the deletion, even if the request failed. */
  onWritten: () => void;
};

/** A row of the cart. Each change of its quantity is sent at once. */
export function CartItem({ line, checked, onCheck, onWritten }: Props) {
  const push = usePushPage();
  const name = verbatim(line.products?.product_name ?? '');
  // Held in state without a setter, so it keeps the quantity of the first render. A later read of
  // the cart therefore neither runs the effect below again nor changes the number in the stepper.
  const [firstQty] = useState(Number(line.qty));
  const [qty, setQty] = useState(firstQty);
  // `void` discards the promise, because an effect may return only a cleanup function.
  useEffect(() => void fetchUpdateCart(line.id, firstQty), [line.id, firstQty]);

  // Sends the new total, not the difference. From 2, a step of +1 shows 3 at once and sends 3.
  // `qty` still holds 2 in the second line, so the sum is formed again there.
  function step(difference: number) {
    setQty(qty + difference);
    fetchUpdateCart(line.id, qty + difference).then(onWritten);
  }
  // The row does not hide itself; it goes away once the page has read the cart without this line.
  // The stepper's minimum is 1, so removal takes this separate request.
  const fetchDeleteCart = () => deleteCart(onWritten, { ...shopperContext(), cart_id: line.id });

  return (
    <Card style={styles.card}>
      <CheckBox name={name} checked={checked} onChange={onCheck} />
      <View style={styles.line}>
        <Tap
          accessibilityLabel={name}
          onPress={() => push('ProductDetailPage', { product_id: line.products?.id })}
          style={styles.face}
        >
          <LineSummary line={line} />
        </Tap>
        <Stepper name={name} count={qty} min={1} onStep={step} onDelete={fetchDeleteCart} />
      </View>
    </Card>
  );
}

type CheckProps = { name: string; checked: boolean; onChange: (checked: boolean) => void; labelled?: boolean };

/**
 * Holds no state and only reports the opposite of `checked`. The name is always given to screen
 * readers, and `labelled` also makes it visible.
 */
export function CheckBox({ name, checked, onChange, labelled }: CheckProps) {
  const { color } = useUi();
  return (
    <Tap
      accessibilityRole="checkbox"
      accessibilityLabel={name}
      accessibilityState={{ checked }}
      onPress={() => onChange(!checked)}
      style={styles.check}
    >
      <Icon name={checked ? 'check-square' : 'square'} size={22} color={checked ? color.accent : color.faint} />
      {labelled && <Txt v="tiny">{name}</Txt>}
    </Tap>
  );
}

/**
 * The checkbox fills at least 44 by 44 points although its icon is 22, which makes it easier to
 * hit. The summary asks for 170 points, and the stepper wraps below it if both do not fit.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', padding: 10, paddingLeft: 2 },
  line: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
  face: { flexGrow: 1, flexShrink: 1, flexBasis: 170 },
  check: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
