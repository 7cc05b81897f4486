import { readdirSync } from 'node:fs';
import { root } from './install.mjs';

/** The TypeScript files anywhere under a folder of the project, by their paths from that folder. */
export const sourcesUnder = (folder) =>
  readdirSync(root + folder, { recursive: true })
    .map((file) => file.replaceAll('\\', '/'))
    .filter((file) => /\.tsx?$/.test(file));
