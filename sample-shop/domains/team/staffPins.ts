/*
 * Lets managers see, set, remove and unlock the PINs of their staff, and change the PIN policy of
 * the shop. Each route finds the staff member through `requestedStaff`, which checks the caller
 * and limits the search to the caller's shop. The PIN lives in a row of its own, together with the
 * lock and the count of wrong tries, so a missing row means that there is no PIN.
 */
import type { Context } from 'hono';
import { PIN_MAX, PIN_MIN } from '@/lib/shop/pin';
import { bodyOf, type Domain, ok, Refusal } from '../../shop';
import type { Row } from '../../store';
import { isActive } from '../accounts/session';
import { secondsLocked } from '../accounts/tries';
import { managerOf, staffNamed, staffOf } from './manager';
import { isEligible, policyOf } from './pinPolicy';

/**
 * Refuses one repeated digit, such as 1111, and runs up or down, such as 4567 or 7890 and 4321.
 * The space keeps the two runs apart, so that no match spans both.
 */
const isWeak = (pin: string) => /^(\d)\1+$/.test(pin) || '01234567890 9876543210'.includes(pin);
const UNLOCKED = { locked_until: null, wrong_tries: 0 };

/** The management of the PINs for shared tills. No response contains a PIN. */
export const staffPins: Domain = (shop) => {
  const { api, store } = shop;
  const pinOf = (staff: Row): Row | undefined => store.where('staff-pins', 'staff_id', staff.id)[0];
  const requestedStaff = (c: Context) => staffNamed(store, managerOf(shop, c).shop, c.req.param('id'));
  // For the routes that need an existing PIN. An unknown staff member and a missing PIN both give
  // 404, but with different codes.
  function requestedPin(c: Context) {
    const pinRow = pinOf(requestedStaff(c));
    if (!pinRow) throw new Refusal(404, 'NO_PIN', 'Staf ini belum punya PIN');
    return pinRow;
  }

  function stateOf(staff: Row) {
    const { id, staff_name, staff_username, staff_role } = staff;
    const pinRow = pinOf(staff);
    // A lock that has run out counts as unlocked, and its old `locked_until` is then shown as
    // null.
    const locked = !!pinRow && secondsLocked(pinRow) > 0;
    return {
      id,
      staff_name,
      staff_username,
      staff_role,
      active: isActive(staff),
      eligible: isEligible(store, staff),
      has_pin: !!pinRow,
      pin_length: pinRow?.pin.length ?? null,
      locked,
      locked_until: locked ? pinRow.locked_until : null,
      last_used_at: pinRow?.last_used_at ?? null,
    };
  }

  api.get('/staff-pins', (c) => {
    const shopRow = managerOf(shop, c).shop;
    const { min_length, pin_only_login, allow_admin_pin, session_hours } = policyOf(store, shopRow.id);
    return c.json(
      ok({
        staff: staffOf(store, shopRow).map(stateOf),
        settings: { min_length, pin_only_login, allow_admin_pin, session_hours },
      }),
    );
  });

  api.put('/staff-pins/:id', async (c) => {
    const staff = requestedStaff(c);
    const { pin } = await bodyOf(c);
    // An ineligible or inactive user is refused before the PIN itself is looked at.
    if (!isEligible(store, staff) || !isActive(staff))
      throw new Refusal(422, 'ROLE_NOT_ALLOWED', 'Staf ini tidak boleh memakai PIN');
    if (typeof pin !== 'string' || !/^\d+$/.test(pin)) throw new Refusal(422, 'PIN_INVALID', 'PIN hanya berisi angka');
    if (pin.length < policyOf(store, staff.shop_id).min_length || pin.length > PIN_MAX)
      throw new Refusal(422, 'PIN_LENGTH', 'Panjang PIN tidak sesuai');
    if (isWeak(pin)) throw new Refusal(422, 'PIN_TOO_WEAK', 'PIN terlalu mudah ditebak');
    // A PIN must be unique among the staff of the shop. The staff member's own row is skipped, so
    // setting the same PIN again works.
    if (staffOf(store, shop.caller(c).shop).some((other) => other !== staff && pinOf(other)?.pin === pin))
      throw new Refusal(409, 'PIN_UNAVAILABLE', 'PIN ini tidak bisa dipakai');
    // Reuses the existing row, so there is one per staff member and `last_used_at` survives. A new
    // PIN also ends a lock and clears the wrong tries.
    store.change(pinOf(staff) ?? store.add('staff-pins', { shop_id: staff.shop_id, staff_id: staff.id }), { pin, ...UNLOCKED });
    return c.json(ok(null));
  });
  api.delete('/staff-pins/:id', (c) => {
    store.drop('staff-pins', requestedPin(c).id);
    return c.json(ok(null));
  });
  api.post('/staff-pins/:id/unlock', (c) => {
    store.change(requestedPin(c), UNLOCKED);
    return c.json(ok(null));
  });

  api.put('/staff-pin-settings', async (c) => {
    const shopRow = managerOf(shop, c).shop;
    // The body replaces all four settings. A missing number is refused, while a missing flag is
    // saved as false.
    const { min_length, pin_only_login, allow_admin_pin, session_hours } = await bodyOf(c);
    const isWithin = (value: unknown, least: number, most: number) =>
      Number.isInteger(value) && Number(value) >= least && Number(value) <= most;
    if (!isWithin(min_length, PIN_MIN, PIN_MAX)) throw new Refusal(422, 'INVALID_MIN_LENGTH', 'PIN terpendek 4 sampai 6 digit');
    if (!isWithin(session_hours, 1, 24)) throw new Refusal(422, 'INVALID_SESSION_HOURS', 'Sesi 1 sampai 24 jam');
    // Signing in by PIN alone requires the longest length, so a `min_length` below `PIN_MAX` can't
    // be combined with it.
    if (pin_only_login && min_length !== PIN_MAX) throw new Refusal(422, 'PIN_ONLY_NEEDS_6_DIGITS', 'PIN harus 6 digit');
    store.change(policyOf(store, shopRow.id), {
      min_length,
      pin_only_login: !!pin_only_login,
      allow_admin_pin: !!allow_admin_pin,
      session_hours,
    });
    return c.json(ok(null));
  });
};
