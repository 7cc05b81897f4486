import { useEffect } from 'react';
import { create } from 'zustand';
import { readJsonRecord } from '@/lib/net/json';
import { textOf } from '@/lib/net/responseBody';
import { createSingleFlight } from '@/lib/net/singleFlight';
import { deleteSecure, readSecure, writeSecure } from '@/platform/storage/secureStore';
import { isOwnerMode } from '@/pos/host/bridge';

/** The enrolment is in the secure store, because with its token anyone could try the PINs of the staff. */
export const DEVICE_STORAGE_KEY = 'pos_device_enrolment';

export type PosDeviceEnrolment = {
  token: string;
  id: number | null;
  label: string;
  shopName: string;
  shopUsername: string;
  enrolledAt: string;
};

export type EnrolmentResponse = {
  device_token?: string;
  device?: { id?: number; label?: string | null };
  shop?: { shop_name?: string; shop_username?: string };
};

export function deviceRecord(data?: EnrolmentResponse | null): PosDeviceEnrolment | null {
  const token = textOf(data?.device_token);
  if (!data || !token) return null;
  return {
    token,
    id: data.device?.id ?? null,
    label: textOf(data.device?.label),
    shopName: textOf(data.shop?.shop_name),
    shopUsername: textOf(data.shop?.shop_username),
    enrolledAt: new Date().toISOString(),
  };
}

export function parseDeviceRecord(stored: unknown): PosDeviceEnrolment | null {
  const record = readJsonRecord<PosDeviceEnrolment>(stored);
  return record && textOf(record.token) ? record : null;
}

export const loadDevice = () => readSecure(DEVICE_STORAGE_KEY).then(parseDeviceRecord, () => null);

/** Resolves to the record even if it could not be stored. In that case, `onFailure` is called first. */
export async function saveDevice(data?: EnrolmentResponse | null, onFailure?: () => void) {
  const record = deviceRecord(data);
  if (record) await writeSecure(DEVICE_STORAGE_KEY, JSON.stringify(record)).catch(() => onFailure?.());
  return record;
}

export const clearDevice = (onFailure?: () => void) => deleteSecure(DEVICE_STORAGE_KEY).catch(() => onFailure?.());

type DeviceStore = { device: PosDeviceEnrolment | null; loaded: boolean; setDevice: (device: PosDeviceEnrolment | null) => void };
export const useDeviceStore = create<DeviceStore>((set) => ({
  device: null,
  loaded: false,
  setDevice: (device) => set({ device, loaded: true }),
}));

const firstLoad = createSingleFlight();

export async function ensureDeviceLoaded(): Promise<PosDeviceEnrolment | null> {
  const { getState } = useDeviceStore;
  if (!getState().loaded)
    await firstLoad.run(async () => {
      const stored = await loadDevice();
      if (!getState().loaded) getState().setDevice(stored);
    });
  return getState().device;
}

/** Returns the enrolment of this till, or null if there is none or it is still being read. Always null in the owner's till. */
export function useEnrolment(): PosDeviceEnrolment | null {
  const device = useDeviceStore((store) => store.device);
  useEffect(() => {
    ensureDeviceLoaded();
  }, []);
  return isOwnerMode() ? null : device;
}
