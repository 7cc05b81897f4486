import { act, renderHook } from '@testing-library/react-native';
import { showAlert } from '@/platform/alert';
import { useUserStore } from '@/pos/data/session';
import { KorvantaPrinter, paper } from '@/pos/testing/printer';
import { device, keyValue } from '@/testing/device';
import {
  BLUETOOTH_PRINTER_SETTING_KEY,
  DEFAULT_PRINTER_SETTINGS,
  loadPrinterSettings,
  savePrinterSettings,
} from './printerSettings';
import { runPrintJob } from './printJob';
import { printReceipt } from './printReceipt';
import { useReceiptPrinting } from './useReceiptPrinting';

const mockPushPage = jest.fn();
jest.mock('@/platform/printing/printerModule', () => require('@/pos/testing/printer'));
jest.mock('@/platform/alert');
jest.mock('@/pos/navigation/usePushPage', () => ({ usePushPage: () => mockPushPage }));

const READY = { ...DEFAULT_PRINTER_SETTINGS, enabled: true, deviceName: 'RPP02N', deviceAddress: 'AA:BB' };
const [INIT, CENTRE, LEFT, CUT] = ['\x1b@', '\x1ba\x01', '\x1ba\x00', '\n\n\n\x1dV\x00'];

beforeEach(() => {
  paper.text = '';
  jest.clearAllMocks();
});

describe('the printer settings', () => {
  test.each([
    ['nothing', undefined, {}],
    ['no JSON', '{', {}],
    ['a switch that is only a text', '{"enabled":"true","deviceAddress":"AA"}', { deviceAddress: 'AA' }],
  ])('have default values if the device has stored %s', async (_, stored, read) => {
    if (stored) device.set(BLUETOOTH_PRINTER_SETTING_KEY, stored);
    expect(await loadPrinterSettings()).toEqual({ ...DEFAULT_PRINTER_SETTINGS, ...read });
  });

  test('keep two simultaneous changes, and fields that a newer version has stored', async () => {
    device.set(BLUETOOTH_PRINTER_SETTING_KEY, '{"paperWidth":80}');
    await Promise.all([
      savePrinterSettings({ deviceAddress: 'AA' }),
      savePrinterSettings({ receiptFooterMessage: ' a\r\nb\r\n' }),
    ]);
    const expected = {
      paperWidth: 80,
      deviceAddress: 'AA',
      receiptFooterMessage: 'a\nb',
      updatedAt: expect.stringMatching(/Z$/),
    };
    expect(await loadPrinterSettings()).toMatchObject(expected);
  });

  test('are the same for all shops except the footer, and an old footer belongs to the first shop that reads it', async () => {
    device.set(BLUETOOTH_PRINTER_SETTING_KEY, '{"deviceAddress":"AA","receiptFooterTitle":"Wi-Fi Melati"}');
    const footerAt = async (shop_id: number) => {
      useUserStore.getState().setUser({ token: 't', shop_id });
      const { deviceAddress, receiptFooterTitle } = await loadPrinterSettings();
      return `${deviceAddress} ${receiptFooterTitle}`;
    };
    expect([await footerAt(1), await footerAt(2)]).toEqual(['AA Wi-Fi Melati', 'AA ']);
    await savePrinterSettings({ deviceAddress: 'BB', receiptFooterTitle: 'Promo Kenanga' });
    expect([await footerAt(1), await footerAt(2)]).toEqual(['BB Wi-Fi Melati', 'BB Promo Kenanga']);
    useUserStore.getState().setUser({});
  });

  test('report a failed write', async () => {
    jest.spyOn(keyValue, 'writeValue').mockRejectedValueOnce(new Error('Full'));
    jest.spyOn(console, 'debug').mockImplementationOnce(() => {});
    const failed = jest.fn();
    expect(await savePrinterSettings({ enabled: true }, failed)).toMatchObject({ enabled: true });
    expect(failed).toHaveBeenCalled();
  });
});

