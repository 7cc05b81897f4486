import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { encodePathPart } from '@/pos/data/api';
import { useRows } from '@/pos/data/useRead';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { ShopperOnly } from '../ShopperPage';
import { CheckoutScreen } from './CheckoutScreen';
import { LineSummary } from './LineSummary';
import type { ShopperLine } from './lineAmounts';
import { fetchCart, fetchUpdateCart, readLines } from './shopperCart';
import { cartGoods } from './webOrder';

/** The checkout for the rows of the cart in `cart_ids`, or for all rows if `cart_ids` is missing. */
export function CheckoutCartPage() {
  const ids = useRoute<RouteProp<RootStackParams, 'CheckoutCartPage'>>().params?.cart_ids?.map(encodePathPart).join();
  const cart = useRows<ShopperLine>(useCallback((done) => readLines(done, ids ? `id:in=${ids}` : ''), [ids]));

  function onOrdered(isConfirmed: boolean) {
    fetchCart();
    if (!isConfirmed) cart.load();
  }

  return (
    <ShopperOnly>
      <CheckoutScreen
        read={cart}
        lines={cart.rows}
        goodsOf={cartGoods}
        onOrdered={onOrdered}
        renderLine={(line) => <CartLine line={line} onWritten={cart.load} />}
      />
    </ShopperOnly>
  );
}

/** A line of the checkout. It sends its quantity to the back end once, when it appears. */
function CartLine({ line, onWritten }: { line: ShopperLine; onWritten: () => void }) {
  const [qty] = useState(Number(line.qty));
  useEffect(() => void fetchUpdateCart(line.id, qty).then(onWritten), [line.id, qty, onWritten]);
  return <LineSummary line={line} withQuantity />;
}
