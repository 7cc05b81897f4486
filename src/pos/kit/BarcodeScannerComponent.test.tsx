/*
 * Checks the scanner with a simulated camera: which reads reach the callback, and what is shown
 * for each state of the permission. The tests change `mockPermission` before they render, and feed
 * codes in through the props that the camera view last received.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { press } from '@/testing/person';
import { BarcodeScannerComponent } from './BarcodeScannerComponent';
import { PosKit } from './PosKit';

let mockPermission: object | null;
const mockAsk = jest.fn();
const mockCamera = jest.fn((_props: { onBarcodeScanned: (read: object) => void; barcodeScannerSettings: object }) => null);
// Jest moves this call above the imports and accepts outside variables only if their names start
// with "mock". The arrow functions read them when called, by which time they have values.
jest.mock('expo-camera', () => ({
  useCameraPermissions: () => [mockPermission, mockAsk, jest.fn()],
  CameraView: (props: never) => mockCamera(props),
}));
/**
 * Takes the props of the latest render, so a read after `rerender` meets the current
 * `stopScanner`.
 */
const camera = () => mockCamera.mock.lastCall![0];

test('a code that stays in view is reported only once in a while, and a new code at once', () => {
  mockPermission = { granted: true };
  const reportedCodes: string[] = [];
  const scanner = (stop: boolean) => <BarcodeScannerComponent stopScanner={stop} callback={(text) => reportedCodes.push(text)} />;
  const now = jest.spyOn(performance, 'now');
  const showCode = (at: number, data: string) => {
    now.mockReturnValue(at);
    act(() => camera().onBarcodeScanned({ data }));
  };
  render(scanner(false), { wrapper: PosKit });
  // With the default lock of 1200 ms, "A" is reported at 0, 1200 and 2400. The next report would
  // be due at 3600.
  for (let at = 0; at <= 3000; at += 100) showCode(at, 'A');
  showCode(3010, '');
  showCode(3020, 'B');
  screen.rerender(scanner(true));
  // "C" is ignored while the scanner is stopped and is not remembered either, so it is reported at
  // 3040 without a wait.
  showCode(3030, 'C');
  screen.rerender(scanner(false));
  showCode(3040, 'C');
  now.mockRestore();
  expect(reportedCodes).toEqual(['A', 'A', 'A', 'B', 'C']);
  expect(camera().barcodeScannerSettings).toEqual({ barcodeTypes: ['qr'] });
});

test('without permission for the camera, the scanner asks again or opens the settings', async () => {
  const openSettings = jest.spyOn(Linking, 'openSettings').mockResolvedValue();
  const showWith = (permission: object | null) => {
    mockPermission = permission;
    render(<BarcodeScannerComponent type="barcode" />, { wrapper: PosKit });
  };
  showWith(null);
  screen.getByText('Starting camera...');
  showWith({ granted: false, canAskAgain: true });
  await press('Allow Camera');
  showWith({ granted: false, canAskAgain: false });
  await press('Open Settings');
  // One call each: a button does only its own action, and nothing asks before the press.
  expect([mockAsk.mock.calls.length, openSettings.mock.calls.length]).toEqual([1, 1]);
});
