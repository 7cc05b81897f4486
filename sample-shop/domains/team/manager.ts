import type { Context } from 'hono';
import { Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

/** Who is asking, if it is the owner or an admin. */
export function managerOf(shop: Shop, c: Context) {
  const caller = shop.caller(c);
  if (['CASHIER', 'KITCHEN'].includes(caller.user.staff_role))
    throw new Refusal(403, 'ROLE_FORBIDDEN', 'Hanya pemilik atau admin');
  return caller;
}

export const staffOf = (store: Store, own: Row): Row[] =>
  store.where('users', 'shop_id', own.id).filter((user) => user.auth_type === 'staff' && !user.deleted_at);

export function staffNamed(store: Store, own: Row, id: unknown): Row {
  const staff = staffOf(store, own).find((user) => user.id === Number(id));
  if (!staff) throw new Refusal(404, 'STAFF_NOT_FOUND', 'Staf tidak ditemukan');
  return staff;
}
