/** Reading a reply as text may drop the mark that a CSV file begins with. */
const BYTE_ORDER_MARK = 3;

/**
 * Whether less has arrived than the reply announced. Where the line breaks in mid-reply, a phone's `fetch` does not fail:
 * it hands over what it has got so far.
 */
export function isCutShort(reply: Response, body: string | Uint8Array): boolean {
  const announced = Number(reply.headers.get('content-length'));
  if (!(announced > body.length)) return false;
  if (typeof body !== 'string') return true;
  const missing = announced - new TextEncoder().encode(body).length;
  return missing > 0 && missing !== BYTE_ORDER_MARK;
}
