import { readFileSync } from 'node:fs';
import { folderCircles } from './folderCircles.mjs';
import { importsIn } from './imports.mjs';
import { root } from './install.mjs';
import { sourcesUnder } from './sources.mjs';

const both = ['lib', 'platform', 'kit'];
const dashboard = [...both, 'texts', 'core', 'ui'];
/** What each folder of src/ may import besides itself. The till has two doors for the dashboard. */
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

/** Types and late imports count; tests may reach anywhere. */
const files = ['src', 'sample-shop']
  .flatMap((top) => sourcesUnder(top).map((name) => `${top}/${name}`))
  .filter((file) => !/\.test\.|\/testing\//.test(file));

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

/** What waits on a shelf often has a twin of the same name that pages use. Galleries show it; who needs it moves it off first. */
const offShelf = imports.filter(([from, to]) => /\/shelf\//.test(to) && !/\/shelf\/|[gG]allery/.test(from));
for (const [from, to] of offShelf)
  console.log(`${from} -> ${to}\n  No page loads what stands on a shelf. Move it to where it is needed.`);

/** No folder needs one that needs it, however far round. */
const circles = folderCircles(imports.filter(isAllowed));
for (const circle of circles) {
  console.log('These imports make a circle of folders. Move what both need into the lower one, or into a new one below:');
  for (const [from, to] of circle) console.log(`  ${from} -> ${to}`);
}
process.exit(wrong.length + offShelf.length + circles.length ? 1 : 0);
