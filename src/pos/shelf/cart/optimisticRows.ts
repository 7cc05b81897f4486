/** Shows a new item in the cart before the back end has saved it. Not used yet, because the till uses `addPosCartItem`. */

import { cloneAddonData, getPosCartFingerprint } from '@/pos/cart/lineKeys';
import { SYNC_PENDING, snapshotsOf } from '@/pos/cart/lines';
import type { PendingAction, SharedCartRow } from '@/pos/cart/sharedList';
import { stampedId } from '@/pos/cart/syncQueue';
import type { CartChoice } from '@/pos/cart/types';
import type { PosCatalogProduct } from '@/pos/goods/types';

type NewItem = CartChoice & { product?: PosCatalogProduct | null; cart_session: string; pendingAction?: PendingAction | null };

export function createOptimisticPosCartItem(item: NewItem) {
  // Missing, empty and 0 values all become null before the fingerprint is computed from this
  // object. Otherwise undefined and an empty text could count as different choices.
  const choice = {
    cart_session: item.cart_session,
    product_id: item.product_id,
    product_varian_id: item.product_varian_id || null,
    addon_data: cloneAddonData(item.addon_data),
    booking_date: item.booking_date || null,
    booking_session_id: item.booking_session_id || null,
  };
  const id = stampedId('local');
  // The order of the spreads matters: the fields after the snapshots win over both the snapshots
  // and `choice`. The casts widen the inferred row type, so that a row may later hold 'FAILED' and
  // an error text.
  return {
    id,
    local_id: id,
    qty: 1,
    ...choice,
    ...snapshotsOf(item.product, choice),
    _optimistic: true,
    _sync_status: SYNC_PENDING as 'PENDING' | 'FAILED',
    _sync_error: null as string | null,
    _fingerprint: getPosCartFingerprint(choice),
    _pending_action: item.pendingAction ?? null,
  };
}
export type PosOptimisticCartRow = ReturnType<typeof createOptimisticPosCartItem>;

/** If the list already contains a row with the same choices, increases its quantity. */
export function applyOptimisticCartItem(list: SharedCartRow[] | null | undefined, row: PosOptimisticCartRow): SharedCartRow[] {
  const rows = Array.isArray(list) ? list : [];
  const sameRow = rows.find((other) => other._fingerprint === row._fingerprint);
  if (!sameRow) return [...rows, row];
  // Keeps the ids of the existing row and clears its earlier error. `Number` prevents joining
  // texts: a quantity of "2" plus 1 gives 3, not "21", and null counts as 0. An earlier pending
  // action stays if the new row has none.
  const mergedRow: SharedCartRow = {
    ...sameRow,
    qty: Number(sameRow.qty ?? 0) + row.qty,
    _optimistic: true,
    _sync_status: SYNC_PENDING,
    _sync_error: null,
    _pending_action: row._pending_action ?? sameRow._pending_action,
  };
  // Returns a new list and leaves the given one unchanged. The other rows keep their identity and
  // position.
  return rows.map((other) => (other === sameRow ? mergedRow : other));
}
