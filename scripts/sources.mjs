import { readdirSync } from 'node:fs';
import { root } from './install.mjs';

/** The returned paths are relative to `folder`. */
export const sourcesUnder = (folder, ending = /\.tsx?$/) =>
  readdirSync(root + folder, { recursive: true })
    .map((file) => file.replaceAll('\\', '/'))
    .filter((file) => ending.test(file));
