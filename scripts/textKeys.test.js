import { keysNamedIn } from './textKeys.mjs';

// biome-ignore-start lint/suspicious/noTemplateCurlyInString: these texts are code
test.each([
  ["t('a.b', { n: 1 })", ['a.b']],
  ["t(locale, 'a.b')", ['a.b']],
  ["t('id', busy ? 'a.b' : done ? 'a.c' : 'a.d')", ['a.b', 'a.c', 'a.d']],
  ['t(WORDS[key] ?? `a.${key}.label`)', ['a.*.label']],
  ["t(`a.${on ? 'yes' : 'no'}`)", ['a.yes', 'a.no']],
  ["t(key); split('a.b')", []],
])('the text keys in the code %s are %j', (code, keys) => {
  expect(keysNamedIn(code, 'page.tsx').map(({ written }) => written)).toEqual(keys);
});

test('a key that is completed at run time matches only keys of the same form', () => {
  const [{ pattern }] = keysNamedIn('t(`a.type.${kind}Title`)', 'page.ts');
  expect(['a.type.orderTitle', 'a.type.order', 'a.typeXorderTitle'].map((key) => pattern.test(key))).toEqual([
    true,
    false,
    false,
  ]);
});
// biome-ignore-end lint/suspicious/noTemplateCurlyInString: the code in texts ends here
