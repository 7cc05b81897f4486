import { posix } from 'node:path';

const IMPORT = /(?:\b(?:import|export) ([^';]+) from |\bimport(\()?\s*)'([.@]\.?\/[^']+)'/g;

/**
 * Returns what `code` imports from the project's own files. `file` is the path from the project's folder, usually without its
 * ending. `taken` is the text with the imported names, or "*" for an `import()`, which may use any export.
 */
export const importsIn = (code, from) =>
  [...code.matchAll(IMPORT)].map(([, taken, late, path]) => ({
    file: path.startsWith('@') ? path.replace('@', 'src') : posix.join(posix.dirname(from), path),
    taken: taken ?? (late ? '*' : ''),
  }));
