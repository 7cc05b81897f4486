/*
 * Checks what the till learns from its host: nothing without one, and only valid values with one.
 * The bridge keeps the host in module variables, so each test sets its own host and the hook below
 * removes it.
 */
import { exitPos, hostLanguage, hostUserSession, isHosted, isOwnerMode, isPosActive, type PosHost, setPosHost } from './bridge';

const host = (functions: object) => functions as PosHost;
afterEach(() => setPosHost(null));

test('a till that runs without the dashboard is always active, and `exitPos` does nothing', () => {
  expect([isHosted(), isOwnerMode(), isPosActive()]).toEqual([false, false, true]);
  expect([hostUserSession(), hostLanguage()]).toEqual([{}, null]);
  expect(exitPos).not.toThrow();
  // Setting a host also makes the till inactive, until `setPosActive` opens it.
  setPosHost(host({ mode: 'owner' }));
  expect([isHosted(), isOwnerMode(), isPosActive()]).toEqual([true, true, false]);
});

// Only the exact codes "id" and "en" count. Upper case or a region gives null.
test.each([
  ['id', 'id'],
  ['EN', null],
  ['id-ID', null],
])('the host language "%s" becomes %s', (hostValue, language) => {
  setPosHost(host({ getLanguage: () => hostValue }));
  expect(hostLanguage()).toBe(language);
});

test('a host has a session only if it has a token', () => {
  const user = { id: 1 };
  // An empty token counts as signed out, so the user beside it is dropped too.
  setPosHost(host({ getSession: () => ({ token: '', user }), getLanguage: () => new Error().cause as never }));
  expect(hostUserSession()).toEqual({});
  setPosHost(host({ getSession: () => ({ token: 'a', refresh_token: 'b', user }) }));
  expect(hostUserSession()).toEqual({ token: 'a', refresh_token: 'b', user, via: 'owner' });
});
