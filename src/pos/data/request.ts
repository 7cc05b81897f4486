import { readJson } from '@/lib/http';
import { exitPos } from '@/pos/host/bridge';
import { createSharedRequests } from './sharedRequests';
import { renewToken } from './unauthorized';

/** The body of every reply. `status` false is a refusal that each caller answers itself. */
export type PosReply<Data = unknown> = {
  status?: boolean;
  code?: string;
  message?: string;
  data?: Data;
  metadata?: { item_total?: number; has_next_page?: boolean };
  [extra: string]: unknown;
};

export class PosRequestError extends Error {
  name = 'PosRequestError';
  /** Missing where the server did not answer. */
  response?: { status: number; data: PosReply };
}

export type PosCallback<Data = unknown> = (
  data: Data | null | undefined,
  reply: PosReply<Data> | null,
  error: PosRequestError | null,
) => void;

export type PosRequest<Data = unknown> = {
  method: 'get' | 'post' | 'put' | 'delete';
  url: string;
  body?: object;
  callback: PosCallback<Data>;
  token?: string;
  /** Reads only: joins an equal one that is under way, and takes a result that is no older than this. */
  share?: { ttlMs?: number };
};

type Outcome = { ok: boolean; args: Parameters<PosCallback> };

const reads = createSharedRequests<Outcome>();
export const invalidateSharedRequests = reads.invalidate;

const JSON_HEADERS = { Accept: 'application/json', 'Content-Type': 'application/json' };

function exchange({ method, url, body = {} }: PosRequest<never>, token?: string): Promise<Response> {
  const authorization = token ? { Authorization: `Bearer ${token}` } : undefined;
  if (method === 'get') return fetch(url, { headers: authorization });
  const headers = { ...JSON_HEADERS, ...authorization };
  return fetch(url, { method: method.toUpperCase(), headers, body: JSON.stringify(body) });
}

/** The device has its own words for a lost connection, and they help nobody. */
const lost = (cause: unknown) => new PosRequestError('Please check your connection and try again.', { cause });

async function send(request: PosRequest<never>): Promise<PosReply> {
  const online = <T>(work: Promise<T>): Promise<T> => work.catch((cause) => Promise.reject(lost(cause)));
  let reply = await online(exchange(request, request.token));
  const renewed = reply.status === 401 && (await renewToken(request.token));
  if (renewed) {
    reply = await online(exchange(request, renewed));
    if (reply.status === 401) exitPos();
  }
  const data = (await online(readJson(reply))) as PosReply;
  if (reply.ok) return data;
  const error = new PosRequestError(data.message || 'The server could not answer. Please try again.');
  error.response = { status: reply.status, data };
  throw error;
}

const outcomeOf = (request: PosRequest<never>): Promise<Outcome> =>
  send(request).then(
    (reply) => ({ ok: true, args: [reply.data, reply, null] }),
    (error) => ({ ok: false, args: [null, null, error] }),
  );

/** One request of the till. Its outcome comes through the callback: never thrown, never before this returns. */
export function posFetch<Data = unknown>(request: PosRequest<Data>) {
  const { method, url, token = '', share } = request;
  const callback = request.callback as PosCallback;
  const isRead = method === 'get';
  if (!isRead) reads.invalidate();
  const ask = () => outcomeOf(request as PosRequest<never>);
  (isRead && share ? reads.run(`${token} ${url}`, ask, share) : ask()).then(({ ok, args }) => {
    if (!isRead) reads.invalidate();
    if (!ok) return callback(...args);
    try {
      callback(...args);
    } catch (error) {
      callback(null, null, error as PosRequestError);
    }
  });
}
