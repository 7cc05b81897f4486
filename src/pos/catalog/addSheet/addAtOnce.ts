/** The add that does not wait: the line shows at once, and is kept on the device until the server has answered. */

import type { AddOutcome } from '@/pos/cart/addOnServer';
import { classifyApiResult } from '@/pos/cart/apiResult';
import { cartContext } from '@/pos/cart/cartRequests';
import { reconcilePosCart, requestPosCartPublish } from '@/pos/cart/cartStore';
import { applyOptimisticCartItem, createOptimisticPosCartItem, type PendingAction } from '@/pos/cart/optimisticRows';
import { buildCreateQueueAction, removePosCartSyncActions, upsertPosCartSyncAction } from '@/pos/cart/syncQueue';
import type { PosCartCreateBody } from '@/pos/cart/types';
import { createCart } from '@/pos/data/api';
import { answerOf } from '@/pos/data/request';
import { type ServerRow, useCartsStore } from '@/pos/data/stores';
import type { PosCatalogProduct } from '../types';

/** The cart hears of changes through the shared list, which first has to show what the cart holds now. */
function changeList(change: (rows: ServerRow[]) => ServerRow[]) {
  requestPosCartPublish(true);
  const { carts, setCarts } = useCartsStore.getState();
  const next = change(carts);
  if (next.some((row, i) => row !== carts[i])) setCarts(next);
}

export async function addAtOnce(body: PosCartCreateBody, product: PosCatalogProduct): Promise<AddOutcome> {
  const action = buildCreateQueueAction({ cartSession: body.cart_session, body, productSnapshot: product, status: 'PENDING' });
  const pendingAction: PendingAction = { type: 'CREATE', action_ids: [action.action_id], body: { ...body } };
  const added = createOptimisticPosCartItem({ ...body, product, pendingAction });
  const changeRow = (change: (row: ServerRow) => ServerRow) =>
    changeList((rows) => rows.map((row) => (row._fingerprint === added._fingerprint ? { ...row, ...change(row) } : row)));

  changeList((rows) => applyOptimisticCartItem(rows, added));
  upsertPosCartSyncAction(action);
  const { reply, error } = await answerOf((done) => createCart(done, cartContext(), body));
  const result = classifyApiResult(reply, error);

  if (!result.ok && result.kind === 'network') {
    const message = error?.message || 'Network error. Retry to sync this item.';
    upsertPosCartSyncAction({ ...action, status: 'FAILED', error: message });
    changeRow(() => ({ _sync_status: 'FAILED', _sync_error: message, _pending_action: pendingAction }));
    return { ok: false, reply, error };
  }

  // Its own unit only: others of the same choice may have joined the row meanwhile. A row of none leaves the cart.
  if (!result.ok) changeRow(({ qty }) => ({ qty: qty - 1 }));
  // While a slow answer was on its way, a read may have dropped the line.
  reconcilePosCart();
  await removePosCartSyncActions(({ action_id }) => action_id === action.action_id);
  return result.ok ? { ok: true } : { ok: false, reply, error };
}
