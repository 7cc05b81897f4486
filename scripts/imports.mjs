import { posix } from 'node:path';

const IMPORT = /(?:\b(?:import|export) ([^';]+) from |\bimport(\()?\s*)'([.@]\.?\/[^']+)'/g;

/**
 * What some code imports of the project's own files: each `file` by its path from the project's folder, mostly without ending,
 * and the words that say what is `taken` of it: "*" for a late import, which may take anything.
 */
export const importsIn = (code, from) =>
  [...code.matchAll(IMPORT)].map(([, taken, late, path]) => ({
    file: path.startsWith('@') ? path.replace('@', 'src') : posix.join(posix.dirname(from), path),
    taken: taken ?? (late ? '*' : ''),
  }));
