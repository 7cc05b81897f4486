/*
 * Holds the data access for staff PINs and tills. `fetchPinOverview` and `fetchDevices` unpack the
 * responses, and serve both the queries and the `read` functions of the two stored records. Writes
 * go either through such a record or through `usePinWrite`. Both ways name `staffPinKeys.all` as
 * stale and translate errors with `pinErrorMessage`.
 */
import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, recordOf } from '@/core/api/envelope';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { sendWrite } from '@/core/api/sendWrite';
import { storedRecord } from '@/core/api/storedRecord';
import { rowsOf } from '@/lib/net/responseBody';
import { PIN_MAX } from '@/lib/shop/pin';
import { pinErrorMessage } from './errors';

export type PinPolicy = { min_length: number; pin_only_login: boolean; allow_admin_pin: boolean; session_hours: number };

export type StaffPinState = {
  id: number;
  staff_name?: string | null;
  staff_username?: string | null;
  staff_role?: string | null;
  active: boolean;
  /** Whether the shop's PIN rules allow a PIN for the role of this staff member. */
  eligible: boolean;
  has_pin: boolean;
  pin_length?: number | null;
  /** True if the shop uses sign-in with the PIN alone, and this PIN is too short for it. */
  too_short?: boolean;
  locked: boolean;
  locked_until?: string | null;
  last_used_at?: string | null;
};

export type PinOverview = { staff: StaffPinState[]; settings?: PinPolicy | null };

export type PosDevice = {
  id: number;
  label?: string | null;
  /** Null if the till serves all branches. */
  branch_name?: string | null;
  last_seen_at?: string | null;
  /**
   * Empty if nobody is signed in at the till. The row then shows who enrolled it.
   */
  active_session?: { staff_name?: string | null; since?: string | null } | null;
  enrolled_by_name?: string | null;
  created_at?: string | null;
  revoked: boolean;
  paused: boolean;
};

/** The response to the creation of a code. Only this response contains the code. */
export type EnrolmentCode = { code: string; expires_at: string; expires_in: number };
/**
 * Has the `id` that is needed to cancel the code, but not the code.
 */
export type PendingEnrolment = { id: number; label?: string | null; expires_at: string };
export type PosDeviceOverview = { devices: PosDevice[]; pending_enrolments: PendingEnrolment[] };

/**
 * `all` is the first part of the other two keys. React Query matches keys by prefix, so marking
 * `all` as stale covers the PIN overview and the tills together.
 */
export const staffPinKeys = { all: ['staff-pin'], overview: ['staff-pin', 'overview'], devices: ['staff-pin', 'devices'] };

async function fetchPinOverview(): Promise<PinOverview> {
  const data = dataOf<Partial<PinOverview> | null>(await apiRequest('staff-pins'), '');
  const settings = data?.settings;
  // Applies only with PIN-only sign-in, where each PIN needs the full `PIN_MAX` digits. A PIN of
  // unknown length is not reported as too short.
  const isTooShort = ({ has_pin, pin_length }: StaffPinState) =>
    has_pin && !!settings?.pin_only_login && !!pin_length && pin_length < PIN_MAX;
  // `too_short` comes after the spread, so the value computed here replaces one from the response.
  return { staff: rowsOf(data?.staff).map((member) => ({ ...member, too_short: isTooShort(member) })), settings };
}

/**
 * Tills and unused codes arrive in one response, so a refresh of the till list also updates the
 * waiting codes.
 */
async function fetchDevices(): Promise<PosDeviceOverview> {
  const data = dataOf<Partial<PosDeviceOverview> | null>(await apiRequest('pos-devices'), '');
  return { devices: rowsOf(data?.devices), pending_enrolments: rowsOf(data?.pending_enrolments) };
}

/**
 * PIN-only sign-in overrides the chosen minimum. With `min_length` 4 the result is 4 while
 * `pin_only_login` is off, and `PIN_MAX` while it is on.
 */
export const shortestPin = (policy: PinPolicy): number => (policy.pin_only_login ? PIN_MAX : Number(policy.min_length));

