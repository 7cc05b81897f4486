/*
 * Lists, creates, changes and deletes the staff accounts of a shop, and adds two sample cashiers
 * at start. A change first passes through requestedStaff, which finds the account and books
 * commission, then fieldsSent, which validates the body, and last change, which writes the row and
 * ends sessions if needed. Deleting takes the same way without a body. Answers go through
 * accountOf.
 */
import type { Context } from 'hono';
import { mainBranchOf } from '../../books/saleRecords';
import { PASSWORD } from '../../data/shops';
import { listRows } from '../../list';
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { isActive } from '../accounts/session';
import { bookCommission } from './commissionBook';
import { managerOf, staffNamed, staffOf } from './manager';

/** The restaurant has more staff than the other shops. */
const MORE = [
  { staff_name: 'Rina Wulandari', staff_username: 'rina', staff_role: 'CASHIER', email: 'rina@kenanga.test' },
  { staff_name: 'Joko Santoso', staff_username: 'joko', staff_role: 'CASHIER', email: null, status: 0 },
];

/**
 * Picks the columns to send, so the password stays out of the answers. A row without a status
 * counts as 1.
 */
const accountOf = ({ id, staff_name, staff_username, email, staff_role, status = 1 }: Row) => ({
  id,
  staff_name,
  staff_username,
  email,
  staff_role,
  status,
});

export const staffs: Domain = (shop) => {
  const { api, store } = shop;
  // The fixed columns come after the spread, so nothing in staff can replace the shop, the sign-in
  // type or the branch.
  const add = (shopRow: Row, staff: Record<string, unknown>) =>
    store.add('users', {
      ...staff,
      shop_id: shopRow.id,
      auth_type: 'staff',
      fullname: staff.staff_name,
      branch_id: mainBranchOf(store, shopRow),
    });
  for (const staff of MORE) add(store.find('shops', 2)!, { ...staff, password: PASSWORD });

  /** Only an owner may create or change the account of an owner. */
  function guardOwner(user: Row, role: unknown) {
    if (role === 'OWNER' && user.staff_role === 'ADMIN')
      throw new Refusal(403, 'ROLE_FORBIDDEN', 'Hanya pemilik yang mengatur akun pemilik');
  }

  // Without before this is a new account, and a password is required.
  async function fieldsSent(c: Context, before?: Row) {
    const { shop: shopRow, user } = managerOf(shop, c);
    const { staff_name, staff_username, email, staff_role, status, password } = await bodyOf(c);
    guardOwner(user, staff_role);
    if (!staff_name || !staff_username || !(before || password) || !/^(OWNER|ADMIN|CASHIER|KITCHEN)$/.test(String(staff_role)))
      throw invalid('Lengkapi nama, username, peran, dan kata sandi');
    // Usernames are compared within one shop, but emails across the users of all shops. The row
    // being changed is skipped by object identity, so before must be the stored row and not a
    // copy.
    if (staffOf(store, shopRow).some((other) => other !== before && other.staff_username === staff_username))
      throw new Refusal(409, 'USERNAME_TAKEN', 'Username ini sudah dipakai staf lain');
    if (email && store.rows('users').some((other) => other !== before && other.email === email))
      throw new Refusal(409, 'EMAIL_TAKEN', 'Email ini sudah punya akun');
    // The password is left out when none was sent, so a change keeps the old one.
    return {
      staff_name,
      fullname: staff_name,
      staff_username,
      email: email || null,
      staff_role,
      status: Number(status ?? 1),
      ...(!!password && { password }),
    };
  }

  function requestedStaff(c: Context) {
    const { shop: shopRow, user } = managerOf(shop, c);
    const staff = staffNamed(store, shopRow, c.req.param('id'));
    guardOwner(user, staff.staff_role);
    // Calculate the commission before the staff member is renamed, because the sample sales contain only the old name.
    bookCommission(store, shopRow);
    return staff;
  }

  function change(c: Context, staff: Row, changes: Record<string, unknown>) {
    // Tests a merged copy before anything is written, so a refusal leaves the account as it was.
    if (staff === shop.caller(c).user && !isActive({ ...staff, ...changes }))
      throw new Refusal(409, 'OWN_ACCOUNT', 'Akun sendiri tidak bisa dinonaktifkan atau dihapus');
    // An account that is no longer active loses its open sessions at once.
    if (!isActive(store.change(staff, changes)))
      for (const session of store.rows('sessions')) if (session.user_id === staff.id) session.revoked = true;
    return c.json(ok(accountOf(staff)));
  }

  api.get('/staffs', (c) => {
    const { data, metadata } = listRows(
      store,
      'staffs',
      staffOf(store, shop.caller(c).shop).map(accountOf),
      new URL(c.req.url).searchParams,
    );
    return c.json(ok(data, { metadata }));
  });
  api.post('/staffs', async (c) => c.json(ok(accountOf(add(shop.caller(c).shop, await fieldsSent(c)))), 201));
  api.put('/staffs/:id', async (c) => {
    const staff = requestedStaff(c);
    return change(c, staff, await fieldsSent(c, staff));
  });
  // The row stays, marked as deleted. Clearing email and username frees both for another account.
  api.delete('/staffs/:id', (c) =>
    change(c, requestedStaff(c), { deleted_at: new Date().toISOString(), email: null, staff_username: null }),
  );
};
