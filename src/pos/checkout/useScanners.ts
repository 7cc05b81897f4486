import { useCallback, useEffect, useState } from 'react';
import { showAlert } from '@/platform/alert';
import { addPosCartItem } from '@/pos/cart/cartStore';
import { PosAlerts } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';
import { isPosScannerDirectAddAllowed } from '@/pos/goods/shopTypeRules';
import { isPassProduct } from '@/pos/passes/passRules';
import { usePassWords } from '@/pos/passes/usePassWords';
import { scannedProduct } from './scanCodes';

/** Time to take one product from the camera and bring the next. */
const PAUSE_MS = 1000;

type Inputs = {
  cart_session: string;
  isLeaving: boolean;
  onCustomer: (text: string) => void;
};

/** The checkout's two cameras: for products, one after another, and for a customer's code. */
export function useScanners({ cart_session, isLeaving, onCustomer }: Inputs) {
  const { say } = usePassWords();
  const [product, setProduct] = useState<'off' | 'on' | 'pausing'>('off');
  const [customerOn, setCustomerOn] = useState(false);
  // An order that is put aside or sold takes nothing more.
  if (isLeaving && (customerOn || product !== 'off')) {
    setProduct('off');
    setCustomerOn(false);
  }

  useEffect(() => {
    if (product !== 'pausing') return;
    const timer = setTimeout(() => setProduct('on'), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [product]);

  const callbackScanProduct = useCallback(
    (code: string) => {
      const hit = scannedProduct(usePosCatalogStore.getState().products, code);
      setProduct('off');
      if (isPassProduct(hit?.product))
        return PosAlerts.info(say('Add a {pass} from the product list: it needs a start date and a holder.'));
      if (!isPosScannerDirectAddAllowed(useGlobalStore.getState().state.shop_type))
        return showAlert('Booking products need booking date and session. Please add from product detail.');
      if (hit) addPosCartItem({ ...hit, cart_session });
      setProduct('pausing');
    },
    [cart_session, say],
  );

  return {
    productOn: product === 'on',
    customerOn,
    callbackScanProduct,
    scanCustomer: useCallback(
      (text: string) => {
        setCustomerOn(false);
        onCustomer(text);
      },
      [onCustomer],
    ),
    toggleProduct: useCallback(() => setProduct((now) => (now === 'on' ? 'off' : 'on')), []),
    toggleCustomer: useCallback(() => setCustomerOn((on) => !on), []),
  };
}
