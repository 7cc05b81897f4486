import { appEnv } from '@/core/config/appEnv';
import { useLocaleStore } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { isRecord, joinAddress, readJson } from '@/lib/http';
import '@/texts/connection';
import { type ApiEnvelope, ApiError } from './envelope';

export type ApiSession = { token: string; refreshToken: string };

let session: ApiSession | null = null;
let signOuts = 0;
let refresh: (() => Promise<ApiSession | null>) | null = null;
let onSessionEnded: (() => void) | null = null;
let onSetupRequired: (() => void) | null = null;

export function setApiSession(current: ApiSession | null) {
  if (!current) signOuts += 1;
  session = current;
}
export const setApiRefreshHandler = (handler: typeof refresh) => {
  refresh = handler;
};
export const setApiSessionEndedHandler = (handler: typeof onSessionEnded) => {
  onSessionEnded = handler;
};
export const setApiSetupRequiredHandler = (handler: typeof onSetupRequired) => {
  onSetupRequired = handler;
};

const ownServers = [appEnv.apiBaseUrl, appEnv.baseApiUrl];

/** What has to be known of a request when its reply arrives: the session may be another one by then. */
function prepare(path: string, givenToken?: string) {
  const address = joinAddress(appEnv.apiBaseUrl, path);
  const isOurs = ownServers.some((server) => address.startsWith(server));
  const token = givenToken ?? (isOurs ? session?.token : undefined);
  return {
    address,
    authorization: token ? { Authorization: `Bearer ${token}` } : undefined,
    isOurs,
    sessionToken: session?.token,
    signOuts,
  };
}
type Prepared = ReturnType<typeof prepare>;

/** The device has its own words for a lost connection, and they help nobody: it fails in the user's language. */
const online = <T>(work: Promise<T>, signal?: AbortSignal): Promise<T> =>
  work.catch((cause) => {
    if (signal?.aborted) throw cause;
    throw new Error(t(useLocaleStore.getState().locale, 'connection.lost'), { cause });
  });

const asEnvelope = (body: unknown) => (isRecord(body) ? (body as ApiEnvelope) : undefined);

function refusal(reply: Response, body: unknown, status = reply.status): ApiError {
  const envelope = asEnvelope(body);
  return new ApiError(envelope?.message || reply.statusText || 'Request failed', status, envelope);
}

function throwIfSessionEnded(sent: Prepared, body: unknown) {
  const envelope = asEnvelope(body);
  if (!sent.isOurs || (envelope?.code !== 'SESSION_REVOKED' && envelope?.code !== 'SESSION_EXPIRED')) return;
  // An older token may end while a newer session goes on.
  if (sent.sessionToken === session?.token) onSessionEnded?.();
  throw new ApiError(envelope.message || 'Session ended', 401, envelope);
}

/** A new token for a refused request, unless its user has signed out: nothing is sent again in the next user's name. */
async function renewToken(sent: Prepared): Promise<string | undefined> {
  if (!sent.isOurs || sent.signOuts !== signOuts) return undefined;
  return (await refresh?.())?.token;
}

export type RequestOptions = {
  method?: string;
  body?: unknown;
  /** Takes the place of the signed-in user's token. */
  token?: string;
  signal?: AbortSignal;
};

/** Any JSON request of a signed-in user. A reply with `status: false` is returned like any other: see `dataOf`. */
export async function apiRequest<T = unknown>(
  path: string,
  options: RequestOptions = {},
  allowRefresh = true,
): Promise<ApiEnvelope<T>> {
  const sent = prepare(path, options.token);
  const { method = 'GET', signal } = options;
  const request = fetch(sent.address, {
    method,
    headers: { 'Content-Type': 'application/json', ...sent.authorization },
    body: options.body === undefined ? undefined : JSON.stringify(options.body),
    signal,
  });
  const reply = await online(request, signal);
  const body = await online(readJson(reply), signal);
  throwIfSessionEnded(sent, body);
  if (reply.ok) return body as ApiEnvelope<T>;

  const code = asEnvelope(body)?.code;
  if (reply.status === 403 && code === 'TWO_FACTOR_SETUP_REQUIRED') onSetupRequired?.();
  // A 403 with a code is the back end's last word; without one, the token was refused.
  const tokenRefused = reply.status === 401 || (reply.status === 403 && typeof code !== 'string');
  const token = allowRefresh && tokenRefused ? await renewToken(sent) : undefined;
  if (token) return apiRequest(path, { ...options, token }, false);
  throw refusal(reply, body);
}

/** A download that is plain text, such as a CSV export. */
export async function apiRequestText(path: string, allowRefresh = true, givenToken?: string): Promise<string> {
  const sent = prepare(path, givenToken);
  const reply = await online(fetch(sent.address, { headers: sent.authorization }));
  if (reply.ok && !reply.headers.get('content-type')?.includes('application/json')) return online(reply.text());

  const body = await online(readJson(reply));
  throwIfSessionEnded(sent, body);
  const token = allowRefresh && reply.status === 401 ? await renewToken(sent) : undefined;
  if (token) return apiRequestText(path, false, token);
  throw refusal(reply, body, reply.ok ? 400 : reply.status);
}

/** A request of someone who is not signed in yet. */
export async function authRequest<T = unknown>(path: string, body: unknown, signal?: AbortSignal): Promise<ApiEnvelope<T>> {
  const request = fetch(joinAddress(appEnv.apiBaseUrl, path), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
    signal,
  });
  const reply = await online(request, signal);
  const answer = await online(readJson(reply), signal);
  if (reply.ok) return answer as ApiEnvelope<T>;
  throw refusal(reply, answer);
}
