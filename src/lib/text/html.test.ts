import { escapeHtml, htmlDocument } from './html';

test.each([
  [`<a href="x">Tom's & co</a>`, '&lt;a href=&quot;x&quot;&gt;Tom&#39;s &amp; co&lt;/a&gt;'],
  ['&amp;', '&amp;amp;'],
  [0, '0'],
  [null, ''],
])('in HTML, %p is written as %p', (value, html) => expect(escapeHtml(value)).toBe(html));

test('a title cannot add elements to a page', () => {
  const page = htmlDocument({ title: '</title><script>', css: '', body: '<p>Meja</p>' });
  expect(page).not.toContain('<script>');
  expect(page).toContain('<body><p>Meja</p></body>');
});
