import { memo, useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { createSingleFlight } from '@/lib/net/singleFlight';
import { num } from '@/lib/numbers/number';
import { pushPosCartNotice, usePosCartStore } from '@/pos/cart/cartStore';
import { PosAlerts } from '@/pos/data/alerts';
import { type ServerRow, useUserStore } from '@/pos/data/stores';
import { NotLogin } from '@/pos/navigation/NotLogin';
import { CheckoutPanelSkeleton } from '@/pos/styles/placeholders/CheckoutSkeletons';
import { OrderCards, PaymentCards } from './CheckoutCards';
import { CheckoutSheets } from './CheckoutSheets';
import type { CheckoutHostState, CheckoutProps } from './checkoutProps';
import { ORDER_FAILED } from './orderRefusals';
import { lacksCustomer, submitOrder } from './submitOrder';
import type { TotalOverride } from './totals';
import { type Checkout, useCheckout } from './useCheckout';

/** From this width on, the order and its payment stand side by side. */
export const TWO_COLUMNS = 600;
const NO_TABLES: ServerRow[] = [];

/** The checkout of one cart. Another cart is another customer's: it starts with nothing chosen. */
export const CheckoutCartPosPage = memo(function CheckoutCartPosPage(props: CheckoutProps) {
  const signedIn = useUserStore(({ user }) => !!user.token);
  return signedIn ? <CheckoutOfCart key={props.cart_session} {...props} /> : <NotLogin />;
});

function CheckoutOfCart(props: CheckoutProps) {
  const { fnbTableList = NO_TABLES, fnbTablesFailed, parkSignal = 0, estimatedWidth = 0 } = props;
  const checkout = useCheckout(props);
  const { lines, payments, isSubmitting } = checkout;
  const loaded = usePosCartStore((cart) => cart.loaded);
  const [wide, setWide] = useState(estimatedWidth >= TWO_COLUMNS);
  const [flight] = useState(createSingleFlight);
  useHost(props, checkout);
  // Until the first question, no sheet need follow the products as they come.
  const [hasAsked, setAsked] = useState(false);
  if (!hasAsked && (checkout.overlay || checkout.passes.openLine)) setAsked(true);

  function submit(override?: TotalOverride) {
    flight
      .run(() => submitOrder(checkout, override))
      .catch((error) => pushPosCartNotice({ message: error?.message || ORDER_FAILED }));
  }

  if (props.outOfSight) return null;
  const waiting = !loaded && lines.length === 0 && payments.list.loading;
  const paying = !waiting && <PaymentCards checkout={checkout} />;
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWide(layout.width >= TWO_COLUMNS)}
      style={[styles.columns, isSubmitting && styles.deaf]}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.order}
        contentContainerStyle={[styles.cards, wide && styles.left]}
      >
        {waiting ? <CheckoutPanelSkeleton rows={2} /> : <OrderCards checkout={checkout} parkSignal={parkSignal} />}
        {!wide && paying}
      </ScrollView>
      {wide && (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={styles.payment}
          contentContainerStyle={[styles.cards, styles.right]}
        >
          {paying}
        </ScrollView>
      )}
      {hasAsked && <CheckoutSheets checkout={checkout} tables={fnbTableList} tablesFailed={fnbTablesFailed} onSubmit={submit} />}
    </View>
  );
}

/** What the host's pay button does. */
function askToConfirm(checkout: Checkout) {
  const { lines, passes, payments, isSubmitting } = checkout;
  if (lines.length === 0 || isSubmitting || lacksCustomer(checkout)) return;
  if (passes.active && !passes.totals) PosAlerts.info(passes.error || 'The total is being updated. Try again in a moment.');
  else if (payments.list.failed && !passes.paidInFull) {
    payments.list.reload();
    PosAlerts.error('Please check your connection and try again.', 'The payment methods could not be loaded.');
  } else checkout.setOverlay({ name: 'confirm' });
}

/** Keeps the page around the checkout told. */
function useHost({ refCheckoutSubmitOrder, refCheckoutOverlayOpen, setStateCheckout }: CheckoutProps, checkout: Checkout) {
  const { totals, passes, overlay, isSubmitting } = checkout;
  useLayoutEffect(() => {
    if (refCheckoutSubmitOrder) refCheckoutSubmitOrder.current = () => askToConfirm(checkout);
    if (refCheckoutOverlayOpen) refCheckoutOverlayOpen.current = !!(overlay || passes.openLine);
    return () => {
      if (refCheckoutOverlayOpen) refCheckoutOverlayOpen.current = false;
    };
  });

  const { grandTotal, subtotal: totalCart } = totals;
  const quotedTotal = passes.totals && num(passes.totals.grand_total);
  const customerId = checkout.terms.customer_id;
  useLayoutEffect(() => {
    const told: CheckoutHostState = { grandTotal, totalCart, quotedTotal, isSubmitting, customerId };
    const names = Object.keys(told) as (keyof CheckoutHostState)[];
    setStateCheckout?.((state) => (names.every((name) => state[name] === told[name]) ? state : { ...state, ...told }));
  }, [setStateCheckout, grandTotal, totalCart, quotedTotal, isSubmitting, customerId]);
}

const styles = StyleSheet.create({
  columns: { flex: 1, flexDirection: 'row' },
  deaf: { pointerEvents: 'none' },
  order: { flex: 1.15 },
  payment: { flex: 1 },
  cards: { gap: 8, paddingHorizontal: 16, paddingTop: 4, paddingBottom: 12 },
  left: { paddingLeft: 8, paddingRight: 4 },
  right: { paddingLeft: 4, paddingRight: 12 },
});
