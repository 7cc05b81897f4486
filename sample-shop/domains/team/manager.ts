/*
 * Decides who may manage staff and which users count as staff. The lookups share `staffOf`, so a
 * user marked as deleted is not found by id either.
 */
import type { Context } from 'hono';
import { CREW, Refusal, type Shop } from '../../shop';
import type { Row, Store } from '../../store';

/** Returns the caller. Refuses anyone except the owner and admins. */
export const managerOf = (shop: Shop, c: Context) => shop.callerBut(c, CREW, 'Hanya pemilik atau admin');

export const staffOf = (store: Store, shopRow: Row): Row[] =>
  store.where('users', 'shop_id', shopRow.id).filter((user) => user.auth_type === 'staff' && !user.deleted_at);

/**
 * The id may be text from a path or a value from a body, hence the conversion. Staff of another
 * shop give the same 404 as an unknown id.
 */
export function staffNamed(store: Store, shopRow: Row, id: unknown): Row {
  const staff = staffOf(store, shopRow).find((user) => user.id === Number(id));
  if (!staff) throw new Refusal(404, 'STAFF_NOT_FOUND', 'Staf tidak ditemukan');
  return staff;
}
