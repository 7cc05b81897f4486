/*
 * Shows the cart, lets the shopper choose lines, and passes the ids of the chosen ones to the
 * checkout page. The rows come from the server and the choice is kept here by line id. The total
 * is derived from both at each render, so it follows a new read as well as a tap.
 */
import { useState } from 'react';
import { Button, IconButton } from '@/kit/Button';
import { useRows } from '@/pos/data/useRead';
import { usePushPage } from '@/pos/navigation/usePushPage';
import { ListRows, ShopperOnly, ShopperPage } from '../ShopperPage';
import { CartItem, CheckBox } from './CartItem';
import { type ShopperLine, subtotalOf } from './lineAmounts';
import { fetchCart } from './shopperCart';
import { TotalBar } from './TotalBar';

export function CartPage() {
  const push = usePushPage();
  const cart = useRows<ShopperLine>(fetchCart);
  // A line without an entry counts as not chosen, so newly read lines start unchecked.
  const [checkedCart, setCheckedCart] = useState<Record<number, boolean>>({});
  const [allChecked, setAllChecked] = useState(false);
  // Starting from the current rows leaves out ids of deleted lines that are still in
  // `checkedCart`. They reach neither the total nor the checkout.
  const checked = cart.rows.filter(({ id }) => checkedCart[id]);
  const total = subtotalOf(checked);

  function selectAll(isChecked: boolean) {
    setAllChecked(isChecked);
    setCheckedCart(Object.fromEntries(cart.rows.map(({ id }) => [id, isChecked])));
  }

  // The line id as key keeps the quantity held in a `CartItem` with its own line when the cart is
  // read again. Checkout stays disabled while the total is 0.
  return (
    <ShopperOnly>
      <ShopperPage
        title="Cart"
        busy={cart.loading}
        right={<IconButton icon="heart" label="Wishlist" onPress={() => push('WishlistPage')} />}
        actions={
          <TotalBar total={total} leading={<CheckBox labelled name="Select All" checked={allChecked} onChange={selectAll} />}>
            <Button
              size="lg"
              label="Checkout"
              disabled={!total}
              onPress={() => push('CheckoutCartPage', { cart_ids: checked.map(({ id }) => id) })}
            />
          </TotalBar>
        }
      >
        <ListRows list={cart}>
          {(line) => (
            <CartItem
              key={line.id}
              line={line}
              checked={!!checkedCart[line.id]}
              onCheck={(isChecked) => setCheckedCart((now) => ({ ...now, [line.id]: isChecked }))}
              onWritten={cart.load}
            />
          )}
        </ListRows>
      </ShopperPage>
    </ShopperOnly>
  );
}
