import { readJsonRecord } from '@/lib/net/json';
import { textOf } from '@/lib/net/responseBody';

export type PairedDevice = { name: string; address: string };

/** Removes devices without an address. A device without a name is named after its position in the original list. */
export const normalizeDevices = (list: unknown): PairedDevice[] =>
  (Array.isArray(list) ? list : [])
    .map((raw, i) => ({
      name: textOf(raw?.name || raw?.device_name || raw?.deviceName) || `Bluetooth Device ${i + 1}`,
      address: textOf(raw?.address || raw?.macAddress || raw?.mac || raw?.deviceAddress),
    }))
    .filter(({ address }) => address);

/** Returns the devices of a scan: paired ones first, and each address once. `scan` is a record or JSON text. */
export function parseScannedResult(scan: unknown): PairedDevice[] {
  const { paired, pairedDevices, found, foundDevices } = readJsonRecord(scan) ?? {};
  const all = [...normalizeDevices(paired || pairedDevices), ...normalizeDevices(found || foundDevices)];
  return all.filter((device) => all.find(({ address }) => address === device.address) === device);
}
