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
])('a conversation from %s shows the time %s', (updated_at, stamp) => {
  expect(chatThreadFromRecord({ id: 1, updated_at }, 'en', NOW).stamp).toBe(stamp);
});

test("a saved conversation shows no messages of tools, and gets its title from the user's messages", () => {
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
])('the title "%s" is replaced after the response %j: %s', (title, content, expected) => {
  expect(shouldGenerateTitle({ title }, [user('q'.repeat(40)), { role: 'assistant', content }])).toBe(expected);
});

test('a preview has no Markdown characters, but keeps those in names and calculations', () => {
  expect(withoutMarkup('### Ide 1. **Gajian** _hemat_: #promo kode_a, 2 * 3 ```options Ya')).toBe(
    'Ide 1. Gajian hemat: #promo kode_a, 2 * 3 Ya',
  );
});
