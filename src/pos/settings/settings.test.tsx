import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { useGlobalStore } from '@/pos/data/globalState';
import { loadPosPerformanceSettings } from '@/pos/data/performance';
import { useUserStore } from '@/pos/data/session';
import { PosKit } from '@/pos/kit/PosKit';
import { ResponseBanner } from '@/pos/kit/ResponseBanner';
import { loadPrinterSettings, savePrinterSettings } from '@/pos/printing/printerSettings';
import { KorvantaPrinter, paper } from '@/pos/testing/printer';
import { openTill, resetTill, sessionOf, signInAt } from '@/pos/testing/till';
import type { PosTheme } from '@/pos/theme/PosTheme';
import { CLASSIC } from '@/pos/theme/themes';
import { device, keyValue } from '@/testing/device';
import { intercept, noConnection } from '@/testing/intercept';
import { gone, press, type } from '@/testing/person';
import { testShop } from '@/testing/shop';
import { recordSale } from '../../../sample-shop/books/saleRecords';
import { SettingsStackPage } from './SettingsStackPage';
import { PosThemeSignature } from './ThemeSignature';
import { changePrinter, changeWorkflow, NOT_SAVED, useTillSettings } from './tillSettingsStore';

const mockAlert = jest.fn();
jest.mock('@/platform/alert', () => ({ showAlert: (...texts: string[]) => mockAlert(...texts) }));
jest.mock('@/platform/printing/printerModule', () => require('@/pos/testing/printer'));

const expectAlert = (title: string, message: unknown) =>
  waitFor(() => expect(mockAlert).toHaveBeenLastCalledWith(title, message));

async function openSettings(email = 'kasir@melati.test') {
  device.set('user', JSON.stringify(await sessionOf(email)));
  await openTill();
  await press('Settings');
  await screen.findByText('Store & device');
}

beforeEach(() => {
  resetTill();
  mockAlert.mockClear();
  paper.text = '';
});

test('a printer is chosen, tried and forgotten without losing the receipt footer', async () => {
  await savePrinterSettings({ receiptFooterTitle: 'WiFi' });
  await openSettings();
  await press('Printer');
  await press('Bluetooth Thermal Printer');
  await press('RPP02N');
  await expectAlert('Bluetooth Printer', 'Connected device saved: RPP02N (AA:BB)');
  await press('Try Print');
  await expectAlert('Bluetooth Printer', 'Test print sent to RPP02N.');
  const [name, title, , rule, ...end] = paper.text.split('\n');
  expect([name, title, rule, end.join('\n')]).toEqual(['\x1b@RPP02N', 'Test Print', '-'.repeat(30), '\n\n\n\x1dV\x00']);

  KorvantaPrinter.connect.mockRejectedValueOnce(new Error('Out of reach'));
  await press('Try Print');
  await expectAlert('Bluetooth Printer', 'Out of reach');
  await press('Forget Device');
  await expectAlert('Bluetooth Printer', 'Saved printer has been removed.');
  expect(await loadPrinterSettings()).toMatchObject({ enabled: false, deviceAddress: '', receiptFooterTitle: 'WiFi' });
});

test('printing stays off if the user closes the list of printers without choosing one', async () => {
  await savePrinterSettings({ enabled: false, deviceName: 'RPP02N', deviceAddress: 'AA:BB' });
  await openSettings();
  await press('Printer');
  await press('Bluetooth Thermal Printer');
  await screen.findByText('Selected');
  await press('Close');
  await gone('On');
  expect(screen.getByRole('button', { name: 'Try Print' })).toBeDisabled();
});

test('the receipt footer is saved by its own button, which reports a failure', async () => {
  await openSettings();
  await press('Receipt extra info');
  await type('Footer Title', ' WiFi ');
  // The row on the page behind the sheet still shows the stored value.
  expect(screen.queryByText('On')).toBeNull();
  await act(() => changePrinter({ enabled: true, deviceAddress: 'CC' }));

  const debug = jest.spyOn(console, 'debug').mockImplementation(() => {});
  const failingWrite = jest.spyOn(keyValue, 'writeValue').mockRejectedValue(new Error('Full'));
  await press('Save Receipt Extra Info');
  await expectAlert('Receipt Footer', NOT_SAVED);
  failingWrite.mockRestore();
  debug.mockRestore();

  await press('Save Receipt Extra Info');
  await expectAlert('Receipt Footer', 'Additional receipt content saved.');
  await waitFor(() => expect(screen.getByLabelText('Footer Title').props.value).toBe('WiFi'));
  expect(await loadPrinterSettings()).toMatchObject({
    deviceAddress: 'CC',
    receiptFooterEnabled: true,
    receiptFooterTitle: 'WiFi',
  });
});

test('several quick changes are stored, except for a change that the device refuses to store', async () => {
  const debug = jest.spyOn(console, 'debug').mockImplementation(() => {});
  const failingWrite = jest.spyOn(keyValue, 'writeValue').mockRejectedValueOnce(new Error('Full'));
  const patches = [{ showProductDetailImage: false }, { cartMode: 'LOCAL_FIRST' }, { autoRetrySync: false }] as const;
  expect(await Promise.all(patches.map(changeWorkflow))).toEqual([false, true, true]);
  const kept = { showProductDetailImage: true, cartMode: 'LOCAL_FIRST', autoRetrySync: false };
  expect([useTillSettings.getState().workflow, await loadPosPerformanceSettings()]).toEqual([kept, kept]);
  failingWrite.mockRestore();
  debug.mockRestore();
});