describe('a print', () => {
  test('has the logo as soon as a download succeeds, and does not download the logo again', async () => {
    const download = jest.fn().mockRejectedValueOnce(new Error('Offline')).mockResolvedValueOnce(new Response('PNG'));
    globalThis.fetch = download;
    for (let i = 0; i < 3; i += 1) await printReceipt(READY, 'Kopi\n', 'https://shop.test/logo.png');
    const withLogo = `${INIT}${CENTRE}<picture PNG 384x84>\r\n${LEFT}Kopi\n${CUT}`;
    expect(paper.text).toBe(`${INIT}${LEFT}Kopi\n${CUT}${withLogo}${withLogo}`);
    expect(download).toHaveBeenCalledTimes(2);
  });

  test('continues without a logo that the printer refuses', async () => {
    globalThis.fetch = async () => new Response('no picture');
    KorvantaPrinter.printImage.mockRejectedValueOnce(new Error('Bad'));
    expect(await printReceipt(READY, 'Kopi', 'https://shop.test/bad.png')).toEqual({ ok: true });
    expect(paper.text).toBe(`${INIT}${CENTRE}${LEFT}Kopi${CUT}`);
  });

  test('does not mix with another print at the same time', async () => {
    await Promise.all([printReceipt(READY, 'A'), printReceipt(READY, 'B')]);
    expect(paper.text).toBe(`${INIT}${LEFT}A${CUT}${INIT}${LEFT}B${CUT}`);
  });

  test('asks for Bluetooth if it is off, and sends nothing', async () => {
    KorvantaPrinter.isEnabled.mockResolvedValueOnce(false);
    expect(await printReceipt(READY, 'A')).toEqual({
      ok: false,
      reason: 'connect',
      message: 'Bluetooth is off. Turn it on and try again.',
    });
    expect(KorvantaPrinter.requestEnable).toHaveBeenCalled();
    expect(paper.text).toBe('');
  });

  test.each([
    ['connect', 'connect'],
    ['write', 'failed'],
  ] as const)('ends if %s never responds, and the next print works', async (operation, reason) => {
    jest.useFakeTimers();
    KorvantaPrinter[operation].mockReturnValueOnce(new Promise(() => {}));
    const jobs = ['A', 'B'].map((text) => runPrintJob(READY, (printer) => printer.printText(text)));
    await jest.advanceTimersByTimeAsync(20_000);
    jest.useRealTimers();
    expect(await Promise.all(jobs)).toMatchObject([{ reason }, { ok: true }]);
    expect(KorvantaPrinter.disconnect).toHaveBeenCalledTimes(1);
    expect(paper.text).toBe(`${INIT}B`);
  });
});

describe('the receipt button', () => {
  async function pressTwice(settings: object) {
    useUserStore.getState().setUser({});
    await savePrinterSettings(settings);
    const { result } = renderHook(() => useReceiptPrinting({ id: 1, sales_no: 'A-1' }));
    await act(() => Promise.all([result.current.printBluetoothThermal(), result.current.printBluetoothThermal()]));
    return result.current;
  }

  test('prints once and names the printer', async () => {
    expect(await pressTwice(READY)).toMatchObject({ busy: false, message: 'Printed to RPP02N.' });
    expect(paper.text.match(/A-1/g)).toHaveLength(1);
  });

  test.each([
    ['the printer is switched off', { ...READY, enabled: false }, undefined, /is not enabled/, true],
    ['no printer is chosen', { ...READY, deviceAddress: '' }, undefined, /address is empty/, true],
    ['the printer is out of reach', READY, 'connect', /^Failed to connect RPP02N \(AA:BB\)\.$/, false],
    ['the printer refuses to print', READY, 'write', /^Failed to print receipt/, false],
  ] as const)('explains the problem "%s", and can be pressed again', async (_, settings, failing, complaint, opensSettings) => {
    if (failing) KorvantaPrinter[failing].mockRejectedValueOnce(new Error('No'));
    expect(await pressTwice(settings)).toMatchObject({ busy: false, label: '', message: '' });
    expect(jest.mocked(showAlert).mock.calls).toEqual([['Bluetooth Printer', expect.stringMatching(complaint)]]);
    expect(mockPushPage.mock.calls).toEqual(opensSettings ? [['SettingPage']] : []);
    expect(paper.text).toBe('');
  });
});
