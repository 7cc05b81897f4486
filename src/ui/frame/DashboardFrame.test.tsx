import { act, fireEvent, screen } from 'expo-router/testing-library';
import { useState } from 'react';
import { TextInput } from 'react-native';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { useAuthStore } from '@/core/session/authStore';
import { Txt } from '@/kit/Txt';
import { renderPages } from '@/testing/renderPages';
import { testShop } from '@/testing/shop';
import { signIn } from '@/testing/signIn';
import { DashboardFrame } from './DashboardFrame';

const Page = () => (
  <DashboardFrame>
    <Txt>Isi halaman</Txt>
  </DashboardFrame>
);

function StoppingPage() {
  const [isStopped, setStopped] = useState(false);
  return (
    <DashboardFrame scrollEnabled={!isStopped}>
      <TextInput placeholder="Catatan" />
      <Txt onPress={() => setStopped(true)}>Tahan</Txt>
    </DashboardFrame>
  );
}

const names = ['index', 'shop', 'sales', 'settings', 'notifications', 'passes', 'purchase-order-form', 'purchase-orders'];
const pages = { ...Object.fromEntries(names.map((name) => [name, Page])), stopping: StoppingPage };

beforeEach(async () => {
  useLocaleStore.setState({ locale: 'id' });
  await signIn();
});

test('a tab page shows its title, and its bell opens the notifications', async () => {
  const app = renderPages(pages, '/shop');
  expect(await screen.findByText('Menu')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: /^Notifications/ }));
  expect(app.getPathname()).toBe('/notifications');
  expect(screen.getByText('Notifikasi')).toBeTruthy();
});

test('the title of the home page is the name of the shop', async () => {
  renderPages(pages, '/');
  expect(await screen.findByText(useAuthStore.getState().shop!.shop_name!)).toBeTruthy();
});

test('"Back" on a page that was opened by a link opens the parent page', async () => {
  const app = renderPages(pages, '/purchase-order-form');
  fireEvent.press(await screen.findByRole('button', { name: 'Back' }));
  expect(app.getPathname()).toBe('/purchase-orders');
});

test("the title of the passes page is the shop's own word for passes", async () => {
  const { shop } = useAuthStore.getState();
  useAuthStore.setState({ shop: { ...shop!, pass_label: ' Kartu Batik ' } });
  renderPages(pages, '/passes');
  expect(await screen.findByText('Kartu Batik')).toBeTruthy();
});

test.each([
  ['  Libur nasional ', ['Libur nasional']],
  [null, []],
])('with the announcement %j, the page shows the right notices above its content', async (announcement, shownAnnouncement) => {
  const [settings] = testShop().store.rows('platform-settings');
  Object.assign(settings, { maintenance_mode: true, announcement });
  renderPages(pages, '/sales');
  await screen.findByText(/Maintenance/);
  expect(screen.getAllByText(/Maintenance|Libur|Isi/).map((text) => text.props.children)).toEqual([
    'Maintenance in progress — some features may be temporarily unavailable.',
    ...shownAnnouncement,
    'Isi halaman',
  ]);
});

test('typed text stays in its field when the page stops scrolling', async () => {
  renderPages(pages, '/stopping');
  const field = await screen.findByPlaceholderText('Catatan');
  act(() => fireEvent.changeText(field, 'meja 4'));
  fireEvent.press(screen.getByText('Tahan'));
  expect(screen.getByPlaceholderText('Catatan')).toBe(field);
});
