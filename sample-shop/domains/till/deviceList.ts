/*
 * Lets managers see the enrolled tills of their shop, rename or move them, revoke them and
 * withdraw waiting enrolment codes. Requests for one till pass through requestedDevice, which ties
 * it to the manager's shop, and shownDevice shapes the rows for the answer. Sample tills are added
 * to one shop at start.
 */
import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import { mainBranchOf } from '../../books/saleRecords';
import { hoursAgo } from '../../data/times';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { managerOf } from '../team/manager';
import { branchIdSent, endPinSessions, waitingCodes } from './tillDevices';

/**
 * Each entry lists what differs from usual, such as a till without a branch that is paused.
 */
const SAMPLES = [
  { label: 'Tablet lama', last_seen_at: hoursAgo(700), revoked: true },
  { label: 'Meja kasir', last_seen_at: hoursAgo(0.2) },
  { label: 'Teras', last_seen_at: hoursAgo(50), branch_id: null, paused: true },
];

/** The list of enrolled tills, for owners and admins. */
export const deviceList: Domain = (shop) => {
  const { api, store } = shop;
  const branch_id = mainBranchOf(store, store.find('shops', 2)!);
  const usual = {
    shop_id: 2,
    branch_id,
    enrolled_by_name: 'Budi Kenanga',
    created_at: hoursAgo(1500),
    revoked: false,
    paused: false,
  };
  // The device is spread last, so its values win over usual, including a branch_id of null.
  for (const device of SAMPLES) store.add('pos-devices', { ...usual, token: randomUUID(), ...device });

  // Looks for a session of this till that is neither revoked nor expired; without one,
  // active_session is null. The token is not among the columns sent.
  function shownDevice({ id, label, branch_id, last_seen_at, enrolled_by_name, created_at, revoked, paused }: Row) {
    const session = store.rows('sessions').find((row) => row.device_id === id && !row.revoked && row.expires_at > Date.now());
    const active_session = session
      ? { staff_name: store.find('users', session.user_id)!.staff_name, since: session.created_at }
      : null;
    const branch_name = store.find('shop-branches', branch_id)?.branch_name ?? null;
    return { id, label, branch_name, last_seen_at, active_session, enrolled_by_name, created_at, revoked, paused };
  }

  function requestedDevice(c: Context) {
    const device = store.find('pos-devices', c.req.param('id'));
    // A missing till has no shop_id and so fails the same comparison as a till of another shop.
    if (device?.shop_id !== managerOf(shop, c).shop.id) throw new Refusal(404, 'DEVICE_NOT_FOUND', 'Kasir tidak ditemukan');
    return device!;
  }

  api.get('/pos-devices', (c) => {
    const shopRow = managerOf(shop, c).shop;
    // Copies three columns, so the remaining ones of an enrolment code are not sent.
    const pending_enrolments = waitingCodes(shop, shopRow).map(({ id, label, expires_at }) => ({ id, label, expires_at }));
    return c.json(ok({ devices: store.where('pos-devices', 'shop_id', shopRow.id).map(shownDevice), pending_enrolments }));
  });

  api.delete('/pos-devices/enrolment-codes/:id', (c) => {
    store.drop('enrolment-codes', shop.rowFor(managerOf(shop, c).shop, 'enrolment-codes', c.req.param('id')).id);
    return c.json(ok(null));
  });

  api.put('/pos-devices/:id{[0-9]+}', async (c) => {
    const device = requestedDevice(c);
    // Omitted fields keep their current value. The defaults apply to undefined alone, so a null
    // branch_id is passed on as sent.
    const { label = device.label, branch_id = device.branch_id } = await bodyOf(c);
    return c.json(
      ok(shownDevice(store.change(device, { label, branch_id: branchIdSent(shop, shop.caller(c).shop, branch_id) }))),
    );
  });

  api.delete('/pos-devices/:id{[0-9]+}', (c) => {
    // The row is kept and marked as revoked, so the till stays in the list. Its sessions are ended
    // after that.
    endPinSessions(shop, store.change(requestedDevice(c), { revoked: true }));
    return c.json(ok(null));
  });
};
