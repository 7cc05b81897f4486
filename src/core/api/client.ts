import { appEnv } from '@/core/config/appEnv';
import { joinAddress, LONG_SECONDS, parseJson } from '@/lib/net/http';
import { isEnvelope, readBody } from '@/lib/net/reply';
import { type ApiEnvelope, ApiError } from './envelope';
import { ConnectionError, send, statusText } from './send';

export type ApiSession = { token: string; refreshToken: string };

let session: ApiSession | null = null;
let signOuts = 0;
/** All that the signed-in user has had: a long task may still carry an older one. */
const ownTokens = new Set<string>();
let refresh: (() => Promise<ApiSession | null>) | null = null;
let onSessionEnded: (() => void) | null = null;
let onSetupRequired: (() => void) | null = null;

export function setApiSession(current: ApiSession | null) {
  if (current) ownTokens.add(current.token);
  else {
    signOuts += 1;
    ownTokens.clear();
  }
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

/** Some replies are a word or a code alone. Whatever has none of our fields comes from somebody on the way. */
const isOurBody = (body: ApiEnvelope) => isEnvelope(body) || 'message' in body || 'code' in body;

const refusal = (reply: Response, envelope: ApiEnvelope, status = reply.status) =>
  new ApiError(envelope.message || statusText(reply) || 'Request failed', status, envelope);

function throwIfSessionEnded(sent: Prepared, envelope: ApiEnvelope) {
  if (!sent.isOurs || (envelope.code !== 'SESSION_REVOKED' && envelope.code !== 'SESSION_EXPIRED')) return;
  // An older token may end while a newer session goes on.
  if (sent.sessionToken === session?.token) onSessionEnded?.();
  throw new ApiError(envelope.message || 'Session ended', 401, envelope);
}

/** A new token for a refused request, unless its user has signed out: nothing is sent again in the next user's name. */
async function renewToken(sent: Pick<Prepared, 'isOurs' | 'sessionToken' | 'signOuts'>): Promise<string | undefined> {
  if (!sent.isOurs || sent.signOuts !== signOuts) return undefined;
  // Another refused request has brought it already; one more refresh would spend what the others now run on.
  if (session && session.token !== sent.sessionToken) return session.token;
  return (await refresh?.())?.token;
}

/** Sends what is no JSON request, such as a file: once more with a new token where this one has run out. */
export async function sendRenewed<Answer extends { reply: Response }>(
  token: string,
  ask: (token: string) => Promise<Answer>,
): Promise<Answer> {
  const answer = await ask(token);
  if (answer.reply.status !== 401 || !ownTokens.has(token)) return answer;
  const renewed = await renewToken({ isOurs: true, sessionToken: token, signOuts });
  return renewed ? ask(renewed) : answer;
}

export type RequestOptions = {
  method?: string;
  body?: unknown;
  /** Takes the place of the signed-in user's token. */
  token?: string;
  signal?: AbortSignal;
  /** For a read that may take longer than the usual 25. */
  seconds?: number;
  /** For the few endpoints that may answer without an envelope: their JSON is given as its `data`. */
  bare?: boolean;
};

/**
 * Any JSON request of a signed-in user. What it gives is a record with no null among its rows; a body that is not ours fails
 * like a lost connection. A reply with `status: false` is returned like any other: see `dataOf`, `listOf` and `recordOf`.
 */
export async function apiRequest<T = unknown>(
  path: string,
  options: RequestOptions = {},
  allowRefresh = true,
): Promise<ApiEnvelope<T>> {
  const sent = prepare(path, options.token);
  const { method = 'GET' } = options;
  const init = {
    method,
    headers: { 'Content-Type': 'application/json', ...sent.authorization },
    body: options.body === undefined ? undefined : JSON.stringify(options.body),
    signal: options.signal,
  };
  const { reply, text } = await send(sent.address, init, options.seconds);
  const body: ApiEnvelope = readBody(text);
  throwIfSessionEnded(sent, body);
  if (reply.ok) {
    // Somebody else has signed in since: what would follow this reply would be done in their name.
    if (sent.sessionToken && session && sent.signOuts !== signOuts) throw new ConnectionError();
    if (options.bare && !isEnvelope(body) && /^\s*[[{]/.test(text)) return { data: parseJson(text) as T };
    const doneWithoutAWord = method !== 'GET' && !text;
    if (sent.isOurs && !isOurBody(body) && !doneWithoutAWord) throw new ConnectionError();
    return body as ApiEnvelope<T>;
  }

  const { code } = body;
  if (reply.status === 403 && code === 'TWO_FACTOR_SETUP_REQUIRED') onSetupRequired?.();
  // A 403 with a code is the back end's last word; without one, the token was refused.
  const tokenRefused = reply.status === 401 || (reply.status === 403 && typeof code !== 'string');
  const token = allowRefresh && tokenRefused ? await renewToken(sent) : undefined;
  if (token) return apiRequest(path, { ...options, token }, false);
  throw refusal(reply, body);
}

function throwIfSignedOutSince(before: number) {
  if (signOuts !== before) throw new ApiError('Session ended', 401);
}

/**
 * A read that a write or a share sheet waits for. It fails once its user has signed out: the write would go out in the next
 * user's name, the sheet open in their hands.
 */
export async function readBeforeWrite<T>(read: () => Promise<T>): Promise<T> {
  const before = signOuts;
  const found = await read();
  throwIfSignedOutSince(before);
  return found;
}

/** A download that is plain text, such as a CSV export. It is for the hands of whoever asked: see `readBeforeWrite`. */
export async function apiRequestText(path: string, allowRefresh = true, givenToken?: string): Promise<string> {
  const sent = prepare(path, givenToken);
  const { reply, text } = await send(sent.address, { headers: sent.authorization }, LONG_SECONDS);
  if (reply.ok && !reply.headers.get('content-type')?.includes('application/json')) {
    throwIfSignedOutSince(sent.signOuts);
    return text;
  }

  const body = readBody(text);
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
  const answer = readBody(text);
  // A portal's or a firewall's "no" is not the back end's, and must not be taken for a verdict on a token or a link.
  const isPage = reply.headers.get('content-type')?.includes('text/html');
  const tellsByStatus = reply.status >= 500 || (reply.status === 401 && !isPage);
  if (!isOurBody(answer) && !tellsByStatus) throw new ConnectionError();
  if (reply.ok) return answer as ApiEnvelope<T>;
  throw refusal(reply, answer);
}
