import { useEffect } from 'react';
import { create } from 'zustand';
import { PosAlerts } from '@/pos/data/alerts';
import {
  DEFAULT_POS_PERFORMANCE_SETTINGS,
  loadPosPerformanceSettings,
  type PosPerformanceSettings,
  savePosPerformanceSettings,
} from '@/pos/data/performance';
import {
  DEFAULT_PRINTER_SETTINGS,
  loadPrinterSettings,
  type PrinterSettings,
  savePrinterSettings,
} from '@/pos/printing/printerSettings';

type TillSettings = { printer: PrinterSettings; workflow: PosPerformanceSettings };

export const useTillSettings = create<TillSettings>(() => ({
  printer: DEFAULT_PRINTER_SETTINGS,
  workflow: DEFAULT_POS_PERFORMANCE_SETTINGS,
}));

export const NOT_SAVED = 'This setting could not be saved on this device. Please try again.';

let latestRead = 0;

async function showStoredSettings() {
  const readNumber = ++latestRead;
  const [printer, workflow] = await Promise.all([loadPrinterSettings(), loadPosPerformanceSettings()]);
  if (readNumber === latestRead) useTillSettings.setState({ printer, workflow });
}

/** Reads the stored settings when a settings screen opens. */
export const useStoredSettings = () =>
  useEffect(() => {
    showStoredSettings();
  }, []);

/** Shows a change at once, and undoes it if it could not be stored. Resolves to whether it was stored. */
async function changeSetting<Part extends keyof TillSettings>(
  part: Part,
  patch: Partial<TillSettings[Part]>,
  save: (patch: Partial<TillSettings[Part]>, onFailure: () => void) => Promise<unknown>,
): Promise<boolean> {
  latestRead += 1;
  useTillSettings.setState((shown) => ({ [part]: { ...shown[part], ...patch } }));
  let stored = true;
  await save(patch, () => {
    stored = false;
  });
  await showStoredSettings();
  return stored;
}

export const changePrinter = (patch: Partial<PrinterSettings>) => changeSetting('printer', patch, savePrinterSettings);
export const changeWorkflow = (patch: Partial<PosPerformanceSettings>) =>
  changeSetting('workflow', patch, savePosPerformanceSettings);

export const showSaveResult = (stored: boolean, title: string, savedMessage: string, failedMessage = NOT_SAVED) =>
  PosAlerts.info(stored ? savedMessage : failedMessage, title);
