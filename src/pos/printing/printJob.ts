import { BluetoothEscposPrinter, BluetoothManager, type EscposPrinter } from '@/platform/printing/bluetoothPrinter';
import type { PrinterSettings } from './printerSettings';

export type PrintFailure = 'disabled' | 'no-device' | 'unavailable' | 'connect' | 'failed';
/** `message` is the error text of the printer module, if there is one. */
export type PrintOutcome = { ok: true } | { ok: false; reason: PrintFailure; message?: string };

/** The message for the reason "unavailable" when a receipt is printed or a printer is chosen. */
export const NO_PRINTER_MODULE =
  "Bluetooth printing isn't available in this app yet. Open the POS in Chrome (Android or laptop) to print to a Bluetooth printer.";

/** The last print job. Jobs run one after the other, because they share one connection and their bytes would mix. */
let lastJob: Promise<unknown> = Promise.resolve();

/** Connects to the printer, resets it and prints. Never rejects, and leaves the connection open. */
export async function runPrintJob(
  { enabled, deviceAddress }: Pick<PrinterSettings, 'enabled' | 'deviceAddress'>,
  print: (printer: EscposPrinter) => Promise<unknown>,
): Promise<PrintOutcome> {
  if (!enabled) return { ok: false, reason: 'disabled' };
  if (!deviceAddress) return { ok: false, reason: 'no-device' };
  const [manager, printer] = [BluetoothManager, BluetoothEscposPrinter];
  if (!manager || !printer) return { ok: false, reason: 'unavailable' };

  const job = lastJob.then(async (): Promise<PrintOutcome> => {
    let reason: PrintFailure = 'connect';
    try {
      await manager.enableBluetooth();
      await manager.connect(deviceAddress);
      reason = 'failed';
      await printer.printerInit();
      await print(printer);
      return { ok: true };
    } catch (error) {
      return { ok: false, reason, message: (error as Error | undefined)?.message };
    }
  });
  lastJob = job;
  return job;
}
