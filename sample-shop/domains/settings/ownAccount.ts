/*
 * Lets signed-in users change their own password and profile fields; both routes write to the
 * caller's own row.
 */
import { bodyOf, type Domain, invalid, ok, Refusal } from '../../shop';
import { shown } from '../accounts/session';

const OWN_FIELDS = ['fullname', 'username', 'phone', 'profile_picture'];

export const ownAccount: Domain = (shop) => {
  const { api, store } = shop;

  api.post('/change-password', async (c) => {
    const { user } = shop.caller(c);
    const { old_password, password } = await bodyOf(c);
    // This refusal is sent with HTTP status 200, so clients must look at the body to notice it.
    if (old_password !== user.password) throw new Refusal(200, 'WRONG_PASSWORD', 'Kata sandi saat ini salah');
    if (String(password ?? '').length < 8) throw invalid('Kata sandi minimal 8 karakter');
    store.change(user, { password });
    return c.json(ok(null, { message: 'Kata sandi berhasil diubah' }));
  });

  api.post('/user', async (c) => {
    const { user } = shop.caller(c);
    const body = await bodyOf(c);
    // The caller's own row is skipped, so sending an unchanged username is fine.
    if (body.username && store.rows('users').some((row) => row !== user && row.username === body.username))
      throw new Refusal(409, 'USERNAME_TAKEN', 'Username ini sudah dipakai', { field: 'username' });
    // Other fields, such as `shop_id`, are dropped without an error.
    const changes = Object.fromEntries(Object.entries(body).filter(([field]) => OWN_FIELDS.includes(field)));
    return c.json(ok(shown(store.change(user, changes))));
  });
};