export const pinPolicyRecord = storedRecord({
  values: (policy?: PinPolicy) => ({
    min_length: Number(policy?.min_length),
    pin_only_login: !!policy?.pin_only_login,
    allow_admin_pin: !!policy?.allow_admin_pin,
    session_hours: Number(policy?.session_hours),
  }),
  // Change only the sent length, so that the form keeps the length that the user has chosen.
  payload: (policy) => ({ ...policy, min_length: shortestPin(policy) }),
  // The settings are read as part of the PIN overview. A response without them counts as a failed
  // read, so that the form does not work on missing values.
  read: async () => {
    const { settings } = await fetchPinOverview();
    if (!settings) throw new Error();
    return settings;
  },
  update: ({ payload }) => sendWrite('PUT', 'staff-pin-settings', payload),
  stale: [staffPinKeys.all],
  errorText: pinErrorMessage,
});

/**
 * Covers only the label, so renaming a till sends nothing about its branch. A till without a label
 * starts with an empty text.
 */
export const deviceRecord = storedRecord({
  values: (device?: PosDevice) => ({ id: device?.id, label: device?.label ?? '' }),
  payload: ({ label }) => ({ label: label.trim() }),
  // Reads the whole overview and picks the till by `id`. If the till is no longer in the list,
  // `throwIfDeleted` receives undefined.
  read: async (id) => throwIfDeleted((await fetchDevices()).devices.find((device) => device.id === id)),
  update: ({ id, payload }) => sendWrite('PUT', `pos-devices/${id}`, payload),
  stale: [staffPinKeys.all],
  errorText: pinErrorMessage,
});

export const usePinOverviewQuery = (enabled = true) =>
  useQuery({ queryKey: staffPinKeys.overview, queryFn: fetchPinOverview, enabled });
export const useDevicesQuery = (enabled = true) => useQuery({ queryKey: staffPinKeys.devices, queryFn: fetchDevices, enabled });

/** Does not use `useMutation`, because its cache would keep PINs and enrolment codes in memory. */
const usePinWrite = <Input, Result>(write: (input: Input) => Promise<Result>) =>
  useWriteWithErrorText(write, [staffPinKeys.all], pinErrorMessage);

export const useSetPinMutation = () =>
  usePinWrite(({ staffId, pin }: { staffId: number; pin: string }) => sendWrite('PUT', `staff-pins/${staffId}`, { pin }));
export const useRemovePinMutation = () => usePinWrite((staffId: number) => sendWrite('DELETE', `staff-pins/${staffId}`));
export const useUnlockPinMutation = () => usePinWrite((staffId: number) => sendWrite('POST', `staff-pins/${staffId}/unlock`, {}));

type DeviceFields = { label?: string; branch_id?: number | null };

/**
 * Returns the created code to the caller instead of storing it in a query.
 */
export const useCreateEnrolmentMutation = () =>
  usePinWrite(async ({ label, branch_id }: DeviceFields) => {
    // An empty label and a null branch become undefined, which JSON leaves out. A till without a
    // branch is thus requested by omitting the field, not by sending null.
    const body = { label: label || undefined, branch_id: branch_id ?? undefined };
    const created = recordOf<EnrolmentCode>(await apiRequest('pos-devices/enrolment-codes', { method: 'POST', body }), '');
    // A response without a code is treated as a failure, because the sheet would have nothing to
    // show.
    if (!created.code) throw new Error();
    return created;
  });
export const useCancelEnrolmentMutation = () =>
  usePinWrite((id: number) => sendWrite('DELETE', `pos-devices/enrolment-codes/${id}`));
/**
 * `id` goes into the path, and only the remaining fields form the body.
 */
export const useUpdateDeviceMutation = () =>
  usePinWrite(({ id, ...body }: DeviceFields & { id: number }) => sendWrite('PUT', `pos-devices/${id}`, body));
/**
 * The list can still contain the till afterwards: `revoked` marks such tills, and they have their
 * own tab.
 */
export const useRevokeDeviceMutation = () => usePinWrite((id: number) => sendWrite('DELETE', `pos-devices/${id}`));
