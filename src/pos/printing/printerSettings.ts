import { isRecord } from '@/lib/net/http';
import { readJson, updateJson } from '@/platform/storage/jsonStore';
import { signedInShopId } from '@/pos/data/session';

export const BLUETOOTH_PRINTER_SETTING_KEY = 'bluetooth_thermal_printer_setting';

type ReceiptFooter = { receiptFooterEnabled: boolean; receiptFooterTitle: string; receiptFooterMessage: string };

/** The receipt printer of this device, and the receipt footer of the signed-in shop. */
export type PrinterSettings = Readonly<
  ReceiptFooter & {
    enabled: boolean;
    deviceName: string;
    deviceAddress: string;
    updatedAt: string | null;
    /** The footers of all shops that have used this device, by shop id. */
    receiptFooters?: Record<string, ReceiptFooter>;
  }
>;

const asText = (value: unknown) => String(value || '');
const trimmedLines = (value: unknown) => asText(value).replaceAll('\r\n', '\n').trim();

/** Keeps unknown fields, which a newer version may have stored. */
export function normalizePrinterSettings(input?: unknown): PrinterSettings {
  const settings = isRecord(input) ? input : {};
  return {
    ...settings,
    enabled: settings.enabled === true,
    deviceName: asText(settings.deviceName),
    deviceAddress: asText(settings.deviceAddress),
    updatedAt: asText(settings.updatedAt) || null,
    receiptFooterEnabled: settings.receiptFooterEnabled === true,
    receiptFooterTitle: trimmedLines(settings.receiptFooterTitle),
    receiptFooterMessage: trimmedLines(settings.receiptFooterMessage),
  };
}

export const DEFAULT_PRINTER_SETTINGS = normalizePrinterSettings();

const footerOf = ({ receiptFooterEnabled, receiptFooterTitle, receiptFooterMessage }: ReceiptFooter): ReceiptFooter => ({
  receiptFooterEnabled,
  receiptFooterTitle,
  receiptFooterMessage,
});

/** All shops on this device share the printer, but not the footer: it may contain a shop's Wi-Fi password. */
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
  const shop = signedInShopId();
  try {
    const stored = await readJson(BLUETOOTH_PRINTER_SETTING_KEY);
    // Older versions stored one footer for the device. It belongs to the first shop that reads it.
    if (shop && isRecord(stored) && !stored.receiptFooters)
      await updateJson(BLUETOOTH_PRINTER_SETTING_KEY, (latest) => withPatch(shop, latest)).catch(() => {});
    return settingsFor(shop, stored);
  } catch (error) {
    console.debug('Failed to load printer setting', error);
    return DEFAULT_PRINTER_SETTINGS;
  }
}

/** Resolves to the new settings even if they could not be stored. In that case, `onFailure` is called first. */
export async function savePrinterSettings(patch?: Partial<PrinterSettings>, onFailure?: () => void): Promise<PrinterSettings> {
  const shop = signedInShopId();
  const applyPatch = (stored: unknown) => withPatch(shop, stored, { ...patch, updatedAt: new Date().toISOString() });
  try {
    return await updateJson(BLUETOOTH_PRINTER_SETTING_KEY, applyPatch);
  } catch (error) {
    console.debug('Failed to save printer setting', error);
    onFailure?.();
    return applyPatch(await loadPrinterSettings());
  }
}
