export type AppLocale = 'id' | 'en';

/** Texts by key, both languages side by side. English is what shows where Indonesian is missing. */
type Texts = Record<string, { id?: string; en: string }>;

const all: Texts = {};

/** The keys of all texts: each file in texts/ adds its own, so that a wrong one fails while it is typed. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by those files
export interface TextKeys {}
export type TextKey = keyof TextKeys;
/** Of a key that is put together, some text must have one. Nobody can know of one that is any string. */
export type MadeKey<Made extends string> = Extract<TextKey, Made> extends never ? NoSuchText : Made;
type NoSuchText = { readonly noSuchText: never };

/**
 * Makes texts known. Each file in texts/ calls this when it is loaded, so a page brings its own words along:
 * whoever names a key imports the file that holds it.
 */
export function addTexts<T extends Texts>(texts: T): T {
  return Object.assign(all, texts) && texts;
}

export const textOf = (locale: AppLocale, key: string): string | undefined => all[key]?.[locale] ?? all[key]?.en;

/** Puts values in place of {{name}}, character for character. One that a reply has left out reads as a dash. */
export function fillIn(text: string, values: Record<string, string | number>): string {
  let filled = text;
  for (const [name, value] of Object.entries(values)) filled = filled.split(`{{${name}}}`).join(String(value ?? '-'));
  return filled;
}
