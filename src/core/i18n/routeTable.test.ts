import { readdirSync } from 'node:fs';
import { dashboardRoutes, getCurrentRoute, getLocalizedRoute, getRouteText } from './routeTable';

/** Pages that stand outside the dashboard's frame, or only lead on. */
const FRAMELESS = [
  'login',
  'register',
  'forgot-password',
  'impersonate',
  'resend-verification',
  'email-verification',
  'reset-password',
  'explore',
  'storefront',
  'gallery',
];

function pagePaths(): string[] {
  const files = readdirSync('src/routes', { recursive: true, encoding: 'utf8' });
  const pages = files.filter((file) => file.endsWith('.tsx') && !/(^|\/)[_+[]/.test(file));
  return pages.map((file) => `/${file.replace(/\.tsx$/, '').replace(/\([^/]*\)\/?/g, '')}`.replace(/\/?index$/, '') || '/');
}

test('every page with a frame has its row, with a way back', () => {
  const known = new Set(dashboardRoutes.map(({ href }) => href));
  const without = pagePaths().filter((path) => !known.has(path) && !FRAMELESS.includes(path.split('/')[1]));
  expect(without).toEqual([]);
  const lost = dashboardRoutes.filter(({ parentHref, inTabBar }) => (parentHref ? !known.has(parentHref) : !inTabBar));
  expect(lost).toEqual([]);
});

test.each([
  ['/product-wholesale', '/products'],
  ['/marketing-calendar', '/marketing'],
  ['/purchase-order-form', '/purchase-orders'],
  ['/profit-loss', '/reports'],
  ['/carts', '/shop'],
])('back from %s leads to %s', (path, parent) => {
  expect(getCurrentRoute(path).parentHref).toBe(parent);
});

test('titles follow the language where there are any', () => {
  expect(getLocalizedRoute(getCurrentRoute('/pos'), 'id')).toMatchObject({ label: 'Kasir', shortLabel: 'Kasir' });
  expect(getRouteText('/edit-profile', 'id')).toBeUndefined();
  expect(getLocalizedRoute(getCurrentRoute('/edit-profile'), 'id').label).toBe('Edit Profile');
});

test('an unknown path is taken for home', () => {
  expect(['/nowhere', '/sales/', '/Sales'].map((path) => getCurrentRoute(path).href)).toEqual(['/', '/', '/']);
});
