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
import { usePassTexts } from '@/pos/passes/usePassTexts';
import type { CheckoutInputs } from './useCheckout';

/** The pause between two scans, in which the cashier holds the next product in front of the camera. */
const PAUSE_MS = 1000;

type Inputs = Pick<CheckoutInputs, 'addOrChoose' | 'isChoosing'> & {
  isLeaving: boolean;
  onCustomerCode: (text: string) => void;
};

/** The two scanners of the checkout: one for products, and one for a customer's code. */
export function useScanners({ isLeaving, isChoosing, addOrChoose, onCustomerCode }: Inputs) {
  const { say } = usePassTexts();
  const [productScanner, setProductScanner] = useState<'off' | 'on' | 'pausing'>('off');
  const [isCustomerScannerOn, setIsCustomerScannerOn] = useState(false);
  // Switch the scanners off while the order is being saved or sold, because nothing can be added then.
  if (isLeaving && (isCustomerScannerOn || productScanner !== 'off')) {
    setProductScanner('off');
    setIsCustomerScannerOn(false);
  }

  useEffect(() => {
    if (productScanner !== 'pausing') return;
    const timer = setTimeout(() => setProductScanner('on'), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [productScanner]);

  const callbackScanProduct = useCallback(
    (code: string) => {
      const found = findByCode(usePosCatalogStore.getState().products, code);
      setProductScanner('off');
      if (isPassProduct(found?.product))
        return PosAlerts.info(say('Add a {pass} from the product list: it needs a start date and a holder.'));
      if (!isPosScannerDirectAddAllowed(useGlobalStore.getState().state.shop_type))
        return showAlert('Booking products need booking date and session. Please add from product detail.');
      if (found && !isSellable(found.product)) return PosAlerts.info('Out of stock', verbatim(found.product.product_name ?? ''));
      if (found) addOrChoose(found.product, found.variant);
      setProductScanner('pausing');
    },
    [addOrChoose, say],
  );

  return {
    isProductScannerOn: productScanner === 'on' && !isChoosing,
    isCustomerScannerOn,
    callbackScanProduct,
    scanCustomer: useCallback(
      (text: string) => {
        setIsCustomerScannerOn(false);
        onCustomerCode(text);
      },
      [onCustomerCode],
    ),
    toggleProductScanner: useCallback(() => setProductScanner((current) => (current === 'on' ? 'off' : 'on')), []),
    toggleCustomerScanner: useCallback(() => setIsCustomerScannerOn((on) => !on), []),
  };
}
