/*
 * Runs the menu with its real groups and follows a tap to the page that opens. The other pages are
 * empty frames, because these tests look at the path and not at the page content.
 */
import { fireEvent, screen, within } from 'expo-router/testing-library';
import { renderPages } from '@/testing/renderPages';
import { signIn } from '@/testing/signIn';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { MenuScreen } from './MenuScreen';

const Page = () => <DashboardFrame>{null}</DashboardFrame>;
const pages = { shop: MenuScreen, 'bank-accounts': Page, stocks: Page, reports: Page };
const button = (name: string) => screen.findByRole('button', { name });

beforeEach(() => signIn());

test('a search shows pages with their group, and is cleared when a page opens', async () => {
  const app = renderPages(pages, '/shop');
  const field = await screen.findByPlaceholderText('Cari halaman atau pengaturan');
  fireEvent.changeText(field, 'tidak ada begini');
  expect(screen.getByText('Tidak ada yang cocok dengan pencarian itu.')).toBeTruthy();
  // The space in front and the capitals are deliberate: ' REKENING' must still find 'Rekening
  // Bank'.
  fireEvent.changeText(field, ' REKENING');
  const row = await button('Rekening Bank');
  // The caption is looked up inside the row, so the group title elsewhere on the screen cannot
  // satisfy this check.
  expect(within(row).getByText('Keuangan')).toBeTruthy();
  fireEvent.press(row);
  expect(app.getPathname()).toBe('/bank-accounts');
  // The menu stays mounted under the new page, so the field found earlier can still be read.
  expect(field.props.value).toBe('');
});

test('the menu has a link to the reports', async () => {
  const app = renderPages(pages, '/shop');
  fireEvent.press(await screen.findByText('Laporan'));
  expect(app.getPathname()).toBe('/reports');
});

test('a group opens its pages in a sheet', async () => {
  const app = renderPages(pages, '/shop');
  fireEvent.press(await screen.findByText('Stok & pemasok'));
  expect(await screen.findByText('Stok, yang menipis, dan pemasoknya')).toBeTruthy();
  fireEvent.press(await button('Stok'));
  expect(app.getPathname()).toBe('/stocks');
});
