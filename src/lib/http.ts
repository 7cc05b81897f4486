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

/** The reply's JSON; a body that is empty or no JSON reads as an empty record. A body that breaks off is an error. */
export async function readJson(reply: Response): Promise<unknown> {
  const text = await reply.text();
  try {
    return JSON.parse(text);
  } catch {
    return {};
  }
}
