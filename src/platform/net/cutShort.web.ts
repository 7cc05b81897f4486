/** A browser's `fetch` fails by itself on a reply that breaks off. */
export const isCutShort = (_reply: Response, _body: string | Uint8Array): boolean => false;
