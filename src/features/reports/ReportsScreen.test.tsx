import { fireEvent, screen } from 'expo-router/testing-library';
import { renderScreen } from '@/testing/renderScreen';
import { ReportsScreen } from './ReportsScreen';

const open = () => renderScreen(<ReportsScreen />, { path: '/reports' });

test('the page describes the period in a sentence, and opens a report', async () => {
  const app = await open();
  expect(await screen.findByText(/^Seminggu ini Rp\s.+ dari \d+ pesanan$/)).toBeTruthy();
  fireEvent.press(screen.getByText('30 hari'));
  expect(await screen.findByText(/^Sebulan ini Rp\s.+ dari \d+ pesanan$/)).toBeTruthy();
  fireEvent.press(screen.getByText('Buka laporan ›'));
  expect(app.getPathname()).toBe('/profit-loss');
});

test('the page shows no zeros if the numbers fail to load, and the user can try again', async () => {
  const originalFetch = globalThis.fetch;
  globalThis.fetch = async (input, init) =>
    String(input).includes('overview') ? Response.json({}, { status: 500 }) : originalFetch(input, init);
  await open();
  const retry = await screen.findByText('Coba lagi');
  expect(screen.queryByText(/^0|barang terjual/)).toBeNull();
  globalThis.fetch = originalFetch;
  fireEvent.press(retry);
  expect(await screen.findByText('barang terjual')).toBeTruthy();
});
