import { readJsonRecord } from '@/lib/net/json';
import { textOf } from '@/lib/net/reply';

export type PairedDevice = { name: string; address: string };

/** One without an address is dropped, but counts in the numbers of those without a name. */
export const normalizeDevices = (list: unknown): PairedDevice[] =>
  (Array.isArray(list) ? list : [])
    .map((raw, i) => ({
      name: textOf(raw?.name || raw?.device_name || raw?.deviceName) || `Bluetooth Device ${i + 1}`,
      address: textOf(raw?.address || raw?.macAddress || raw?.mac || raw?.deviceAddress),
    }))
    .filter(({ address }) => address);

/** The devices of a scan, as a record or its JSON: the paired ones first, and each address once. */
export function parseScannedResult(scan: unknown): PairedDevice[] {
  const { paired, pairedDevices, found, foundDevices } = readJsonRecord(scan) ?? {};
  const all = [...normalizeDevices(paired || pairedDevices), ...normalizeDevices(found || foundDevices)];
  return all.filter((device) => all.find(({ address }) => address === device.address) === device);
}
