import { readdirSync } from 'node:fs';
import { root } from './install.mjs';

/**
 * Returns the paths of all TypeScript files in a folder of the project, relative to that folder. Set `ending` to find other
 * files.
 */
export const sourcesUnder = (folder, ending = /\.tsx?$/) =>
  readdirSync(root + folder, { recursive: true })
    .map((file) => file.replaceAll('\\', '/'))
    .filter((file) => ending.test(file));
