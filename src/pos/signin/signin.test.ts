/*
 * Checks when a stored session still signs someone in, and how the staff member and role are read
 * from sessions of different shapes.
 */
import { device } from '@/testing/device';
import { isKitchenRole, roleLabel, servingStaff } from './staff';
import { readStoredSession } from './storedSession';

test.each([
  { now: '2026-03-07T23:59', stays: true },
  { now: '2026-03-08T00:01', stays: false },
])('at $now, a session that expired on 7 March at noon can still be used: $stays', async ({ now, stays }) => {
  // Times without a zone are local, so the test crosses midnight of the till's own day in whatever
  // time zone it runs.
  const session = { token: 'a', expired: new Date('2026-03-07T12:00').toISOString() };
  device.set('user', JSON.stringify(session));
  expect(await readStoredSession(Date.parse(now))).toEqual(stays ? session : {});
  // An expired session is also overwritten in storage.
  expect(device.get('user')).toBe(stays ? JSON.stringify(session) : '{}');
});

test.each([[undefined], ['{'], ['{}']])('nobody is signed in if the stored session is %s', async (stored) => {
  if (stored) device.set('user', stored);
  expect(await readStoredSession()).toEqual({});
});

// The staff name wins over the full name. The last row has an empty `user`, so its name comes from
// the session itself.
test.each([
  [{}, { name: '', role: '', via: 'PASSWORD' }],
  [
    { user: { staff_name: 'Kiki', fullname: 'Kiki Kasir', staff_role: 'CASHIER' } },
    { name: 'Kiki', role: 'CASHIER', via: 'PASSWORD' },
  ],
  [
    { staff: { fullname: 'Dodi' }, staff_role: 'KITCHEN', via: 'pin' },
    { name: 'Dodi', role: 'KITCHEN', via: 'PIN' },
  ],
  [
    { user: {}, fullname: 'Sari', session: { via: 'pin' } },
    { name: 'Sari', role: '', via: 'PIN' },
  ],
])('the staff member of the session %o is %o', (session, staff) => {
  expect(servingStaff(session)).toEqual(staff);
});

test('role labels are capitalised, and kitchen roles are recognised in upper and lower case', () => {
  expect([' CASHIER ', '', null].map(roleLabel)).toEqual(['Cashier', '', '']);
  expect([{ user: { staff_role: ' kitchen ' } }, { staff_role: 'KITCHEN' }, {}].map(isKitchenRole)).toEqual([true, true, false]);
});
