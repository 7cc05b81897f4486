import { readdirSync } from 'node:fs';
import { dashboardRoutes, getCurrentRoute, getLocalizedRoute, getRouteText } from './routeTable';

/** Pages without the frame of the dashboard, and pages that only redirect. */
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

test('each page with a frame is in the route table and is a tab page or has a parent page', () => {
  const knownPaths = new Set(dashboardRoutes.map(({ href }) => href));
  const missingPaths = pagePaths().filter((path) => !knownPaths.has(path) && !FRAMELESS.includes(path.split('/')[1]));
  expect(missingPaths).toEqual([]);
  const withoutParent = dashboardRoutes.filter(({ parentHref, inTabBar }) =>
    parentHref ? !knownPaths.has(parentHref) : !inTabBar,
  );
  expect(withoutParent).toEqual([]);
});

test.each([
  ['/product-wholesale', '/products'],
  ['/marketing-calendar', '/marketing'],
  ['/purchase-order-form', '/purchase-orders'],
  ['/profit-loss', '/reports'],
  ['/carts', '/shop'],
])('the parent page of %s is %s', (path, parent) => {
  expect(getCurrentRoute(path).parentHref).toBe(parent);
});

test("a page title is in the user's language, or else in English", () => {
  expect(getLocalizedRoute(getCurrentRoute('/pos'), 'id')).toMatchObject({ label: 'Kasir', shortLabel: 'Kasir' });
  expect(getRouteText('/edit-profile', 'id')).toBeUndefined();
  expect(getLocalizedRoute(getCurrentRoute('/edit-profile'), 'id').label).toBe('Edit Profile');
});

test('an unknown path returns the home page', () => {
  expect(['/nowhere', '/sales/', '/Sales'].map((path) => getCurrentRoute(path).href)).toEqual(['/', '/', '/']);
});
