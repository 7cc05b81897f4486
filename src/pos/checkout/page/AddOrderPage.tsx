import { type RouteProp, useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Screen } from '@/kit/Screen';
import { addPosCartItem, flushPosCart, usePosCartStore } from '@/pos/cart/cartStore';
import { PosCatalogPanel } from '@/pos/catalog/CatalogPanel';
import { useShopType } from '@/pos/data/shopFacts';
import { needsDetailSelection } from '@/pos/goods/saleRules';
import { isPosScannerDirectAddAllowed } from '@/pos/goods/shopTypeRules';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { usePageBack } from '@/pos/navigation/usePageBack';
import { SavedOrdersSheet } from '@/pos/orderKit/SavedOrdersSheet';
import { NO_CHECKOUT } from '../checkoutProps';
import { LeaveOrderSheet } from './LeaveOrderSheet';
import { OrderBar } from './OrderBar';
import { OrderSide } from './OrderSide';
import { ProductModal } from './ProductModal';
import { useKeptOrder } from './useKeptOrder';
import { useParking } from './useParking';

/** How wide the order stands beside the catalogue: in two columns, in one, or not at all. */
const orderWidthIn = (window: number) => (window >= 1100 ? 620 : window >= 760 ? 380 : 0);

/** Where a sale is rung up: the catalogue and the order, side by side on a tablet, one over the other on a phone. */
export function AddOrderPosPage() {
  const navigation = useNavigation<NativeStackNavigationProp<RootStackParams, 'AddOrderPosPage'>>();
  const route = useRoute<RouteProp<RootStackParams, 'AddOrderPosPage'>>();
  const { cart_session } = route.params;
  const { color } = useUi();
  const { width } = useWindowDimensions();
  const orderWidth = orderWidthIn(width);
  const isMobile = orderWidth === 0;
  const shopType = useShopType();

  const [checkout, setCheckout] = useState(NO_CHECKOUT);
  const [orderShown, setOrderShown] = useState(false);
  const [opened, setOpened] = useState<PosCatalogProduct | null>(null);
  const [sheet, setSheet] = useState<'saved' | 'leave'>();
  const [itemAddFlag, setItemFlag] = useState(0);
  const overlayOpen = useRef(false);
  const covered = isMobile && orderShown;

  const parking = useParking(checkout.customerId, (next) => {
    navigation.setParams({ ...next, initialOrderType: undefined, initialTable: undefined });
    setOrderShown(false);
  });
  const busy = checkout.isSubmitting || parking.busy;
  useKeptOrder(route.params, checkout.customerId);

  // Whenever the products come into sight, the search takes the focus: a scanner types nowhere else.
  const readyToScan = useIsFocused() && !covered && !opened && !sheet && !busy;

  const needsChoices = useCallback((product: PosCatalogProduct) => needsDetailSelection(product, shopType), [shopType]);
  const add = useCallback(
    (product: PosCatalogProduct, variant: ProductVariantRecord | null) => {
      if (!variant && needsChoices(product)) setOpened(product);
      else addPosCartItem({ cart_session, product, product_varian_id: variant?.id });
    },
    [cart_session, needsChoices],
  );
  const showOrder = useCallback((shown: boolean) => {
    Keyboard.dismiss();
    setOrderShown(shown);
  }, []);
  const openSaved = useCallback(() => !busy && setSheet('saved'), [busy]);
  const closeSheet = useCallback(() => setSheet(undefined), []);

  const leave = useCallback(() => {
    if (busy) return;
    if (usePosCartStore.getState().visible.length > 0) setSheet('leave');
    else navigation.goBack();
  }, [busy, navigation]);

  usePageBack(() => {
    if (overlayOpen.current || busy) return;
    if (covered) setOrderShown(false);
    else leave();
  });
  // Whoever comes back from a paid order wants the products.
  useEffect(
    () => navigation.addListener('focus', () => usePosCartStore.getState().visible.length === 0 && setOrderShown(false)),
    [navigation],
  );
  // A refused order may have a question, which nobody would see behind the products.
  useEffect(() => {
    if (!checkout.isSubmitting && overlayOpen.current) setOrderShown(true);
  }, [checkout.isSubmitting]);
  // The next cart that opens drops what this one has not sent.
  useEffect(() => () => void flushPosCart(), []);

  return (
    <Screen scroll={false} contentStyle={styles.row}>
      <View collapsable={false} style={styles.fill} aria-hidden={covered}>
        <PosCatalogPanel
          isMobile={isMobile}
          estimatedWidth={width - orderWidth}
          paused={busy}
          focusSearchSignal={readyToScan}
          scannerDirectAddAllowed={isPosScannerDirectAddAllowed(shopType)}
          productNeedsDetailSelection={needsChoices}
          onPrimaryAction={add}
          onOpenProduct={setOpened}
          onBack={leave}
          openSavedOrderModal={openSaved}
          setIsSideBarShow={showOrder}
        />
        {isMobile && <OrderBar checkout={checkout} onPress={() => showOrder(true)} />}
      </View>

      {/* Out of sight it stays mounted: it holds the customer and works out the total. */}
      <View
        style={[
          { backgroundColor: color.page },
          !isMobile
            ? [styles.beside, { width: orderWidth, borderColor: color.divider }]
            : covered
              ? StyleSheet.absoluteFill
              : styles.hidden,
        ]}
      >
        <OrderSide
          route={route}
          checkout={checkout}
          parking={parking}
          itemAddFlag={itemAddFlag}
          outOfSight={isMobile && !orderShown}
          estimatedWidth={orderWidth}
          setStateCheckout={setCheckout}
          refCheckoutOverlayOpen={overlayOpen}
          onBack={isMobile ? () => setOrderShown(false) : undefined}
        />
      </View>

      <ProductModal
        product={opened}
        cartSession={cart_session}
        onClose={() => setOpened(null)}
        onAdded={() => setItemFlag((adds) => adds + 1)}
      />
      <SavedOrdersSheet
        visible={sheet === 'saved'}
        onClose={closeSheet}
        onContinue={(order) => {
          if (sheet !== 'saved') return;
          closeSheet();
          parking.resume(order);
        }}
      />
      <LeaveOrderSheet
        visible={sheet === 'leave'}
        onClose={closeSheet}
        onLeave={async (save) => {
          // A sheet that slides away still takes taps.
          if (sheet !== 'leave') return;
          closeSheet();
          if (!save || (await parking.park())) navigation.goBack();
        }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  fill: { flex: 1, minWidth: 0 },
  beside: { borderLeftWidth: 1 },
  hidden: { display: 'none' },
});
