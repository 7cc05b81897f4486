import { readdirSync, readFileSync } from 'node:fs';
import { expect } from '@playwright/test';

/** The paths come from src/routes, so that each new page is tested automatically. */
export const PATHS = (readdirSync('src/routes', { recursive: true }) as string[])
  .map((file) => file.replaceAll('\\', '/'))
  .filter((file) => file.endsWith('.tsx') && !/(^|\/)[_+]/.test(file))
  .map((file) => `/${file.replace(/\(\w+\)\/|\/?index\.tsx|\.tsx/g, '').replace(/\[.+\]/, 'x')}`);

/** A signed-in owner is redirected from these pages to home. */
export const SIGNED_OUT = ['/login', '/register', '/forgot-password', '/impersonate'];

/** The users for pages that the owner of the minimart cannot open, or on which she has no data. */
const VISITORS: [RegExp, string][] = [
  [/recipe|ingredient|kitchen|fnb|^\/commission/, 'owner@kenanga.test'],
  [/my-commission/, 'kasir@kenanga.test'],
  [/booking|blocked|passes|checkin/, 'owner@anggrek.test'],
  [/rental/, 'owner@teratai.test'],
];
export const visitorOf = (path: string) => VISITORS.find(([paths]) => paths.test(path))?.[1] ?? 'owner@melati.test';

const TEXT_KEYS = new Set(
  (readdirSync('src/texts', { recursive: true }) as string[])
    .filter((file) => file.endsWith('.ts'))
    .flatMap((file) => readFileSync(`src/texts/${file}`, 'utf8').match(/(?<=^ {2}')[\w-]+\.[\w.-]+(?=': )/gm) ?? []),
);

const NOT_FOR_PEOPLE = /\b(undefined|null|NaN|Invalid Date)\b|\[object |\{\{\w+\}\}|Cannot read prop|is not a function/;
const CRASHED = 'Halaman ini mengalami masalah';

/** Expects that a page has not crashed, and that it shows neither text keys nor values such as "undefined". */
export function expectReadable(text: string) {
  expect(text).not.toContain(CRASHED);
  expect(text).not.toMatch(NOT_FOR_PEOPLE);
  expect(text.split(/\s+/).filter((word) => TEXT_KEYS.has(word))).toEqual([]);
}
