import { rowsOf } from '@/lib/net/responseBody';
import { clamp } from '@/lib/numbers/number';
import { allCart, createCart, deleteCart, updateCart } from '@/pos/data/api';
import { useGlobalStore } from '@/pos/data/globalState';
import { asPromise, type PosCallback } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { classifyApiResult, type PosCartApiResult } from './apiResult';
import type { Id, PosCartCreateBody, PosCartRow } from './types';

/** The cashier cannot pay while a change of the cart is being sent, so do not wait longer for the response. */
export const CART_TIME_LIMIT_MS = 15_000;
const SHORTEST_READ_LIMIT_MS = 4000;

/** The result of saving a cart row. The back end may return only some fields of the row. */
export type PosCartWriteResult = PosCartApiResult<Partial<PosCartRow>>;

export type PosCartApi = {
  create: (body: PosCartCreateBody) => Promise<PosCartWriteResult>;
  update: (cart_id: Id, qty: number) => Promise<PosCartWriteResult>;
  remove: (cart_id: Id) => Promise<PosCartWriteResult>;
  list: () => Promise<PosCartApiResult<PosCartRow[]>>;
};

/** Call this for each request, because the token may be renewed at any time. */
export const cartContext = (timeoutMs = CART_TIME_LIMIT_MS) => ({
  token: useUserStore.getState().user.token,
  shop_username: useGlobalStore.getState().state.shop_username,
  timeoutMs,
});

export async function resultOf<Data>(send: (done: PosCallback<Data>) => void): Promise<PosCartApiResult<Data>> {
  const { response, error } = await asPromise(send);
  return classifyApiResult(response, error);
}

export const rowsOfSession = <Row extends PosCartRow>(rows: Row[], session: string): Row[] =>
  rows.filter((row) => row && (!row.cart_session || row.cart_session === session));

export async function readCart(session: string, timeoutMs?: number): Promise<PosCartApiResult<PosCartRow[]>> {
  const query = `cart_session:eq=${encodeURIComponent(session)}`;
  const result = await resultOf<PosCartRow[]>((done) => allCart(done, cartContext(timeoutMs), { query }));
  return result.ok ? { ok: true, data: rowsOfSession(rowsOf(result.data), session) } : result;
}

/** A read may time out sooner than a write, because a read can be repeated safely. */
function createCartReader(session: string): PosCartApi['list'] {
  let timeLimit = SHORTEST_READ_LIMIT_MS;
  return async () => {
    const startedAt = performance.now();
    const result = await readCart(session, timeLimit);
    timeLimit = clamp(3 * (performance.now() - startedAt), SHORTEST_READ_LIMIT_MS, CART_TIME_LIMIT_MS);
    return result;
  };
}

export const cartApiFor = (session: string): PosCartApi => ({
  create: (body) => resultOf((done) => createCart(done, cartContext(), body)),
  update: (cart_id, qty) => resultOf((done) => updateCart(done, { ...cartContext(), cart_id }, { qty })),
  remove: (cart_id) => resultOf((done) => deleteCart(done, { ...cartContext(), cart_id })),
  list: createCartReader(session),
});
