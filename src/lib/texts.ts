export type AppLocale = 'id' | 'en';

/** Texts by key, in both languages. If the Indonesian text is missing, the English one is shown. */
type Texts = Record<string, { id?: string; en: string }>;

const allTexts: Texts = {};

/** The keys of all texts. Each file in texts/ adds its own keys, so that a wrong key is a type error. */
// biome-ignore lint/suspicious/noEmptyInterface: the text files add the keys
export interface TextKeys {}
export type TextKey = keyof TextKeys;
/** A key that is put together at run time, such as `orders.${status}`. At least one existing key must match. */
export type MadeKey<Made extends string> = Extract<TextKey, Made> extends never ? NoSuchText : Made;
type NoSuchText = { readonly noSuchText: never };

/** Import the text file of each key that you use, because the file adds its texts when it is loaded. */
export function addTexts<T extends Texts>(texts: T): T {
  return Object.assign(allTexts, texts) && texts;
}

export const textOf = (locale: AppLocale, key: string): string | undefined => allTexts[key]?.[locale] ?? allTexts[key]?.en;

/** Replaces {{name}} with its value, for each name in `values`. An undefined value becomes a dash. */
export function fillIn(text: string, values: Record<string, string | number>): string {
  let filled = text;
  for (const [name, value] of Object.entries(values)) filled = filled.split(`{{${name}}}`).join(String(value ?? '-'));
  return filled;
}
