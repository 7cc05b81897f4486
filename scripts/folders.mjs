import { readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { folderCircles } from './folderCircles.mjs';
import { root } from './install.mjs';
import { sourcesUnder } from './sources.mjs';

/** No folder needs one that needs it, however far round. Types and late imports count; tests may reach anywhere. */
const files = ['src', 'sample-shop']
  .flatMap((top) => sourcesUnder(top).map((name) => `${top}/${name}`))
  .filter((file) => !/\.test\.|\/testing\//.test(file));

const importsOf = (file) =>
  [...readFileSync(root + file, 'utf8').matchAll(/(?:from |import |import\()'([.@]\.?\/[^']+)'/g)].map(([, path]) => [
    file,
    path.startsWith('@') ? path.replace('@', 'src') : posix.join(posix.dirname(file), path),
  ]);

const circles = folderCircles(files.flatMap(importsOf));
for (const circle of circles) {
  console.log('These imports make a circle of folders. Move what both need into the lower one, or into a new one below:');
  for (const [from, to] of circle) console.log(`  ${from} -> ${to}`);
}
process.exit(circles.length ? 1 : 0);
