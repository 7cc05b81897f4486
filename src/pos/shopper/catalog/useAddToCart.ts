/*
 * Sends a product with its chosen variant and add-ons to the cart, and reports progress through
 * `adding` and a short-lived `added`.
 */
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useTemporaryState } from '@/kit/hooks/useTemporaryState';
import { showShortToast } from '@/pos/data/alerts';
import { createCart } from '@/pos/data/api';
import { isResultUnknown, refusalMessage } from '@/pos/data/refusal';
import { asPromise } from '@/pos/data/request';
import { shopperContext } from '@/pos/data/shopperSession';
import { fetchCart } from '../checkout/shopperCart';
import type { AddonSelection } from './productChoice';

const ADDED_MS = 600;

export function useAddToCart() {
  const { busy: adding, run } = useOneAtATime();
  const [added, setAdded] = useTemporaryState<true>(ADDED_MS);

  const fetchCreateCart = (product_id: number, variantId: number, addons: AddonSelection) =>
    run(async () => {
      // Variant id 0 means that no variant is chosen. It is left out of the request, as are empty
      // add-ons.
      const body = {
        product_id,
        ...(variantId !== 0 && { product_varian_id: variantId }),
        ...(Object.keys(addons).length > 0 && { addon_data: addons }),
      };
      // The cart is also read again when the result is unknown, because the server may have added
      // the product. The shopper still gets a message then, since success is not confirmed.
      const { response, error } = await asPromise((done) => createCart(done, shopperContext(), body));
      if (response?.status || isResultUnknown(error)) fetchCart();
      if (response?.status) setAdded(true);
      else showShortToast(refusalMessage(error ?? response) || 'Something went wrong');
    });

  return { adding, added: !!added, fetchCreateCart };
}
