import { isRecord } from '@/lib/net/http';
import { readJson, updateJson } from '@/platform/storage/jsonStore';

export const BLUETOOTH_PRINTER_SETTING_KEY = 'bluetooth_thermal_printer_setting';

/** This till's receipt printer, and what it prints under every receipt. */
export type PrinterSettings = Readonly<{
  enabled: boolean;
  deviceName: string;
  deviceAddress: string;
  updatedAt: string | null;
  receiptFooterEnabled: boolean;
  receiptFooterTitle: string;
  receiptFooterMessage: string;
}>;

const asText = (value: unknown) => String(value || '');
const asLines = (value: unknown) => asText(value).replaceAll('\r\n', '\n').trim();

/** Fields that this version does not know stay in the record. */
export function normalizePrinterSettings(input?: unknown): PrinterSettings {
  const given = isRecord(input) ? input : {};
  return {
    ...given,
    enabled: given.enabled === true,
    deviceName: asText(given.deviceName),
    deviceAddress: asText(given.deviceAddress),
    updatedAt: asText(given.updatedAt) || null,
    receiptFooterEnabled: given.receiptFooterEnabled === true,
    receiptFooterTitle: asLines(given.receiptFooterTitle),
    receiptFooterMessage: asLines(given.receiptFooterMessage),
  };
}

export const DEFAULT_PRINTER_SETTINGS = normalizePrinterSettings();

export async function loadPrinterSettings(): Promise<PrinterSettings> {
  try {
    return normalizePrinterSettings(await readJson(BLUETOOTH_PRINTER_SETTING_KEY));
  } catch (error) {
    console.debug('Failed to load printer setting', error);
    return DEFAULT_PRINTER_SETTINGS;
  }
}

/** Answers the record that it meant to store, also where the device would not take it: then `onFailure` is told first. */
export async function savePrinterSettings(patch?: Partial<PrinterSettings>, onFailure?: () => void): Promise<PrinterSettings> {
  const patched = (stored: unknown) =>
    normalizePrinterSettings({ ...normalizePrinterSettings(stored), ...patch, updatedAt: new Date().toISOString() });
  try {
    return await updateJson(BLUETOOTH_PRINTER_SETTING_KEY, patched);
  } catch (error) {
    console.debug('Failed to save printer setting', error);
    onFailure?.();
    return patched(await loadPrinterSettings());
  }
}
