import { rowsOf } from '@/lib/net/reply';
import { allOrders, cancelOrderPos, changeOrderStatus } from '@/pos/data/api';
import { useGlobalStore } from '@/pos/data/globalState';
import type { PosOrder, SaleStatus } from '@/pos/data/orderRecord';
import { answerOf, REPEATABLE_MS } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';

const caller = () => ({
  token: useUserStore.getState().user.token,
  shop_username: useGlobalStore.getState().state.shop_username,
});

/** Null where the read failed, which is not the same as finding nothing. */
export async function readOrders(query: string): Promise<{ orders: PosOrder[]; total: number } | null> {
  const { data, reply, error } = await answerOf<PosOrder[]>((done) => allOrders(done, caller(), null, { query }));
  return error ? null : { orders: rowsOf(data), total: Number(reply?.metadata?.item_total) || 0 };
}

export const sendStatus = (id: number, status: SaleStatus) =>
  answerOf((done) =>
    status === 'CANCELED'
      ? cancelOrderPos(done, { ...caller(), id, timeoutMs: REPEATABLE_MS }, {})
      : changeOrderStatus(done, { ...caller(), id, timeoutMs: REPEATABLE_MS }, { status }),
  );

export type OrderRef = { sales_id?: number; sales_no?: string };

export function oneOrderQuery({ sales_id, sales_no }: OrderRef): string {
  const byNumber = sales_no ? `sales.sales_no:eq=${encodeURIComponent(sales_no)}&` : '';
  return byNumber && !sales_id ? byNumber : `sales.id:eq=${Number(sales_id) || 0}&${byNumber}`;
}

/** That order alone, or nothing; null where the read failed. */
export const readOrder = async (sales_id: number) => (await readOrders(oneOrderQuery({ sales_id })))?.orders ?? null;

export const ORDERS_PER_PAGE = 10;

export function orderListQuery(page: number, status: string, search: string): string {
  const byStatus = status && `sales.status:eq=${status}&`;
  const byText = search && `sales_no|customers.phone|customers.fullname:ilike=${encodeURIComponent(`%${search}%`)}&`;
  return `limit=${ORDERS_PER_PAGE}&page=${page}&${byStatus}${byText}`;
}
