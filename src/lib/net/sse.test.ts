import { parseSseEvent, type SseEvent, sseReader } from './sse';

test.each([
  ['event: token\ndata: {"delta":" a"}', { event: 'token', data: { delta: ' a' } }],
  ['data: {"a":\ndata: 1}', { event: 'message', data: { a: 1 } }],
  ['event: one\nevent: two\nid: 4\ndata: no json', { event: 'two', data: {} }],
  ['event: done\ndata: null', { event: 'done', data: {} }],
  ['event: done', undefined],
  [': comment\n data: {}', undefined],
])('the frame %j is read as %j', (frame, event) => expect(parseSseEvent(frame)).toEqual(event));

test('the events are the same however the bytes are split', () => {
  const bytes = new TextEncoder().encode(
    ': hi\n\nevent: token\ndata: {"delta":"é → ☕😀"}\n\nevent: done\ndata: {}\n\ndata: {}\n',
  );
  const expected = JSON.stringify([
    { event: 'token', data: { delta: 'é → ☕😀' } },
    { event: 'done', data: {} },
  ]);
  const outcomes = new Set<string>();
  for (let first = 0; first <= bytes.length; first += 1)
    for (let second = first; second <= bytes.length; second += 1) {
      const events: SseEvent[] = [];
      const readBytes = sseReader((event) => events.push(event));
      for (const part of [bytes.slice(0, first), bytes.slice(first, second), bytes.slice(second)]) readBytes(part);
      outcomes.add(JSON.stringify(events));
    }
  expect([...outcomes]).toEqual([expected]);
});
