import { readFileSync } from 'node:fs';
import { folderCircles } from './folderCircles.mjs';
import { importsIn } from './imports.mjs';
import { root } from './install.mjs';
import { sourcesUnder } from './sources.mjs';

const both = ['lib', 'platform', 'kit'];
const dashboard = [...both, 'texts', 'core', 'ui'];
/** The folders that each folder of src/ may import besides itself. The dashboard may import only two parts of the till. */
const MAY_IMPORT = {
  lib: [],
  platform: ['lib'],
  kit: ['lib', 'platform'],
  pos: both,
  texts: ['lib'],
  core: [...both, 'texts'],
  ui: [...both, 'texts', 'core'],
  previews: dashboard,
  features: [...dashboard, 'previews', 'pos/host', 'pos/loadPos'],
  shell: [...dashboard, 'previews', 'features', 'pos/host'],
  routes: ['features', 'shell'],
};

/** Tests may import anything, so they are not checked. */
const files = ['src', 'sample-shop']
  .flatMap((top) => sourcesUnder(top).map((name) => `${top}/${name}`))
  .filter((file) => !/\.test\.|\/testing\//.test(file));

/** The imports of these files, including type imports and `import()`. */
const imports = files.flatMap((file) => importsIn(readFileSync(root + file, 'utf8'), file).map((used) => [file, used.file]));

const folderOf = (file) => file.match(/^src\/(\w+)\//)?.[1];
const isAllowed = ([from, to]) => {
  const folder = folderOf(from);
  return !folder || [folder, ...(MAY_IMPORT[folder] ?? [])].some((name) => `${to}/`.startsWith(`src/${name}/`));
};
const wrong = imports.filter((pair) => !isAllowed(pair));
for (const [from, to] of wrong) {
  const folder = folderOf(from);
  console.log(`${from} -> ${to}\n  ${folder}/ may import ${MAY_IMPORT[folder]?.join(', ') || 'nothing else'}.`);
}

/** Some files in `shelf` folders have the same names as files in use, so a page could import the wrong file by mistake. */
const offShelf = imports.filter(([from, to]) => /\/shelf\//.test(to) && !/\/shelf\/|[gG]allery/.test(from));
for (const [from, to] of offShelf)
  console.log(`${from} -> ${to}\n  No page loads what stands on a shelf. Move it to where it is needed.`);

/** Folders must not import each other in a circle, not even through other folders. */
const circles = folderCircles(imports.filter(isAllowed));
for (const circle of circles) {
  console.log('These imports make a circle of folders. Move what both need into the lower one, or into a new one below:');
  for (const [from, to] of circle) console.log(`  ${from} -> ${to}`);
}
process.exit(wrong.length + offShelf.length + circles.length ? 1 : 0);
