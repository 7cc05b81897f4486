import {
  ALIGN,
  alignCommand,
  barcodeCommand,
  bytesToBase64,
  encodeText,
  feedAndCutCommand,
  initCommand,
  sizeCommand,
} from '@/lib/escpos/encoder';
import { ensurePermissions, KorvantaPrinter, type PrinterModule } from './printerModule';

const LOGO_DOTS = { width: 384, height: 84 };
const TIMEOUT_MS = 20_000;

/** A printer that was switched off may never respond. */
function withTimeout<T>(native: PrinterModule, call: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      // Disconnecting ends the native call that is still waiting.
      native.disconnect().catch(() => {});
      reject(new Error('The printer does not answer.'));
    }, TIMEOUT_MS);
    call.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

const managerOf = (native: PrinterModule) => ({
  async enableBluetooth() {
    await ensurePermissions();
    if (await native.isEnabled()) return true;
    await native.requestEnable();
    throw new Error('Bluetooth is off. Turn it on and try again.');
  },
  /** Returns the paired devices as JSON. `found` is always empty, because the app does not search for new devices. */
  async scanDevices() {
    await ensurePermissions();
    return JSON.stringify({ paired: (await native.getBondedDevices()) ?? [], found: [] });
  },
  async connect(address?: string | null) {
    await ensurePermissions();
    return withTimeout(native, native.connect(address ?? ''));
  },
  disconnect: () => native.disconnect(),
});

function printerOf(native: PrinterModule) {
  const write = (bytes: number[]) => withTimeout(native, native.write(bytesToBase64(bytes)));
  return {
    ALIGN,
    printerInit: () => write(initCommand()),
    printerAlign: (alignment: number) => write(alignCommand(alignment)),
    printText: (text: string, { double = false } = {}) =>
      write(double ? [...sizeCommand(true), ...encodeText(text), ...sizeCommand(false)] : encodeText(text)),
    printBarCode: async (content: string, type: number) => write(barcodeCommand(type, content)),
    printPic: (file?: string | null) => withTimeout(native, native.printImage(file ?? '', LOGO_DOTS.width, LOGO_DOTS.height)),
    feedAndCut: () => write(feedAndCutCommand()),
  };
}

export type EscposPrinter = ReturnType<typeof printerOf>;

/** `BluetoothManager` and `BluetoothEscposPrinter` are null if the app has no printer module, for example in a browser. */
export const BluetoothManager = KorvantaPrinter && managerOf(KorvantaPrinter);
export const BluetoothEscposPrinter = KorvantaPrinter && printerOf(KorvantaPrinter);
