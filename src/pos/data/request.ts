import { exchange } from '@/lib/net/http';
import { isEnvelope, readBody } from '@/lib/net/responseBody';
import { exitPos } from '@/pos/host/bridge';
import { createSharedRequests } from './sharedRequests';
import { renewToken } from './unauthorized';

/** The body of a response. `status` is false if the back end refused the request. Each caller must check this. */
export type PosResponse<Data = unknown> = {
  status?: boolean;
  code?: string;
  message?: string;
  data?: Data;
  metadata?: { item_total?: number; has_next_page?: boolean };
  [extra: string]: unknown;
};

export class PosRequestError extends Error {
  name = 'PosRequestError';
  /** Set only if the server responded with an error status. */
  response?: { status: number; data: PosResponse };
}

export type PosCallback<Data = unknown> = (
  data: Data | null | undefined,
  response: PosResponse<Data> | null,
  error: PosRequestError | null,
) => void;

export type PosRequest<Data = unknown> = {
  method: 'get' | 'post' | 'put' | 'delete';
  url: string;
  body?: object;
  callback: PosCallback<Data>;
  /** If this is missing, the request has no `Authorization` header. If this is empty, the header contains an empty token. */
  token?: string;
  /** The default is 25 seconds for a read and two minutes for a write. */
  timeoutMs?: number;
  /** Set this if the back end forwards another service's response, such as a courier's, which may lack `status` and `data`. */
  relayed?: boolean;
  /** A read with this option joins an equal running request, or reuses a result that is not older than `ttlMs`. */
  share?: { ttlMs?: number };
};

/** A short timeout for a request that a user waits for. Use it for a write only if sending the write twice does no harm. */
export const REPEATABLE_MS = 15_000;
/** The time before the till automatically retries a failed read. */
export const RETRY_DELAY_MS = 5000;

type Outcome = { ok: boolean; callbackArgs: Parameters<PosCallback> };

const sharedReads = createSharedRequests<Outcome>();
export const invalidateSharedRequests = sharedReads.invalidate;

const JSON_HEADERS = { Accept: 'application/json', 'Content-Type': 'application/json' };

/** Replaces the device's own error message, which does not help the user. */
const connectionError = (cause?: unknown) => new PosRequestError('Please check your connection and try again.', { cause });

async function sendOnce({ method, url, body = {}, timeoutMs }: PosRequest<never>, token?: string) {
  const authorization = typeof token === 'string' ? { Authorization: `Bearer ${token}` } : undefined;
  const init =
    method === 'get'
      ? { headers: authorization }
      : { method: method.toUpperCase(), headers: { ...JSON_HEADERS, ...authorization }, body: JSON.stringify(body) };
  try {
    return await exchange(url, init, timeoutMs && timeoutMs / 1000);
  } catch (cause) {
    throw connectionError(cause);
  }
}

async function send(request: PosRequest<never>): Promise<PosResponse> {
  let exchanged = await sendOnce(request, request.token);
  const renewedToken =
    exchanged.response.status === 401 &&
    (await renewToken(request.token).catch((cause) => Promise.reject(connectionError(cause))));
  if (renewedToken) {
    exchanged = await sendOnce(request, renewedToken);
    if (exchanged.response.status === 401) exitPos();
  }
  const { response, text } = exchanged;
  const data: PosResponse = readBody(text);
  if (response.ok && (isEnvelope(data) || (request.relayed && Object.keys(data).length > 0))) return data;
  if (response.ok) throw connectionError();
  const error = new PosRequestError(data.message || 'The server could not answer. Please try again.');
  error.response = { status: response.status, data };
  throw error;
}

const sendSafely = (request: PosRequest<never>): Promise<Outcome> =>
  send(request).then(
    (response) => ({ ok: true, callbackArgs: [response.data, response, null] }),
    (error) => ({ ok: false, callbackArgs: [null, null, error] }),
  );

/** Sends a request of the till. Never throws: the callback gets every outcome, always after this function has returned. */
export function posFetch<Data = unknown>(request: PosRequest<Data>) {
  const { method, url, token = '', share } = request;
  const callback = request.callback as PosCallback;
  const isRead = method === 'get';
  if (!isRead) sharedReads.invalidate();
  const task = () => sendSafely(request as PosRequest<never>);
  (isRead && share ? sharedReads.run(`${token} ${url}`, task, share) : task()).then(({ ok, callbackArgs }) => {
    if (!isRead) sharedReads.invalidate();
    if (!ok) return callback(...callbackArgs);
    try {
      callback(...callbackArgs);
    } catch (error) {
      callback(null, null, error as PosRequestError);
    }
  });
}

/** The arguments of a `PosCallback` as one object. */
export type PosResult<Data = unknown> = {
  data: Data | null | undefined;
  response: PosResponse<Data> | null;
  error: PosRequestError | null;
};

/** Turns a call with a callback into a promise: `const { data, error } = await asPromise((done) => allCart(done, { token }))`. */
export const asPromise = <Data = unknown>(call: (callback: PosCallback<Data>) => void) =>
  new Promise<PosResult<Data>>((resolve) => call((data, response, error) => resolve({ data, response, error })));

/** `posFetch` as a promise. A failure is in `error`. */
export const posRequest = <Data = unknown>(request: Omit<PosRequest<Data>, 'callback'>) =>
  asPromise<Data>((callback) => posFetch({ ...request, callback }));
