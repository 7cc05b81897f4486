import { readForeignHtml } from './foreignHtml';

const text = (words: string) => ({ kind: 'text', spans: [{ text: words }] });

test.each([
  ['<p>a  \n b</p>\n<p> c<br> d &amp; e </p>', [text('a b'), { spans: [{ text: 'c' }, { text: '\n' }, { text: 'd & e' }] }]],
  ['<h2>a <b><i>b</i></b></h2>c', [{ heading: 2, spans: [{ text: 'a ' }, { text: 'b', bold: true, italic: true }] }, text('c')]],
  ['<ol> <li>a<ul><li>b</ul> <li>c</ol>', [{ ordered: true, items: [[text('a'), { items: [[text('b')]] }], [text('c')]] }]],
  ['<table><tbody><tr><td>a<td></table>', [{ rows: [[[text('a')], []]] }]],
  ['<pre>a\n  b</pre>', [{ spans: [{ text: 'a\n  b', code: true }] }]],
  ['a<img src="https://a.test/1.png">b', [text('a'), { kind: 'image', src: 'https://a.test/1.png' }, text('b')]],
  ['<video><source src="https://a.test/1.mp4"></video>', [{ kind: 'media', href: 'https://a.test/1.mp4' }]],
  ['<a href="https://a.test">a</a>', [{ spans: [{ text: 'a', href: 'https://a.test' }] }]],
])('the HTML %s is read correctly', (html, blocks) => expect(readForeignHtml(html)).toMatchObject(blocks));

test.each([
  '<script>alert(1)</script><style>p{}</style>safe',
  '<a href="javascript:alert(1)" onclick="alert(1)">safe</a>',
  '<a href="&#106;avascript://https://a.test">safe</a>',
  '<img src="file:///etc/passwd"><img src="data:image/svg+xml,x" onerror="alert(1)">safe',
  '<iframe src="intent://x" srcdoc="<script></script>"></iframe><svg><text>x</text></svg>safe',
  '<constructor style="position:fixed">safe</constructor>',
])('only the text of %s is kept', (html) => expect(readForeignHtml(html)).toEqual([text('safe')]));

test('elements that are nested too deep are dropped', () => {
  expect(readForeignHtml(`safe${'<div>'.repeat(20_000)}deep`)).toEqual([text('safe')]);
});

test('a text without tags keeps its line breaks, and a value that is not a text has no content', () => {
  expect(readForeignHtml('Isi:\n2 roti &amp; 1 teh\n')).toEqual([{ kind: 'text', spans: [{ text: 'Isi:\n2 roti & 1 teh' }] }]);
  expect([12, { html: 'x' }, ['x'], null].flatMap(readForeignHtml)).toEqual([]);
});
