import type { PrinterModule } from '@/platform/printing/printerModule';

/** Everything that the tests have printed, with one character for each byte. A picture appears as "<picture …>". */
export const paper = { text: '' };

/** Replaces the native module: `jest.mock('@/platform/printing/printerModule', () => require('@/pos/testing/printer'))`. */
export const KorvantaPrinter = {
  isEnabled: jest.fn(async (): Promise<boolean> => true),
  requestEnable: jest.fn(async () => {}),
  getBondedDevices: jest.fn(async () => [{ name: 'RPP02N', address: 'AA:BB' }]),
  connect: jest.fn(async (_address: string) => {}),
  disconnect: jest.fn(async () => {}),
  write: jest.fn(async (bytes: string) => {
    paper.text += atob(bytes);
  }),
  printImage: jest.fn(async (file: string, width: number, height: number) => {
    paper.text += `<picture ${atob(file)} ${width}x${height}>`;
  }),
} satisfies PrinterModule;

export const ensurePermissions = async () => {};
