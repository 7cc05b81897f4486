import type { Context } from 'hono';
import { CREW, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

/** Returns the caller, if the caller is the owner or an admin. */
export const managerOf = (shop: Shop, c: Context) => shop.callerBut(c, CREW, 'Hanya pemilik atau admin');

export const staffOf = (store: Store, own: Row): Row[] =>
  store.where('users', 'shop_id', own.id).filter((user) => user.auth_type === 'staff' && !user.deleted_at);

export function staffNamed(store: Store, own: Row, id: unknown): Row {
  const staff = staffOf(store, own).find((user) => user.id === Number(id));
  if (!staff) throw new Refusal(404, 'STAFF_NOT_FOUND', 'Staf tidak ditemukan');
  return staff;
}
