import { exchange } from '@/lib/net/http';
import { isEnvelope, readBody } from '@/lib/net/reply';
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
  /** Without one, no header is sent; an empty one is sent as it is. */
  token?: string;
  /** After this long it counts as not answered. Without it: 25 s for a read, two minutes for a write. */
  timeoutMs?: number;
  /** The back end hands on somebody else's reply, such as a courier's, which need not have our `status` or `data`. */
  relayed?: boolean;
  /** Reads only: joins an equal one that is under way, and takes a result that is no older than this. */
  share?: { ttlMs?: number };
};

/** The time limit of a write that somebody waits for, and that does no harm when it is sent again. */
export const REPEATABLE_MS = 15_000;
/** What a sale cannot do without is asked for again by itself, that long after it could not be had. */
export const AGAIN_MS = 5000;

type Outcome = { ok: boolean; args: Parameters<PosCallback> };

const reads = createSharedRequests<Outcome>();
export const invalidateSharedRequests = reads.invalidate;

const JSON_HEADERS = { Accept: 'application/json', 'Content-Type': 'application/json' };

/** The device has its own words for a lost connection, and they help nobody. */
const lost = (cause?: unknown) => new PosRequestError('Please check your connection and try again.', { cause });

async function ask({ method, url, body = {}, timeoutMs }: PosRequest<never>, token?: string) {
  const authorization = typeof token === 'string' ? { Authorization: `Bearer ${token}` } : undefined;
  const init =
    method === 'get'
      ? { headers: authorization }
      : { method: method.toUpperCase(), headers: { ...JSON_HEADERS, ...authorization }, body: JSON.stringify(body) };
  try {
    return await exchange(url, init, timeoutMs && timeoutMs / 1000);
  } catch (cause) {
    throw lost(cause);
  }
}

async function send(request: PosRequest<never>): Promise<PosReply> {
  let answer = await ask(request, request.token);
  const renewed = answer.reply.status === 401 && (await renewToken(request.token).catch((cause) => Promise.reject(lost(cause))));
  if (renewed) {
    answer = await ask(request, renewed);
    if (answer.reply.status === 401) exitPos();
  }
  const { reply, text } = answer;
  const data: PosReply = readBody(text);
  if (reply.ok && (isEnvelope(data) || (request.relayed && Object.keys(data).length > 0))) return data;
  if (reply.ok) throw lost();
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
  const task = () => outcomeOf(request as PosRequest<never>);
  (isRead && share ? reads.run(`${token} ${url}`, task, share) : task()).then(({ ok, args }) => {
    if (!isRead) reads.invalidate();
    if (!ok) return callback(...args);
    try {
      callback(...args);
    } catch (error) {
      callback(null, null, error as PosRequestError);
    }
  });
}

/** What a callback is told, by name. */
export type PosAnswer<Data = unknown> = {
  data: Data | null | undefined;
  reply: PosReply<Data> | null;
  error: PosRequestError | null;
};

/** Any call that takes a callback, to be awaited: `await answerOf((done) => allCart(done, { token }))`. Never rejects. */
export const answerOf = <Data = unknown>(call: (callback: PosCallback<Data>) => void) =>
  new Promise<PosAnswer<Data>>((resolve) => call((data, reply, error) => resolve({ data, reply, error })));

/** `posFetch`, to be awaited. Never rejects. */
export const posAsk = <Data = unknown>(request: Omit<PosRequest<Data>, 'callback'>) =>
  answerOf<Data>((callback) => posFetch({ ...request, callback }));
