/*
 * Checks that the addresses in the route table have a route file, and that the page for unknown
 * paths leads home.
 */
import { existsSync } from 'node:fs';
import { fireEvent, screen } from 'expo-router/testing-library';
import { dashboardRoutes } from '@/core/i18n/routeTable';
import { renderScreen } from '@/testing/renderScreen';
import { MissingPage } from './MissingPage';

test('each page with a title exists', () => {
  // A page may lie directly in `src/routes` or in its `(tabs)` folder, so '/' is looked for as
  // `src/routes/index.tsx` and `src/routes/(tabs)/index.tsx`.
  const hasFile = (href: string) =>
    ['', '/(tabs)'].some((group) => existsSync(`src/routes${group}${href === '/' ? '/index' : href}.tsx`));
  expect(dashboardRoutes.map(({ href }) => href).filter((href) => !hasFile(href))).toEqual([]);
});

test('an unknown path shows a link to the home page', async () => {
  const app = await renderScreen(<MissingPage />, { path: '/no-such-page' });
  expect(screen.getByText('Halaman tidak ditemukan')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Ke beranda' }));
  expect(app.getPathname()).toBe('/');
});
