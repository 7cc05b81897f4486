import type { ChatTurnMessage } from './stream';
import { chatThreadFromRecord, shouldGenerateTitle, withoutMarkup } from './threads';

const NOW = Date.parse('2025-03-10T12:00:00Z');
const user = (content: string): ChatTurnMessage => ({ role: 'user', content });

test.each([
  ['2025-03-10T11:59:31Z', 'Now'],
  ['2025-03-10 11:01:00', '59m'],
  ['2025-03-10T10:30:00Z', '2h'],
  ['2025-03-09T06:00:00Z', '1d'],
  ['2025-03-09T00:00:00Z', '2d'],
  [null, 'Now'],
  ['kemarin', 'Recent'],
])('a thread of %s is stamped %s', (updated_at, stamp) => {
  expect(chatThreadFromRecord({ id: 1, updated_at }, 'en', NOW).stamp).toBe(stamp);
});

test('a saved thread shows what people said, and is titled by it', () => {
  const messages: ChatTurnMessage[] = [
    user(' a\n b '),
    { role: 'assistant', tool_calls: [{}] },
    user('c'),
    user('[[uploaded-product-image]]\n{}'),
    { role: 'tool', content: '{"ok":1}' },
  ];
  const thread = chatThreadFromRecord({ id: 7, title: '', messages }, 'en');
  expect(thread).toMatchObject({ id: '7', title: 'a b / c', preview: '{"ok":1}', transportMessages: messages });
  expect(thread.messages.map(({ parts }) => parts[0].text)).toEqual([' a\n b ', 'c', 'Uploaded product image']);
});

test.each([
  ['x'.repeat(28), 'ok', true],
  ['q'.repeat(40), 'ok', true],
  ['x'.repeat(29), 'ok', false],
  ['New chat', ' ', false],
])('the title %s after the answer %j is made anew: %s', (title, content, expected) => {
  expect(shouldGenerateTitle({ title }, [user('q'.repeat(40)), { role: 'assistant', content }])).toBe(expected);
});

test('a preview loses the signs of Markdown, and keeps those of names and sums', () => {
  expect(withoutMarkup('### Ide 1. **Gajian** _hemat_: #promo kode_a, 2 * 3 ```options Ya')).toBe(
    'Ide 1. Gajian hemat: #promo kode_a, 2 * 3 Ya',
  );
});
