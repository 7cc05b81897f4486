import { PIN_MAX } from '@/lib/shop/pin';
import { HOUR } from '@/lib/time/dates';
import { PINS } from '../../data/pins';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { isActive, openSession } from '../accounts/session';
import { countWrong, refuseLocked, secondsLocked, triesOf } from '../accounts/tries';
import { isEligible, policyOf } from '../team/pinPolicy';
import { deviceOf, endPinSessions } from './tillDevices';

/** The till app cannot renew its token, so its sessions last longer. */
const TILL_SESSION_LIFE = 7 * 24 * HOUR;

const WRONG_PASSWORDS = { most: 5, seconds: 120 };
const WRONG_FOR_ONE = { most: 5, seconds: 300 };
const WRONG_AT_A_TILL = { most: 10, seconds: 45 };

/** The sign-in of staff in the till app: by password, or by PIN if the till is enrolled. */
export const tillSignIn: Domain = (shop) => {
  const { api, store } = shop;

  for (const { id, shop_id, staff_role } of store.rows('users'))
    if (PINS[staff_role])
      store.add('staff-pins', { shop_id, staff_id: id, pin: PINS[staff_role], locked_until: null, last_used_at: null });

  const policyAt = (device: Row) => policyOf(store, device.shop_id);
  const holderOf = (pin: Row) => store.find('users', pin.staff_id)!;
  const pinsAt = (device: Row) =>
    store
      .where('staff-pins', 'shop_id', device.shop_id)
      .filter((pin) => isActive(holderOf(pin)) && isEligible(store, holderOf(pin)));

  api.post('/pos/staff/login', async (c) => {
    const { shop_username, staff_username, password } = await bodyOf(c);
    const tries = triesOf(shop, `password of ${shop_username}/${staff_username}`);
    const wait = secondsLocked(tries);
    // Responds like a rate limiter in front of the back end: the waiting time is only in the header.
    if (wait)
      return c.json({ status: false }, 429, { 'Retry-After': String(wait), 'Access-Control-Expose-Headers': 'Retry-After' });
    const shopRow = store.rows('shops').find((row) => row.shop_username === shop_username);
    const staff = store.rows('users').find((row) => row.shop_id === shopRow?.id && row.staff_username === staff_username);
    if (!staff || staff.password !== password) {
      countWrong(tries, WRONG_PASSWORDS);
      throw new Refusal(401, 'INVALID_CREDENTIALS', 'Nama toko, nama staf, atau kata sandi salah');
    }
    tries.wrong_tries = 0;
    return c.json(ok(openSession(shop, staff, TILL_SESSION_LIFE)));
  });

  api.get('/pos/staff/pin-roster', (c) => {
    const device = deviceOf(shop, c);
    const { pin_only_login, min_length } = policyAt(device);
    const staff = pinsAt(device).map((row) => {
      const { id, staff_name, staff_role } = holderOf(row);
      return { id, name: staff_name, role: staff_role, locked: secondsLocked(row) > 0, pin_length: row.pin.length };
    });
    const settings = { pin_only_login, min_length: pin_only_login ? PIN_MAX : min_length, max_length: PIN_MAX };
    return c.json(ok({ settings, staff: pin_only_login ? [] : staff }));
  });

  api.post('/pos/staff/pin-login', async (c) => {
    const device = deviceOf(shop, c);
    const { pin_only_login, session_hours } = policyAt(device);
    const { staff_id, pin } = await bodyOf(c);
    refuseLocked(device, 423, 'DEVICE_LOCKED');
    if (typeof pin !== 'string' || !/^\d{4,6}$/.test(pin))
      throw new Refusal(422, 'PIN_INVALID', 'PIN terdiri dari 4 sampai 6 angka');
    if (!pin_only_login && !staff_id) throw new Refusal(422, 'STAFF_REQUIRED', 'Pilih staf dulu');

    const pinRow = pinsAt(device).find((row) => (pin_only_login ? row.pin === pin : row.staff_id === staff_id));
    if (pinRow) refuseLocked(pinRow, 423, 'PIN_LOCKED');
    if (pinRow?.pin !== pin) {
      const attempts_left = Math.min(countWrong(device, WRONG_AT_A_TILL), pinRow ? countWrong(pinRow, WRONG_FOR_ONE) : Infinity);
      if (pinRow) refuseLocked(pinRow, 423, 'PIN_LOCKED');
      refuseLocked(device, 423, 'DEVICE_LOCKED');
      throw new Refusal(401, 'INVALID_PIN', 'PIN salah', { attempts_left });
    }

    store.change(pinRow, { wrong_tries: 0, last_used_at: new Date().toISOString() });
    device.wrong_tries = 0;
    endPinSessions(shop, device);
    const signedIn = openSession(shop, holderOf(pinRow), session_hours * HOUR);
    const { expires_at } = store.change(store.rows('sessions').at(-1)!, { device_id: device.id });
    return c.json(ok({ ...signedIn, session: { via: 'pin', expires_at: new Date(expires_at).toISOString() } }));
  });

  api.post('/pos/staff/lock', (c) => {
    const device = deviceOf(shop, c);
    const { session } = shop.caller(c);
    // End only the session of this token, because a late request must not sign out the next staff member.
    if (session.device_id === device.id) session.revoked = true;
    return c.json(ok(null));
  });
};