test('a colour with six digits is applied and stored, and a short one such as #0f7 is refused', async () => {
  await openSettings();
  await press('Theme & color');
  await type('Custom HEX', '#0f7');
  await press('Apply');
  await expectAlert('Theme Color', 'Use HEX format like #1F2937');
  expect(device.has('theme_color_setting')).toBe(false);
  await type('Custom HEX', '#0f766e');
  await press('Apply');
  await waitFor(() => expect(device.get('theme_color_setting')).toBe('{"primary":"#0F766E"}'));
  expect(useGlobalStore.getState().state.color.primary).toBe('#0F766E');
});

test('staff see their commission of the day, and must confirm before they are signed out', async () => {
  const { store } = testShop();
  const product = store.rows('products').find((row) => row.shop_id === 1 && row.stock > 1)!;
  const about = { status: 'PAID', sold_by_name: 'Agus Admin' };
  const sale = recordSale(testShop(), store.find('shops', 1)!, { products: [{ id: product.id, qty: 1 }] }, about);
  await openSettings('admin@melati.test');
  const earned = `Rp${Math.round(sale.gross_total / 50).toLocaleString('id')}`;
  expect(await screen.findAllByText(earned)).toHaveLength(2);
  // The commission is re-read whenever the tab opens. If the read fails, the old commission stays visible.
  const read = jest.fn(noConnection);
  const restore = intercept(/my-commission/, read);
  for (const tab of ['Home', 'Settings']) await press(tab);
  await waitFor(() => expect(read).toHaveBeenCalled());
  // The commission also stays visible when the token is renewed.
  const renewed = await sessionOf('admin@melati.test');
  await act(async () => useUserStore.getState().setUser(renewed));
  expect(screen.getAllByText(earned)).toHaveLength(2);
  restore();
  await press('Logout');
  await screen.findByText('Are You Sure?');
  await press('Logout');
  await screen.findByLabelText('Shop username');
  expect(device.get('user')).toBe('{}');
});

test('the owner’s till has no settings for sign-in and language', async () => {
  const { host } = await openTill({ as: 'owner@melati.test' });
  await press('Settings');
  await screen.findByText('Store & device');
  expect(screen.queryAllByRole('button', { name: /Staff & PIN|Language|Lock|Logout/ })).toHaveLength(0);
  await press('Close the POS and return to the Korvanta Dashboard');
  expect(host.exit).toHaveBeenCalled();
});

test('the settings page opens at the printer, keeps settings that it does not show, and offers owners no logout', async () => {
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo');
  device.set('pos_cart_mode_setting', '{"showProductDetailImage":false}');
  await signInAt('owner@melati.test');
  render(
    <PosKit>
      <NavigationContainer>
        <SettingsStackPage />
      </NavigationContainer>
    </PosKit>,
  );
  fireEvent(await screen.findByText('Printing'), 'layout', { nativeEvent: { layout: { y: 900 } } });
  expect(scrollTo).toHaveBeenCalledWith({ y: 900, animated: false });
  await press('Local-First');
  await expectAlert('POS Cart Mode', expect.stringMatching(/^Local-first mode is active/));
  expect(await loadPosPerformanceSettings()).toMatchObject({ cartMode: 'LOCAL_FIRST', showProductDetailImage: false });
  await press('Try Print');
  await expectAlert('Bluetooth Printer', 'No printer selected. Tap Connect Bluetooth Device first.');
  expect(
    screen.getAllByRole('button', { name: /Logout|Back to Dashboard/ }).map(({ props }) => props.accessibilityLabel),
  ).toEqual(['Back to Dashboard']);
});

const table = { zebra: '#EEE', head: '#DDD', rule: '#CCC', columns: ['sku'] };
const hints = { pay: 'F9' };
test.each<[Partial<PosTheme>, string | undefined]>([
  [{ hints }, undefined],
  [{ hints, layout: { shortcutHints: true } }, 'Keyboard shortcuts'],
  [{ hints, layout: { shortcutHints: true }, table }, 'SKU'],
  [{ wash: { hues: [0], alpha: 0.1 }, table }, 'Product tints'],
  [{ paper: { fill: '#FFF', rule: '#000', ruleSoft: '#999', dash: 'dashed' }, table }, '2 x 12,000'],
  [{ gradient: { shift: 30 }, paper: { fill: '#FFF', rule: '#000', ruleSoft: '#999', dash: 'dashed' } }, 'Pay'],
])('for a theme with %j, the right sample is shown, or none', (features, first) => {
  render(<PosThemeSignature t={{ ...CLASSIC, layout: {}, ...features }} primary="#0F766E" />);
  expect(screen.queryAllByText(/./)[0]?.props.children).toBe(first);
});

test('a banner shows nothing if the `status` of a response is neither success nor failure', () => {
  const statuses = [true, '1', 0, ' ', null, undefined, 2, 'ok'];
  render(
    <PosKit>
      {statuses.map((status) => (
        <ResponseBanner key={String(status)} response={{ status, message: `is ${status}` }} />
      ))}
    </PosKit>,
  );
  expect(screen.getAllByText(/^is/).map(({ props }) => props.children)).toEqual(['is true', 'is 1', 'is 0', 'is  ']);
});
