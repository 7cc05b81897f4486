import { useCallback, useEffect, useState } from 'react';
import { showAlert } from '@/platform/alert';
import { PosAlerts } from '@/pos/data/alerts';
import { useGlobalStore } from '@/pos/data/globalState';
import { findByCode } from '@/pos/goods/catalogSearch';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';
import { isSellable } from '@/pos/goods/saleRules';
import { isPosScannerDirectAddAllowed } from '@/pos/goods/shopTypeRules';
import { verbatim } from '@/pos/language/current';
import { isPassProduct } from '@/pos/passes/passRules';
import { usePassWords } from '@/pos/passes/usePassWords';
import type { CheckoutInputs } from './useCheckout';

/** The pause between two scans, in which the cashier puts the next product before the camera. */
const PAUSE_MS = 1000;

type Inputs = Pick<CheckoutInputs, 'addOrChoose' | 'isChoosing'> & {
  isLeaving: boolean;
  onCustomer: (text: string) => void;
};

/** The two scanners of the checkout: for products, one after another, and for a customer's code. */
export function useScanners({ isLeaving, isChoosing, addOrChoose, onCustomer }: Inputs) {
  const { say } = usePassWords();
  const [product, setProduct] = useState<'off' | 'on' | 'pausing'>('off');
  const [customerOn, setCustomerOn] = useState(false);
  // Switch the scanners off while the order is being saved or sold, because nothing can be added then.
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
      const hit = findByCode(usePosCatalogStore.getState().products, code);
      setProduct('off');
      if (isPassProduct(hit?.product))
        return PosAlerts.info(say('Add a {pass} from the product list: it needs a start date and a holder.'));
      if (!isPosScannerDirectAddAllowed(useGlobalStore.getState().state.shop_type))
        return showAlert('Booking products need booking date and session. Please add from product detail.');
      if (hit && !isSellable(hit.product)) return PosAlerts.info('Out of stock', verbatim(hit.product.product_name ?? ''));
      if (hit) addOrChoose(hit.product, hit.variant);
      setProduct('pausing');
    },
    [addOrChoose, say],
  );

  return {
    productOn: product === 'on' && !isChoosing,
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
