import { type Context, call, encodePathPart, store } from '@/pos/data/api';
import type { PosCallback } from '@/pos/data/request';
import type { FnbTable, SplitBillRequest, SplitEvenRequest } from './billModel';

type Id = number | string;

/** `_body` is unused: it is here because many requests for lists take the same arguments. */
const readRequest =
  (path: (context: Context) => string) =>
  (callback: PosCallback<FnbTable[]>, context: Context, _body?: unknown, { query = '' }: { query?: string } = {}) =>
    call('get', path(context) + query, callback, context);

const writeRequest =
  <Body extends object>(method: 'post' | 'put', path: (id: string) => string) =>
  (callback: PosCallback, target: Context & { id: Id }, body: Body) =>
    call(method, path(encodePathPart(target.id)), callback, target, { body });

/** The active tables whose stored status is "AVAILABLE". */
export const fnbTable = readRequest((shop) => `${store(shop)}/fnb-tables?orderByDesc=created_at&is_active=1&status=AVAILABLE&`);
/** All active tables with their current status and their open bills. */
export const fnbTableOperational = readRequest((shop) => `${shop.token ? 'api' : store(shop)}/fnb-tables/operational?`);
export const fnbTableCatalog = readRequest((shop) => `${store(shop)}/fnb-tables?page=1&limit=200&orderBy=table_number&`);

/** Changes only the given fields. */
export const updateFnbTable = writeRequest<object>('put', (id) => `api/fnb-tables/${id}`);
/** Moves all open bills of this table to another table. */
export const moveFnbTable = writeRequest<{ to_table_id: Id }>('post', (id) => `api/fnb-tables/${id}/move`);
/** Merges all open bills of another table into the oldest open bill of this table. */
export const mergeFnbTable = writeRequest<{ from_table_id: Id }>('post', (id) => `api/fnb-tables/${id}/merge`);
export const splitSales = writeRequest<SplitBillRequest>('post', (id) => `api/sales/${id}/split`);
export const splitSalesEven = writeRequest<SplitEvenRequest>('post', (id) => `api/sales/${id}/split-even`);
