import { readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { root } from './install.mjs';

/**
 * Every text that the dashboard names must exist, and the file that names it must import the file that holds it: a page
 * brings its own words along, so a forgotten import would show nothing.
 */
let faults = 0;
function fail(message) {
  faults += 1;
  console.log(message);
}

const texts = `${root}src/texts/`;
const holder = new Map();
for (const name of readdirSync(texts))
  for (const [, key] of readFileSync(texts + name, 'utf8').matchAll(/^ {2}'([\w.-]+)': /gm))
    if (holder.has(key)) fail(`${key} stands in both ${holder.get(key)} and ${name}`);
    else holder.set(key, name);

function* sources(folder) {
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    if (entry.isDirectory()) {
      if (!['pos', 'texts'].includes(entry.name)) yield* sources(`${folder}/${entry.name}`);
    } else if (/\.tsx?$/.test(entry.name) && !entry.name.includes('.test.')) yield `${folder}/${entry.name}`;
  }
}

for (const file of sources(`${root}src`)) {
  const code = readFileSync(file, 'utf8');
  const needed = new Set();
  for (const [, key] of code.matchAll(/\bt\(\s*(?:locale,\s*)?'([\w.-]+)'/g)) {
    if (holder.has(key)) needed.add(holder.get(key));
    else fail(`${file.slice(root.length)}: there is no text ${key}`);
  }
  for (const name of needed)
    if (!code.includes(`@/texts/${basename(name, '.ts')}'`))
      fail(`${file.slice(root.length)}: import '@/texts/${basename(name, '.ts')}', whose texts it uses`);
}
process.exit(faults ? 1 : 0);
