import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { AppHeader, BottomBar } from '@/kit/Screen';
import { useFnbTables } from '@/pos/bills/useTables';
import { usePosCartStore } from '@/pos/cart/cartStore';
import { useCatalogProducts } from '@/pos/goods/useCatalog';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { CheckoutCartPosPage, TWO_COLUMNS } from '../CheckoutScreen';
import type { CheckoutHostState, CheckoutProps } from '../checkoutProps';
import { TotalButton } from './TotalButton';
import type { Parking } from './useParking';

type Props = Pick<
  CheckoutProps,
  'itemAddFlag' | 'outOfSight' | 'estimatedWidth' | 'setStateCheckout' | 'refCheckoutOverlayOpen'
> & {
  route: { params: RootStackParams['AddOrderPosPage'] };
  checkout: CheckoutHostState;
  parking: Parking;
  /** Where it covers the catalogue. */
  onBack?: () => void;
};

/** The order's side of the new-order page: the checkout, with the ways to put it aside and to pay. */
export function OrderSide({ checkout, parking, onBack, ...host }: Props) {
  const { cart_session, customer_id } = host.route.params;
  const products = useCatalogProducts();
  const { tables, failed } = useFnbTables();
  const isEmpty = usePosCartStore(({ visible }) => visible.length === 0);
  const pay = useRef<(() => void) | null>(null);
  const hold = (
    <Button
      variant="surface"
      // Beside the title of a phone there is no room for it.
      icon={onBack ? undefined : 'pause'}
      label="Hold"
      accessibilityLabel="Save order for later"
      loading={parking.busy}
      disabled={isEmpty || checkout.isSubmitting}
      onPress={parking.park}
      style={onBack ? styles.inHeader : styles.besidePay}
    />
  );
  // A tablet needs the header's height for the cash keys.
  return (
    <>
      {onBack && !host.outOfSight && <AppHeader title="Current order" onBack={onBack} right={hold} />}
      <View style={[styles.fill, !onBack && styles.headless, parking.busy && styles.untouchable]}>
        <CheckoutCartPosPage
          {...host}
          cart_session={cart_session}
          savedCustomerId={customer_id}
          products={products}
          fnbTableList={tables}
          fnbTablesFailed={failed}
          parkSignal={parking.signal}
          refCheckoutSubmitOrder={pay}
        />
      </View>
      {!host.outOfSight && (
        <BottomBar style={[styles.bar, (host.estimatedWidth ?? 0) >= TWO_COLUMNS && styles.underColumns]}>
          {!onBack && hold}
          <View style={styles.fill}>
            <TotalButton pays label="Pay" checkout={checkout} disabled={parking.busy} onPress={() => pay.current?.()} />
          </View>
        </BottomBar>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  headless: { paddingTop: 4 },
  bar: { flexDirection: 'row', gap: 10 },
  // In a browser, the bar's own `paddingHorizontal` would win over the two.
  underColumns: { paddingHorizontal: 0, paddingLeft: 8, paddingRight: 12 },
  inHeader: { height: 44, paddingHorizontal: 12 },
  besidePay: { height: 60 },
  untouchable: { pointerEvents: 'none' },
});
