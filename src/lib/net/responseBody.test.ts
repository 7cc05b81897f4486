/*
 * Feeds raw texts to `readBody`: anything but a record becomes `{}`, and blank rows leave lists of
 * objects, while null keeps its place among numbers.
 */
import { readBody } from './responseBody';

test.each([
  ['null', {}],
  ['[{"id":1}]', {}],
  ['<html>', {}],
  ['{"status":false,"message":{"id":"Salah"}}', { status: false }],
  ['{"data":[null,{"lines":[{"id":1},null],"note":null}]}', { data: [{ lines: [{ id: 1 }], note: null }] }],
  ['{"data":[{},{"lines":[{}],"options":{}}]}', { data: [{ lines: [], options: {} }] }],
  ['{"data":[null]}', { data: [] }],
  ['{"data":{"by_hour":[3,null,5]}}', { data: { by_hour: [3, null, 5] } }],
])('the response %s is read as %j', (text, body) => {
  expect(readBody(text)).toEqual(body);
});
