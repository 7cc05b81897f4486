import { randomInt, randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { DAY } from '@/lib/time/dates';
import { readyCode } from '../../data/pins';
import { bodyOf, type Domain, ok, Refusal, type Shop } from '../../shop';
import type { Row } from '../../store';
import { countWrong, refuseLocked, triesOf } from '../accounts/tries';
import { managerOf } from '../team/manager';

const CODE_SECONDS = 600;
const MOST_WAITING = 5;
const WRONG_CODES = { most: 10, seconds: 60 };
/** The characters of an enrolment code. Letters and digits that look alike are left out. */
const CODE_LETTERS = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';

const fourLetters = () => Array.from({ length: 4 }, () => CODE_LETTERS[randomInt(CODE_LETTERS.length)]).join('');

/** Returns the enrolled till that sends the request. */
export function deviceOf({ store }: Shop, c: Context): Row {
  const [device] = store.where('pos-devices', 'token', c.req.header('X-Device-Token'));
  if (!device || device.revoked) throw new Refusal(401, 'DEVICE_INVALID', 'Perangkat ini tidak terdaftar');
  return store.change(device, { last_seen_at: new Date().toISOString() });
}

/** Ends the session of the staff member who has signed in at this till by PIN. */
export function endPinSessions({ store }: Shop, device: Row) {
  for (const session of store.rows('sessions')) if (session.device_id === device.id) session.revoked = true;
}

export const waitingCodes = ({ store }: Shop, shopRow: Row): Row[] =>
  store.where('enrolment-codes', 'shop_id', shopRow.id).filter((row) => Date.parse(row.expires_at) > Date.now());

/** Returns the id of the branch in a request, or null for a till that serves all branches. */
export function branchIdSent({ store }: Shop, shopRow: Row, id: unknown): number | null {
  if (!id) return null;
  if (store.find('shop-branches', id)?.shop_id !== shopRow.id) throw new Refusal(422, 'INVALID_BRANCH', 'Cabang tidak ditemukan');
  return Number(id);
}

/** Enrols tills with a code that an owner or admin creates. Each code works once. */
export const tillDevices: Domain = (shop) => {
  const { api, store } = shop;

  for (const shopRow of store.rows('shops'))
    store.add('enrolment-codes', {
      shop_id: shopRow.id,
      code: readyCode(shopRow.id),
      label: 'Kasir depan',
      branch_id: null,
      expires_at: new Date(Date.now() + 365 * DAY).toISOString(),
      made_by_name: store.where('users', 'shop_id', shopRow.id)[0].fullname,
    });

  api.post('/pos-devices/enrolment-codes', async (c) => {
    const { shop: shopRow, user } = managerOf(shop, c);
    if (waitingCodes(shop, shopRow).length >= MOST_WAITING)
      throw new Refusal(429, 'TOO_MANY_PENDING_CODES', 'Terlalu banyak kode yang menunggu');
    const { label = '', branch_id } = await bodyOf(c);
    const { code, expires_at } = store.add('enrolment-codes', {
      shop_id: shopRow.id,
      code: `${fourLetters()}-${fourLetters()}`,
      label,
      branch_id: branchIdSent(shop, shopRow, branch_id),
      expires_at: new Date(Date.now() + CODE_SECONDS * 1000).toISOString(),
      made_by_name: user.fullname,
    });
    return c.json(ok({ code, expires_at, expires_in: CODE_SECONDS }), 201);
  });

  api.post('/pos/pos-devices/enrol', async (c) => {
    const { code, label } = await bodyOf(c);
    const tries = triesOf(shop, 'enrolment');
    refuseLocked(tries, 429, 'RATE_LIMITED');
    const made = store.rows('enrolment-codes').find((row) => row.code === code && Date.parse(row.expires_at) > Date.now());
    if (!made) {
      countWrong(tries, WRONG_CODES);
      throw new Refusal(422, 'ENROLMENT_INVALID', 'Kode tidak berlaku');
    }
    store.drop('enrolment-codes', made.id);
    const device = store.add('pos-devices', {
      shop_id: made.shop_id,
      token: randomUUID(),
      label: label || made.label,
      branch_id: made.branch_id,
      enrolled_by_name: made.made_by_name,
      last_seen_at: null,
      revoked: false,
      paused: false,
    });
    const { shop_name, shop_username } = store.find('shops', made.shop_id)!;
    return c.json(
      ok({ device_token: device.token, device: { id: device.id, label: device.label }, shop: { shop_name, shop_username } }),
      201,
    );
  });
};
