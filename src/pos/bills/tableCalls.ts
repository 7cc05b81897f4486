import { type Context, call, part, store } from '@/pos/data/api';
import type { PosCallback } from '@/pos/data/request';
import type { FnbTable, SplitBillRequest, SplitEvenRequest } from './billModel';

type Id = number | string;

/** The third place is taken by a body that no read sends. */
const read =
  (path: (context: Context) => string) =>
  (callback: PosCallback<FnbTable[]>, context: Context, _body?: unknown, { query = '' }: { query?: string } = {}) =>
    call('get', path(context) + query, callback, context);

const write =
  <Body extends object>(method: 'post' | 'put', path: (id: string) => string) =>
  (callback: PosCallback, target: Context & { id: Id }, body: Body) =>
    call(method, path(part(target.id)), callback, target, { body });

/** The tables that are free, by their stored status. */
export const fnbTable = read((shop) => `${store(shop)}/fnb-tables?orderByDesc=created_at&is_active=1&status=AVAILABLE&`);
/** Every table with its state of service and its open bills. */
export const fnbTableOperational = read((shop) => `${shop.token ? 'api' : store(shop)}/fnb-tables/operational?`);
export const fnbTableCatalog = read((shop) => `${store(shop)}/fnb-tables?page=1&limit=200&orderBy=table_number&`);

/** Changes only the fields that are sent. */
export const updateFnbTable = write<object>('put', (id) => `api/fnb-tables/${id}`);
/** Takes every open bill of this table to another one. */
export const moveFnbTable = write<{ to_table_id: Id }>('post', (id) => `api/fnb-tables/${id}/move`);
/** Brings the bill of another table into this table's. */
export const mergeFnbTable = write<{ from_table_id: Id }>('post', (id) => `api/fnb-tables/${id}/merge`);
export const splitSales = write<SplitBillRequest>('post', (id) => `api/sales/${id}/split`);
export const splitSalesEven = write<SplitEvenRequest>('post', (id) => `api/sales/${id}/split-even`);
