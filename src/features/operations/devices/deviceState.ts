/*
 * Derives from the tills what the screens show: which ones match, in which order, and with which
 * status. The filters look only at `revoked`, so a paused till counts as active although its chip
 * says otherwise.
 */
import { matching } from '@/lib/text/search';
import '@/texts/operations/devices';
import type { PosDevice } from './api';

export const LABEL_LENGTH = 60;

export const DEVICE_FILTERS = {
  all: () => true,
  active: (device: PosDevice) => !device.revoked,
  revoked: (device: PosDevice) => device.revoked,
};
export type DeviceFilter = keyof typeof DEVICE_FILTERS;

export function filterDevices(devices: PosDevice[], filter: DeviceFilter, search: string): PosDevice[] {
  // Label and branch are joined into one text, so the search covers both.
  const found = matching(devices.filter(DEVICE_FILTERS[filter]), search, ({ label, branch_name }) => [
    [label, branch_name].join(' '),
  ]);
  // Revoked tills go to the end. Within each group the order from `matching` is kept.
  return [...found.filter(DEVICE_FILTERS.active), ...found.filter(DEVICE_FILTERS.revoked)];
}

/** `icon` is the colour of the icon in the till's row. */
export function statusChip({ revoked, paused }: PosDevice) {
  // Tested first, so a till that is both revoked and paused shows as revoked.
  if (revoked) return { key: 'devices.status.revoked', tone: 'neutral', icon: 'warning' } as const;
  if (paused) return { key: 'devices.status.paused', tone: 'danger', icon: 'danger' } as const;
  return { key: 'devices.status.active', tone: 'success', icon: 'soft' } as const;
}
