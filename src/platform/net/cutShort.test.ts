import { isCutShort } from './cutShort';

const CSV = 'nama,harga\nKopi ☕,9500\n';
const BYTES = new TextEncoder().encode(CSV);

test.each([
  ['a complete text with a character of three bytes', BYTES.length, CSV, false],
  ['a complete text without its byte-order mark', BYTES.length + 3, CSV, false],
  ['a text without an announced length', null, CSV, false],
  ['half of a text', BYTES.length * 2, CSV, true],
  ['a file that lacks one byte', BYTES.length + 1, BYTES, true],
])('isCutShort is right for %s', (_, announced, body, isCut) => {
  const response = new Response(null, { headers: announced ? { 'content-length': String(announced) } : {} });
  expect(isCutShort(response, body)).toBe(isCut);
});
