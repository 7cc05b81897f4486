import { isRecord } from '@/lib/net/http';
import { readJson, updateJson } from '@/platform/storage/jsonStore';
import { signedInShop } from '@/pos/data/session';

export const BLUETOOTH_PRINTER_SETTING_KEY = 'bluetooth_thermal_printer_setting';

type ReceiptFooter = { receiptFooterEnabled: boolean; receiptFooterTitle: string; receiptFooterMessage: string };

/** This till's receipt printer, and what it prints under every receipt of the shop that is signed in. */
export type PrinterSettings = Readonly<
  ReceiptFooter & {
    enabled: boolean;
    deviceName: string;
    deviceAddress: string;
    updatedAt: string | null;
    /** Of every shop that has used this till, by its id. */
    receiptFooters?: Record<string, ReceiptFooter>;
  }
>;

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

const footerOf = ({ receiptFooterEnabled, receiptFooterTitle, receiptFooterMessage }: ReceiptFooter): ReceiptFooter => ({
  receiptFooterEnabled,
  receiptFooterTitle,
  receiptFooterMessage,
});

/** The printer is the device's. A footer may hold a Wi-Fi password, which the next shop must not print. */
function settingsFor(shop: string, stored: unknown): PrinterSettings {
  const settings = normalizePrinterSettings(stored);
  if (!settings.receiptFooters) return settings;
  return { ...settings, ...(settings.receiptFooters[shop] ?? footerOf(DEFAULT_PRINTER_SETTINGS)) };
}

function withPatch(shop: string, stored: unknown, patch?: Partial<PrinterSettings>): PrinterSettings {
  const settings = normalizePrinterSettings({ ...settingsFor(shop, stored), ...patch });
  return shop ? { ...settings, receiptFooters: { ...settings.receiptFooters, [shop]: footerOf(settings) } } : settings;
}

export async function loadPrinterSettings(): Promise<PrinterSettings> {
  const shop = signedInShop();
  try {
    const stored = await readJson(BLUETOOTH_PRINTER_SETTING_KEY);
    // A footer from before they had a shop belongs to the one that reads it first.
    if (shop && isRecord(stored) && !stored.receiptFooters)
      await updateJson(BLUETOOTH_PRINTER_SETTING_KEY, (latest) => withPatch(shop, latest)).catch(() => {});
    return settingsFor(shop, stored);
  } catch (error) {
    console.debug('Failed to load printer setting', error);
    return DEFAULT_PRINTER_SETTINGS;
  }
}

/** Answers the record that it meant to store, also where the device would not take it: then `onFailure` is told first. */
export async function savePrinterSettings(patch?: Partial<PrinterSettings>, onFailure?: () => void): Promise<PrinterSettings> {
  const shop = signedInShop();
  const patched = (stored: unknown) => withPatch(shop, stored, { ...patch, updatedAt: new Date().toISOString() });
  try {
    return await updateJson(BLUETOOTH_PRINTER_SETTING_KEY, patched);
  } catch (error) {
    console.debug('Failed to save printer setting', error);
    onFailure?.();
    return patched(await loadPrinterSettings());
  }
}
