export type JsonRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is JsonRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A configured address, so that a path can stand right behind it. Empty stays empty. */
export function baseAddress(value: unknown): string {
  const address = String(value ?? '').trim();
  return address && `${address.replace(/\/+$/, '')}/`;
}

/** A path behind the base; an address that is complete already stays as it is. */
export const joinAddress = (base: string, path: string): string =>
  /^https?:\/\//i.test(path) ? path : base + path.replace(/^\/+/, '');

/** A reply's JSON; one that is empty or no JSON reads as an empty record. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return {};
  }
}

/** Somebody is looking at placeholders meanwhile. */
export const READ_SECONDS = 25;
/** For what is worth the wait: a write that is given up may still go through, and an export takes its time. */
export const LONG_SECONDS = 120;

export class TimeLimitError extends Error {
  name = 'TimeLimitError';
}

/** The status says nothing about the request itself: the same one may get through later. */
export const isPassingTrouble = (status: number): boolean => status === 408 || status === 429 || status >= 500;

/**
 * Sends a request and reads its whole reply. Left to itself, a phone waits for ever on a connection that has died, and takes
 * the web page of somebody in between, such as the sign-in of a café's wifi, for a success: both are errors here.
 */
export async function exchange(
  address: string,
  init: RequestInit = {},
  seconds = (init.method ?? 'GET') === 'GET' ? READ_SECONDS : LONG_SECONDS,
): Promise<{ reply: Response; text: string }> {
  const limit = new AbortController();
  const signal = init.signal ? AbortSignal.any([init.signal, limit.signal]) : limit.signal;
  const ask = async () => {
    const reply = await fetch(address, { ...init, signal });
    const text = await reply.text();
    if (reply.ok && text && reply.headers.get('content-type')?.includes('text/html'))
      throw new Error('A page in place of an answer');
    return { reply, text };
  };
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new TimeLimitError(`No answer within ${seconds} s`));
      limit.abort();
    }, seconds * 1000);
    ask()
      .finally(() => clearTimeout(timer))
      .then(resolve, reject);
  });
}
