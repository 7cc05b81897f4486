import { parseFileLines, parseOptionLines, splitReply } from './segments';

const fence = (kind: string, body = 'Ya') => `\`\`\`${kind}\n${body}\n\`\`\``;

test.each([
  ['', 'markdown'],
  [fence('OPTIONS'), 'options'],
  [`a ${fence('file')} b${fence('upload ')}\n`, 'markdown files markdown upload'],
  [fence('files'), 'markdown'],
  [fence('options now'), 'markdown'],
  ['```options\nYa', 'markdown'],
])('the message %j is split into %s', (text, types) => {
  expect(splitReply(text).map(({ type }) => type)).toEqual(types.split(' '));
});

test.each([
  ['- Yes\n * No\n\n1. Maybe', ['Yes=Yes', 'No=No', '1. Maybe=1. Maybe']],
  ['[{"label":"Weekly","value":" w"},{"value":7},{"text":"T"}," a ",true]', ['Weekly= w', '7=7', 'T=T', 'a=a', 'true=true']],
  ['[false,0,null,"",{},["a"],{"label":{"toString":1}}]', []],
])('the options in %j are read', (body, options) => {
  expect(parseOptionLines(body).map(({ label, value }) => `${label}=${value}`)).toEqual(options);
});

test.each([
  ['A | u|v\n\n w \nB |', ['A=u|v', 'w=w', 'B=']],
  ['["u",{"title":"T","href":" h "},{"url":"x"},{"name":"none"},3,null]', ['u=u', 'T=h', 'x=x']],
])('the files in %j are read', (body, files) => {
  expect(parseFileLines(body).map(({ name, url }) => `${name}=${url}`)).toEqual(files);
});
