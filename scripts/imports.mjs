import { posix } from 'node:path';

const IMPORT = /(?:\b(?:import|export) ([^';]+) from |\bimport(\()?\s*)'([.@]\.?\/[^']+)'/g;

/** Returns what `code` imports from the project's own files. */
export const importsIn = (code, from) =>
  [...code.matchAll(IMPORT)].map(([, names, isLate, path]) => ({
    file: path.startsWith('@') ? path.replace('@', 'src') : posix.join(posix.dirname(from), path),
    // An `import()` may use any export of the file.
    taken: names ?? (isLate ? '*' : ''),
  }));
