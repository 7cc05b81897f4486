/*
 * Lets shoppers of one online store register, read and edit their profile, and change their
 * password. A new account passes the checks for a free email, a free username and a long enough
 * password before its row is added. The password goes into a map under the id of that row, and the
 * change of password reads and writes the same map. The profile routes find the customer through
 * the shopper's session, while registration needs only the shop in the path.
 */
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { profileOf, shopInPath, shopperOf } from '../accounts/shopperSession';
import { NEW_CUSTOMER } from '../customers/records';

const FIRST_PASSWORD = 'korvanta-demo';
const LEAST_LETTERS = 8;

/** The sign-up, profile and password of a shopper in the online store. */
export const shopperAccounts: Domain = (shop) => {
  const { api, store } = shop;
  /** Passwords are kept apart from the customers' rows, because the shop's staff can read these rows. */
  const passwords = new Map<number, unknown>();

  // An empty value passes, so several customers can go without a username. The asker's own row is
  // left out, so a shopper can save the profile again with an unchanged username. Names are
  // compared exactly, including upper and lower case, and only within one shop.
  function checkFree(shopRow: Row, field: 'email' | 'username', value: unknown, asker?: Row) {
    if (value && store.live('customers', 'shop_id', shopRow.id).some((other) => other !== asker && other[field] === value))
      throw new Refusal(422, 'ALREADY_TAKEN', `${field === 'email' ? 'Email' : 'Username'} sudah dipakai`);
  }
  function checkPassword(password: unknown) {
    // Null and undefined count as zero letters. Seven characters are refused and eight pass.
    if (String(password ?? '').length < LEAST_LETTERS)
      throw new Refusal(422, 'VALIDATION', `Kata sandi minimal ${LEAST_LETTERS} karakter`);
  }

  api.post('/web/:shop/register', async (c) => {
    const shopRow = shopInPath(shop, c);
    const { customer_name: fullname, customer_email: email, customer_username: username, password } = await bodyOf(c);
    checkFree(shopRow, 'email', email);
    checkFree(shopRow, 'username', username);
    checkPassword(password);
    const { id } = store.add('customers', {
      ...NEW_CUSTOMER,
      shop_id: shopRow.id,
      fullname,
      email,
      username,
      phone: '',
      address: '',
    });
    passwords.set(id, password);
    shop.mail(String(email), `Selamat datang di ${shopRow.shop_name}`, 'Akun Anda sudah dibuat.');
    return c.json(ok({ id }), 201);
  });

  api.get('/web/:shop/customer-profile', (c) => c.json(ok(profileOf(store, shopperOf(shop, c).customer))));
  api.put('/web/:shop/customer-profile', async (c) => {
    const { shopRow, customer } = shopperOf(shop, c);
    const { username, fullname, phone, address } = await bodyOf(c);
    if (!String(fullname ?? '').trim()) throw new Refusal(422, 'VALIDATION', 'Nama harus diisi');
    checkFree(shopRow, 'username', username, customer);
    store.change(customer, { username, fullname, phone, address });
    return c.json(ok(profileOf(store, customer), { message: 'Profil disimpan' }));
  });

  api.post('/web/:shop/change-password', async (c) => {
    const { id } = shopperOf(shop, c).customer;
    const { old_password, password } = await bodyOf(c);
    if (old_password !== (passwords.get(id) ?? FIRST_PASSWORD)) throw new Refusal(422, 'PASSWORD_WRONG', 'Kata sandi lama salah');
    checkPassword(password);
    passwords.set(id, password);
    return c.json(ok(null, { message: 'Kata sandi diganti' }));
  });
};
