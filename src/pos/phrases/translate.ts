import type { AppLocale } from '@/lib/texts';
import { PHRASE_PAIRS } from './phrases';

export const SUPPORTED_LANGUAGES: readonly AppLocale[] = ['id', 'en'];
export const DEFAULT_LANGUAGE: AppLocale = 'en';
/** The storage keys of the till's language. A browser stores the language under both keys. */
export const LANGUAGE_SETTING_KEY = 'language_setting';
export const WEB_LANGUAGE_SETTING_KEY = 'languageSetting';

/** The dictionaries by target language: `en` maps Indonesian texts to English texts, and `id` the reverse. */
export const DICTIONARIES: Record<AppLocale, ReadonlyMap<string, string>> = {
  en: new Map(PHRASE_PAIRS),
  id: new Map(PHRASE_PAIRS.map(([id, en]) => [en, id])),
};

const INDONESIAN = ['id', 'indo', 'indonesian', 'bahasa', 'bahasa indonesia'];
/** The last result of `normalizeLanguage`. Each rendered element calls that function, almost always with the same value. */
let lastResult: { value: unknown; language: AppLocale } = { value: DEFAULT_LANGUAGE, language: DEFAULT_LANGUAGE };

export function normalizeLanguage(value: unknown): AppLocale {
  if (value !== lastResult.value) {
    const name = String(value ?? '')
      .trim()
      .toLowerCase();
    lastResult = { value, language: INDONESIAN.includes(name) ? 'id' : 'en' };
  }
  return lastResult.language;
}

/** Translates a text. Returns the text unchanged if the phrase table does not contain it. */
export const translateText = <Text>(text: Text, language: unknown = DEFAULT_LANGUAGE): Text =>
  (typeof text === 'string' && (DICTIONARIES[normalizeLanguage(language)].get(text) as Text)) || text;

/** Translates the children of an element. Returns the same list if nothing in it was translated. */
export function translateNode<Node>(node: Node, language: unknown): Node {
  if (typeof node === 'string') return translateText(node, language);
  if (!Array.isArray(node)) return node;
  let translated: unknown[] | undefined;
  node.forEach((child, i) => {
    const translatedChild = translateNode(child, language);
    if (translatedChild === child) return;
    translated ??= [...node];
    translated[i] = translatedChild;
  });
  return (translated ?? node) as Node;
}

const TEXT_PROPS = ['title', 'placeholder', 'accessibilityLabel', 'label', 'alt', 'aria-label', 'children'];

/** Copies the props only if a text was translated, because this function runs very often. */
export function translateProps<Props>(props: Props, language: unknown): Props {
  if (typeof props !== 'object' || props === null) return props;
  const original = props as Record<string, unknown>;
  let translated: Record<string, unknown> | undefined;
  for (const name of TEXT_PROPS) {
    const value = original[name];
    const translatedValue = value && translateNode(value, language);
    if (translatedValue === value) continue;
    translated ??= { ...original };
    translated[name] = translatedValue;
  }
  return (translated ?? original) as Props;
}

/** Translates a text of the till. For a template, translate first and fill in the values afterwards. */
export type Translate = (text: string) => string;

/** Returns the text unchanged, for callers without a language. */
export const asItIs = (text: string) => text;
