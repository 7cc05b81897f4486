import { exchange, type JsonRecord, LONG_SECONDS, READ_SECONDS } from '@/lib/net/http';
import { readJsonRecord } from '@/lib/net/json';
import apiRoot from '@/pos/data/apiRoot';
import type { PosSession } from '@/pos/data/session';
import type { EnrolmentResponse } from './device';

/** These requests do not use `posFetch`: it cannot send a device token, and it signs the user out if the session is refused. */

/** `status` is 0 if there was no response. */
export type DeviceApiReply<Data = unknown> = { ok: boolean; status: number; body: (JsonRecord & { data?: Data | null }) | null };

export type PinRosterEntry = {
  id: number;
  name?: string | null;
  role?: string | null;
  locked?: boolean;
  pin_length?: number | null;
};
export type PinRoster = {
  settings?: { pin_only_login?: boolean; min_length?: number; max_length?: number } | null;
  staff?: PinRosterEntry[] | null;
};

export type CommissionSummary = { totals?: JsonRecord | null; staff?: { sales_count?: unknown }[] | null };

type Request = { body?: object; device?: string; token?: string; seconds?: number };

/** Sends a POST request if there is a body, otherwise a GET request. Rejects if no response arrives. */
export const sendPlain = (path: string, { body, device, token, seconds = READ_SECONDS }: Request) =>
  exchange(
    `${apiRoot.API_URL}api/${path}`,
    {
      method: body ? 'POST' : 'GET',
      headers: {
        Accept: 'application/json',
        ...(body && { 'Content-Type': 'application/json' }),
        ...(device && { 'X-Device-Token': device }),
        ...(token && { Authorization: `Bearer ${token}` }),
      },
      body: body && JSON.stringify(body),
    },
    seconds,
  );

async function send<Data>(path: string, request: Request): Promise<DeviceApiReply<Data>> {
  try {
    const { response, text } = await sendPlain(path, request);
    const body = readJsonRecord(text) ?? null;
    const retryAfter = Number(response.headers.get('Retry-After'));
    if (body && retryAfter > 0) body.retry_after ||= retryAfter;
    return { ok: response.ok && body?.status !== false, status: response.status, body };
  } catch {
    return { ok: false, status: 0, body: null };
  }
}

/** Enrols this till. The timeout is longer, because a code can be used only once, even if the response is lost. */
export const enrolDevice = (code: string, label = '') =>
  send<EnrolmentResponse>('pos/pos-devices/enrol', { body: label ? { code, label } : { code }, seconds: LONG_SECONDS });

export const fetchRoster = (device: string) => send<PinRoster>('pos/staff/pin-roster', { device });

export const pinLogin = (device: string, { staffId, pin }: { staffId?: number; pin: string }) =>
  send<PosSession>('pos/staff/pin-login', { device, body: staffId === undefined ? { pin } : { staff_id: Number(staffId), pin } });

export const lockDevice = (device: string, token?: string) => send('pos/staff/lock', { device, token, body: {} });

export const myCommission = (token: string, { from, to }: { from: string; to: string }) =>
  send<CommissionSummary>(`my-commission?from=${from}&to=${to}&group=day`, { token });
