/** A browser's `fetch` throws if a response is incomplete. */
export const isCutShort = (_response: Response, _body: string | Uint8Array): boolean => false;
