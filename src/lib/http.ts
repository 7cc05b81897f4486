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

/**
 * Sends a request and reads its whole reply. Left to itself, a phone waits for ever on a connection that has died, and takes
 * the web page of somebody in between, such as the sign-in of a café's wifi, for a success: both are errors here.
 */
export async function exchange(
  address: string,
  init: RequestInit = {},
  seconds = 120,
): Promise<{ reply: Response; text: string }> {
  const limit = AbortSignal.timeout(seconds * 1000);
  const reply = await fetch(address, { ...init, signal: init.signal ? AbortSignal.any([init.signal, limit]) : limit });
  const text = await reply.text();
  if (reply.ok && text && reply.headers.get('content-type')?.includes('text/html'))
    throw new Error('A page in place of an answer');
  return { reply, text };
}
