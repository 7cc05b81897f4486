import { appEnv } from '@/core/config/appEnv';
import { isRecord, joinAddress, parseJson } from '@/lib/http';
import { type ApiEnvelope, ApiError } from './envelope';
import { send, statusText } from './send';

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

const asEnvelope = (body: unknown) => (isRecord(body) ? (body as ApiEnvelope) : undefined);

function refusal(reply: Response, body: unknown, status = reply.status): ApiError {
  const envelope = asEnvelope(body);
  return new ApiError(envelope?.message || statusText(reply) || 'Request failed', status, envelope);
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
  // Another refused request has brought it already; one more refresh would spend what the others now run on.
  if (session && session.token !== sent.sessionToken) return session.token;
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
  const { reply, text } = await send(sent.address, {
    method: options.method ?? 'GET',
    headers: { 'Content-Type': 'application/json', ...sent.authorization },
    body: options.body === undefined ? undefined : JSON.stringify(options.body),
    signal: options.signal,
  });
  const body = parseJson(text);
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
  const { reply, text } = await send(sent.address, { headers: sent.authorization });
  if (reply.ok && !reply.headers.get('content-type')?.includes('application/json')) return text;

  const body = parseJson(text);
  throwIfSessionEnded(sent, body);
  const token = allowRefresh && reply.status === 401 ? await renewToken(sent) : undefined;
  if (token) return apiRequestText(path, false, token);
  throw refusal(reply, body, reply.ok ? 400 : reply.status);
}

/** A small matter, for which the start of the app or a form waits. */
const AUTH_SECONDS = 20;

/** A request of someone who is not signed in yet. */
export async function authRequest<T = unknown>(path: string, body: unknown): Promise<ApiEnvelope<T>> {
  const address = joinAddress(appEnv.apiBaseUrl, path);
  const headers = { 'Content-Type': 'application/json' };
  const { reply, text } = await send(address, { method: 'POST', headers, body: JSON.stringify(body) }, AUTH_SECONDS);
  const answer = parseJson(text);
  if (reply.ok) return answer as ApiEnvelope<T>;
  throw refusal(reply, answer);
}
