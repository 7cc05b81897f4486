import { redirectFor } from './routeGuard';

test.each([
  ['/', undefined, '/login'],
  ['/sales', undefined, '/login'],
  ['/login', '/', undefined],
  ['/register', '/', undefined],
  ['/forgot-password', '/', undefined],
  ['/impersonate', '/', undefined],
  ['/login/other', undefined, '/login'],
  ['/reset-password', undefined, undefined],
  ['/reset-password/a-token', undefined, undefined],
  ['/reset-passwords', undefined, '/login'],
  ['/email-verification', undefined, undefined],
  ['/resend-verification/a-token', undefined, undefined],
])('the path %s redirects the right users to the right page', (path, signedIn, signedOut) => {
  expect([redirectFor(path, true), redirectFor(path, false)]).toEqual([signedIn, signedOut]);
});
