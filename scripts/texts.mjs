import { readFileSync } from 'node:fs';
import { root } from './install.mjs';
import { sourcesUnder } from './sources.mjs';
import { keysNamedIn } from './textKeys.mjs';

/** Checks that the dashboard's files import the texts that they use. A text is missing until its text file is imported. */
let faults = 0;
function fail(message) {
  faults += 1;
  console.log(message);
}

const texts = `${root}src/texts/`;
const pathOf = (name) => `@/texts/${name.replace('.ts', '')}`;
const holder = new Map();
for (const name of sourcesUnder('src/texts'))
  for (const [, key] of readFileSync(texts + name, 'utf8').matchAll(/^ {2}'([\w.-]+)': /gm))
    if (holder.has(key)) fail(`${key} stands in both ${holder.get(key)} and ${name}`);
    else holder.set(key, name);

const sources = sourcesUnder('src').filter((file) => !/^(pos|texts)\/|\.test\./.test(file));

for (const file of sources) {
  const code = readFileSync(`${root}src/${file}`, 'utf8');
  const imported = (name) => code.includes(`${pathOf(name)}'`);
  for (const { written, pattern, line } of keysNamedIn(code, file)) {
    const holders = holder.has(written)
      ? [holder.get(written)]
      : [...holder].filter(([key]) => pattern.test(key)).map(([, name]) => name);
    if (holders.length === 0) fail(`src/${file}:${line}: there is no text ${written}`);
    else if (!holders.some(imported)) fail(`src/${file}:${line}: import '${pathOf(holders[0])}', which holds ${written}`);
  }
}
process.exit(faults ? 1 : 0);
