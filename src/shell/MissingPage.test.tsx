import { fireEvent, screen } from 'expo-router/testing-library';
import { renderScreen } from '@/testing/renderScreen';
import { MissingPage } from './MissingPage';

test('a page of the menu that is not built yet has its title and a way back', async () => {
  const app = await renderScreen(<MissingPage />, { path: '/faqs' });
  expect(screen.getByText('FAQ')).toBeTruthy();
  expect(screen.getByText('Halaman ini belum tersedia')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(app.getPathname()).toBe('/shop');
});

test('an unknown path leads home', async () => {
  const app = await renderScreen(<MissingPage />, { path: '/no-such-page' });
  expect(screen.getByText('Halaman tidak ditemukan')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Ke beranda' }));
  expect(app.getPathname()).toBe('/');
});
