import { readdirSync } from 'node:fs';
import { root } from './install.mjs';

/** The TypeScript files anywhere under a folder of the project, or those of other endings, by their paths from that folder. */
export const sourcesUnder = (folder, ending = /\.tsx?$/) =>
  readdirSync(root + folder, { recursive: true })
    .map((file) => file.replaceAll('\\', '/'))
    .filter((file) => ending.test(file));
