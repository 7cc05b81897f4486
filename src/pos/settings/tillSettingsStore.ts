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

/** The stored settings of this till, as the settings tab and the settings page show them. */
type TillSettings = { printer: PrinterSettings; workflow: PosPerformanceSettings };

export const useTillSettings = create<TillSettings>(() => ({
  printer: DEFAULT_PRINTER_SETTINGS,
  workflow: DEFAULT_POS_PERFORMANCE_SETTINGS,
}));

export const NOT_SAVED = 'This setting could not be saved on this device. Please try again.';

let latest = 0;

async function showStored() {
  const mine = ++latest;
  const [printer, workflow] = await Promise.all([loadPrinterSettings(), loadPosPerformanceSettings()]);
  if (mine === latest) useTillSettings.setState({ printer, workflow });
}

/** Reads the stored settings when a settings screen opens. */
export const useStoredSettings = () =>
  useEffect(() => {
    showStored();
  }, []);

/** Shows a change at once, and undoes it if it could not be stored. Resolves to whether it was stored. */
async function change<Part extends keyof TillSettings>(
  part: Part,
  patch: Partial<TillSettings[Part]>,
  save: (patch: Partial<TillSettings[Part]>, onFailure: () => void) => Promise<unknown>,
): Promise<boolean> {
  latest += 1;
  useTillSettings.setState((shown) => ({ [part]: { ...shown[part], ...patch } }));
  let stored = true;
  await save(patch, () => {
    stored = false;
  });
  await showStored();
  return stored;
}

export const changePrinter = (patch: Partial<PrinterSettings>) => change('printer', patch, savePrinterSettings);
export const changeWorkflow = (patch: Partial<PosPerformanceSettings>) => change('workflow', patch, savePosPerformanceSettings);

/** Shows the message `done` if the setting was stored, otherwise the message `failed`. */
export const tellSaved = (stored: boolean, title: string, done: string, failed = NOT_SAVED) =>
  PosAlerts.info(stored ? done : failed, title);
