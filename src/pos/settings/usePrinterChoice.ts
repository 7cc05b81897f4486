import { useState } from 'react';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { BluetoothManager } from '@/platform/printing/bluetoothPrinter';
import { PosAlerts } from '@/pos/data/alerts';
import { say } from '@/pos/language/current';
import { NO_PRINTER_MODULE, runPrintJob } from '@/pos/printing/printJob';
import { type PairedDevice, parseScannedResult } from './pairedDevices';
import { changePrinter, NOT_SAVED, showSaveResult, useTillSettings } from './tillSettingsStore';

export const PRINTER_TITLE = 'Bluetooth Printer';
const showNotice = (message: string) => PosAlerts.info(message, PRINTER_TITLE);

/** Returns the receipt printer, and functions that choose, test and remove it. */
export function usePrinterChoice() {
  const { enabled, deviceName, deviceAddress } = useTillSettings(({ printer }) => printer);
  /** Whether the user has switched printing on, but has not chosen a printer yet. Choosing a printer stores the setting. */
  const [isSwitchedOn, setIsSwitchedOn] = useState(false);
  const [picking, setPicking] = useState(false);
  const [scanning, setScanning] = useState(false);
  const [devices, setDevices] = useState<PairedDevice[]>([]);
  const [testing, setTesting] = useState(false);

  async function openDevicePicker() {
    if (!BluetoothManager) {
      setIsSwitchedOn(false);
      return showNotice(NO_PRINTER_MODULE);
    }
    setPicking(true);
    setScanning(true);
    try {
      await BluetoothManager.enableBluetooth();
      const paired = parseScannedResult(await BluetoothManager.scanDevices());
      setDevices(paired);
      if (!paired.length)
        showNotice('No paired printer found. Turn the printer on and pair it in Android Settings > Bluetooth first.');
    } catch (error) {
      showNotice((error as Error | undefined)?.message || 'Failed to scan Bluetooth devices.');
    }
    setScanning(false);
  }

  function closePicker() {
    setPicking(false);
    // The user has closed the list without choosing a printer. If an earlier printer is stored, undo the switch.
    if (deviceAddress) setIsSwitchedOn(false);
  }

  async function setOn(on: boolean) {
    setIsSwitchedOn(on);
    if (on) await openDevicePicker();
    else if (!(await changePrinter({ enabled: false }))) showNotice(NOT_SAVED);
  }

  async function saveSelectedDevice({ name, address }: PairedDevice) {
    setIsSwitchedOn(false);
    setPicking(false);
    const stored = await changePrinter({ enabled: true, deviceName: name, deviceAddress: address });
    showSaveResult(stored, PRINTER_TITLE, formatTemplate(say('Connected device saved: {name} ({address})'), { name, address }));
  }

  async function forgetDevice() {
    setIsSwitchedOn(false);
    const stored = await changePrinter({ enabled: false, deviceName: '', deviceAddress: '' });
    showSaveResult(stored, PRINTER_TITLE, 'Saved printer has been removed.', 'Failed to forget device.');
  }

  /** Prints a test page, also while printing is switched off. */
  async function tryPrintNative() {
    if (!BluetoothManager) return showNotice("Bluetooth printing isn't available in this build.");
    if (!deviceAddress) return showNotice('No printer selected. Tap Connect Bluetooth Device first.');
    const name = deviceName || PRINTER_TITLE;
    setTesting(true);
    const outcome = await runPrintJob({ enabled: true, deviceAddress }, async (printer) => {
      // In some languages, the time contains a narrow space, which `encodeText` would turn into a question mark.
      const now = new Date().toLocaleString().replace(/\s/g, ' ');
      await printer.printText(`${name}\nTest Print\n${now}\n${'-'.repeat(30)}\n`);
      await printer.feedAndCut();
    });
    setTesting(false);
    showNotice(outcome.ok ? formatTemplate(say('Test print sent to {name}.'), { name }) : outcome.message || 'Try print failed.');
  }

  return {
    on: enabled || isSwitchedOn,
    deviceName,
    deviceAddress,
    picking,
    scanning,
    devices,
    testing,
    setOn,
    openDevicePicker,
    closePicker,
    saveSelectedDevice,
    forgetDevice,
    tryPrintNative,
  };
}

export type PrinterChoice = ReturnType<typeof usePrinterChoice>;
