export type JsonRecord = Record<string, unknown>;

export const isRecord = (value: unknown): value is JsonRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Makes a configured address end in one slash, so that a path can follow. An empty address stays empty. */
export function baseAddress(value: unknown): string {
  const address = String(value ?? '').trim();
  return address && `${address.replace(/\/+$/, '')}/`;
}

/** Appends a path to the base. If the path is already a complete address, returns it unchanged. */
export const joinAddress = (base: string, path: string): string =>
  /^https?:\/\//i.test(path) ? path : base + path.replace(/^\/+/, '');

export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return {};
  }
}

/** The timeout of a read. It is short, because the user may be looking at placeholders. */
export const READ_SECONDS = 25;
/** Wait long for writes, because without a response, the app does not know whether a write was saved. */
export const LONG_SECONDS = 120;

export class TimeLimitError extends Error {
  name = 'TimeLimitError';
}

/** Whether the same request may succeed later: the server was too slow, too busy or had an error. */
export const isTemporaryFailure = (status: number): boolean => status === 408 || status === 429 || status >= 500;

/** Throws after `seconds`, because a phone may otherwise wait forever on a dead connection. */
export async function exchange(
  address: string,
  init: RequestInit = {},
  seconds = (init.method ?? 'GET') === 'GET' ? READ_SECONDS : LONG_SECONDS,
): Promise<{ response: Response; text: string }> {
  const timeout = new AbortController();
  const signal = init.signal ? AbortSignal.any([init.signal, timeout.signal]) : timeout.signal;
  const sendRequest = async () => {
    const response = await fetch(address, { ...init, signal });
    const text = await response.text();
    // This response is a web page, such as the sign-in page of a Wi-Fi network.
    // Check the text too, because some servers label a CSV file as "text/html".
    if (response.ok && text.trimStart().startsWith('<') && response.headers.get('content-type')?.includes('text/html'))
      throw new Error('A page in place of an answer');
    return { response, text };
  };
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      reject(new TimeLimitError(`No answer within ${seconds} s`));
      timeout.abort();
    }, seconds * 1000);
    sendRequest()
      .finally(() => clearTimeout(timer))
      .then(resolve, reject);
  });
}
