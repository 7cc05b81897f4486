import { isCutShort } from './cutShort';

const CSV = 'nama,harga\nKopi ☕,9500\n';
const BYTES = new TextEncoder().encode(CSV);

test.each([
  ['a whole text with a long sign', BYTES.length, CSV, false],
  ['a whole text whose first mark was dropped', BYTES.length + 3, CSV, false],
  ['a text of no announced length', null, CSV, false],
  ['half a text', BYTES.length * 2, CSV, true],
  ['a file that lacks one byte', BYTES.length + 1, BYTES, true],
])('%s', (_, announced, body, isCut) => {
  const reply = new Response(null, { headers: announced ? { 'content-length': String(announced) } : {} });
  expect(isCutShort(reply, body)).toBe(isCut);
});
