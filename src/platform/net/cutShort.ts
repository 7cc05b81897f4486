/** The length of the byte-order mark at the start of a CSV file. The mark may be missing when a response is read as text. */
const BYTE_ORDER_MARK_LENGTH = 3;

/** If the connection breaks during a response, a phone's `fetch` may return the part that has arrived. */
export function isCutShort(response: Response, body: string | Uint8Array): boolean {
  const announced = Number(response.headers.get('content-length'));
  if (!(announced > body.length)) return false;
  if (typeof body !== 'string') return true;
  const missingBytes = announced - new TextEncoder().encode(body).length;
  return missingBytes > 0 && missingBytes !== BYTE_ORDER_MARK_LENGTH;
}
