/*
 * Takes one tap on the add button from the cashier's choices to a cart line. `requestFor` either
 * blocks the tap with an alert or yields the request body. That body then goes one of two ways:
 * shown at once and sent by the cart, or sent first while a loader is up. Both ways end in an
 * `AddOutcome`, which leads either to an error alert or to the optional joining fee.
 */
import { showAlert } from '@/platform/alert';
import { type AddOutcome, createServerFirstAdd } from '@/pos/cart/addOnServer';
import { addPosCartItem, usePosCartStore } from '@/pos/cart/cartStore';
import { PosAlerts } from '@/pos/data/alerts';
import { setLoader } from '@/pos/data/busyLayer';
import { POS_CART_MODE_LOCAL_FIRST, type PosCartMode } from '@/pos/data/performance';
import { usePosCatalogStore } from '@/pos/goods/catalogStore';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { say } from '@/pos/language/current';
import { isPassProduct, passOf } from '@/pos/passes/passRules';
import { passErrorMessage } from '@/pos/passes/passTexts';
import { finishPosPerformanceTrace, markPosPerformanceTrace, startPosPerformanceTrace } from '../performanceTraces';
import { addAtOnce } from './addAtOnce';
import { type Blocked, COULD_NOT_ADD, requestFor, type SheetChoices } from './sheetChecks';

export type AddContext = {
  cart_session: string;
  posCartMode: PosCartMode;
  /**
   * If null, the trace of the tap is named after the product instead.
   */
  modalPerfTraceId: string | null;
  passWord: string;
  /** Called when the cart shows the new line, so that the sheet can close. `optimistic`: the line is not confirmed yet. */
  onAdded: (result: { optimistic: boolean }) => void;
};

const NO_REASON = 'Failed to add cart';

/**
 * Only an undefined title selects the plain alert.
 */
export const showBlocked = ({ title, text }: Blocked) => (title === undefined ? showAlert(text) : PosAlerts.error(text, title));

/**
 * Adds the fee as a line of its own. Nothing happens if the pass has no fee product or the cart
 * already shows it, so two passes that share a fee product bring in one fee line.
 */
function addJoiningFee(product: PosCatalogProduct, cart_session: string) {
  const product_id = passOf(product)?.joining_fee?.product_id;
  // Compared as strings, so 12 and "12" match.
  const isFee = (id: unknown) => String(id) === String(product_id);
  if (!product_id || usePosCartStore.getState().visible.some((line) => isFee(line.product_id))) return;
  const fee = usePosCatalogStore.getState().products.find(({ id }) => isFee(id));
  addPosCartItem({ cart_session, product: fee, product_id });
}

/** Returns a function that adds the product only once, even after several taps. Call this each time the sheet opens. */
export function createSheetAdd() {
  const addOnServer = createServerFirstAdd();
  let isUsed = false;

  /** `failed` is true if the back end has refused the product or has not responded. */
  return async function fetchCreateCartPos(choices: SheetChoices, context: AddContext): Promise<{ failed: boolean }> {
    if (isUsed) return { failed: false };
    const { product, booking, pass } = choices;
    const { cart_session, posCartMode: cart_mode, modalPerfTraceId, passWord, onAdded } = context;
    const product_id = product.id;
    const traceId = `${modalPerfTraceId ?? `product-${product_id}`}-add-cart-${Date.now()}`;
    startPosPerformanceTrace(traceId, { product_id, cart_mode, screen: 'ProductDetailPagePos' });
    markPosPerformanceTrace(modalPerfTraceId, 'add_cart_tapped', { product_id });

    const body = requestFor(choices, { cart_session, passWord, lines: usePosCartStore.getState().visible });
    // Only a `Blocked` result has `check`; a request body does not.
    if ('check' in body) {
      finishPosPerformanceTrace(traceId, `add_cart_blocked_${body.check}`);
      showBlocked(body);
      return { failed: false };
    }

    // Only the back end knows whether a booking or a pass is possible, so wait for its response.
    const optimistic = cart_mode === POS_CART_MODE_LOCAL_FIRST && !booking && !isPassProduct(product);
    let outcome: AddOutcome;
    // Set before the first wait, so a second tap during the request returns without adding
    // anything.
    isUsed = true;
    if (optimistic) {
      // Not awaited yet. `addAtOnce` runs synchronously up to its first wait, so the line is
      // already in the cart when `onAdded` lets the sheet close.
      const adding = addAtOnce(body, product);
      markPosPerformanceTrace(modalPerfTraceId, 'add_cart_optimistic_visible', { product_id, cart_mode });
      onAdded({ optimistic });
      outcome = await adding;
    } else {
      setLoader(true);
      outcome = await addOnServer(body).finally(() => setLoader(false));
      // A refusal unlocks the function for another try. After an optimistic add it stays locked,
      // even if that add fails.
      isUsed = outcome.ok;
    }

    if (!outcome.ok) {
      const { response, error } = outcome;
      // The general API message is used only if there is no pass message.
      const message = passErrorMessage(response ?? error, say, passWord) || PosAlerts.apiErrorMessage(response, error, NO_REASON);
      finishPosPerformanceTrace(traceId, 'add_cart_failed', { message });
      PosAlerts.error(message, COULD_NOT_ADD);
      return { failed: true };
    }
    finishPosPerformanceTrace(traceId, 'add_cart_success', { cart_mode, optimistic });
    // The optimistic way has already made this call, before the response.
    if (!optimistic) onAdded({ optimistic });
    if (pass.joiningFeeOn) addJoiningFee(product, cart_session);
    return { failed: false };
  };
}
