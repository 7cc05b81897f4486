/** Stores each line that `addAtOnce` adds, so that the line is not lost if the app closes before the server responds. */

import { isRecord } from '@/lib/net/http';
import { readJson, updateJson } from '@/platform/storage/jsonStore';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { getPosCartFingerprint } from './lineKeys';
import type { Id, PosCartCreateBody } from './types';

export const POS_CART_SYNC_QUEUE_KEY = 'pos_cart_sync_queue';

export type PosCartSyncAction = {
  action_id: string;
  /** "CREATE", "UPDATE" or "DELETE". */
  type: string;
  cart_session: string;
  cart_id: Id | null;
  status: 'PENDING' | 'FAILED';
  error: string | null;
  body: Partial<PosCartCreateBody>;
  fingerprint: string | null;
  /** The product that the line shows until the server responds. */
  product_snapshot: PosCatalogProduct | null;
  previous_qty: number | null;
  created_at: string;
  updated_at: string;
};
export type Draft = Partial<PosCartSyncAction>;

export const stampedId = (kind: string): string =>
  `${kind}-${Date.now()}-${Array.from({ length: 6 }, () => Math.floor(Math.random() * 36).toString(36)).join('')}`;

function withDefaults(action: Draft): PosCartSyncAction {
  const now = new Date().toISOString();
  return {
    action_id: action.action_id || stampedId('sync'),
    type: String(action.type ?? '').toUpperCase(),
    cart_session: action.cart_session ?? '',
    cart_id: action.cart_id ?? null,
    status: action.status === 'FAILED' ? 'FAILED' : 'PENDING',
    error: action.error ?? null,
    body: action.body ?? {},
    fingerprint: action.fingerprint ?? null,
    product_snapshot: action.product_snapshot ?? null,
    previous_qty: action.previous_qty ?? null,
    created_at: action.created_at || now,
    updated_at: now,
  };
}

export const queueOf = (stored: unknown) => (Array.isArray(stored) ? stored.filter(isRecord).map(withDefaults) : []);

export const loadPosCartSyncQueue = (): Promise<PosCartSyncAction[]> =>
  readJson(POS_CART_SYNC_QUEUE_KEY).then(queueOf, (error) => {
    console.debug('Failed to load POS cart sync queue', error);
    return [];
  });

/** Returns the changed queue, even if the device could not store it. */
export async function changeQueue(change: (queue: PosCartSyncAction[]) => PosCartSyncAction[]) {
  let queue: PosCartSyncAction[] | undefined;
  await updateJson(POS_CART_SYNC_QUEUE_KEY, (stored) => {
    queue = change(queueOf(stored));
    return queue;
  }).catch((error) => console.debug('Failed to save POS cart sync queue', error));
  return queue ?? change([]);
}

export const upsertPosCartSyncAction = (draft: Draft) =>
  changeQueue((queue) => {
    const action = withDefaults(draft);
    const index = queue.findIndex(({ action_id }) => action_id === action.action_id);
    return index < 0 ? [...queue, action] : queue.map((other, i) => (i === index ? action : other));
  });

export const removePosCartSyncActions = (isGone: (action: PosCartSyncAction) => boolean) =>
  changeQueue((queue) => queue.filter((action) => !isGone(action)));

export const getSessionPosCartSyncActions = async (cartSession?: string | null) =>
  (await loadPosCartSyncQueue()).filter(({ cart_session }) => String(cart_session) === String(cartSession ?? ''));

type CreateOptions = Pick<Draft, 'status' | 'error' | 'body'> & {
  cartSession: string;
  productSnapshot?: PosCatalogProduct | null;
};

/** Returns an action without its times, which `upsertPosCartSyncAction` adds. */
export const buildCreateQueueAction = ({ cartSession, body = {}, productSnapshot, status, error }: CreateOptions) => ({
  action_id: stampedId('create'),
  type: 'CREATE',
  cart_session: cartSession,
  status: status ?? 'PENDING',
  error: error ?? null,
  body: { ...body, qty: Number(body.qty) || 1 },
  fingerprint: getPosCartFingerprint({ ...body, cart_session: cartSession }),
  product_snapshot: productSnapshot ?? null,
});
