import type { AppLocale } from '@/lib/texts';
import { PHRASE_PAIRS } from './phrases';

export const SUPPORTED_LANGUAGES: readonly AppLocale[] = ['id', 'en'];
export const DEFAULT_LANGUAGE: AppLocale = 'en';
/** Where a till keeps its language, and a till in a browser once more. */
export const LANGUAGE_SETTING_KEY = 'language_setting';
export const WEB_LANGUAGE_SETTING_KEY = 'languageSetting';

/** For each language, the texts of the other one and what they are in it. */
export const DICTIONARIES: Record<AppLocale, ReadonlyMap<string, string>> = {
  en: new Map(PHRASE_PAIRS),
  id: new Map(PHRASE_PAIRS.map(([id, en]) => [en, id])),
};

const INDONESIAN = ['id', 'indo', 'indonesian', 'bahasa', 'bahasa indonesia'];
/** Asked for every element that is drawn, nearly always with the same value. */
let last: { value: unknown; language: AppLocale } = { value: DEFAULT_LANGUAGE, language: DEFAULT_LANGUAGE };

export function normalizeLanguage(value: unknown): AppLocale {
  if (value !== last.value) {
    const name = String(value ?? '')
      .trim()
      .toLowerCase();
    last = { value, language: INDONESIAN.includes(name) ? 'id' : 'en' };
  }
  return last.language;
}

/** A whole text in this language; as it stands where no pair knows it. */
export const translateText = <Text>(text: Text, language: unknown = DEFAULT_LANGUAGE): Text =>
  (typeof text === 'string' && (DICTIONARIES[normalizeLanguage(language)].get(text) as Text)) || text;

/** What may stand between an element's tags. A list in which nothing has a pair stays the same list. */
export function translateNode<Node>(node: Node, language: unknown): Node {
  if (typeof node === 'string') return translateText(node, language);
  if (!Array.isArray(node)) return node;
  let translated: unknown[] | undefined;
  node.forEach((child, i) => {
    const other = translateNode(child, language);
    if (other === child) return;
    translated ??= [...node];
    translated[i] = other;
  });
  return (translated ?? node) as Node;
}

const TEXT_PROPS = ['title', 'placeholder', 'accessibilityLabel', 'label', 'alt', 'aria-label', 'children'];

/** Runs for every element that the till draws: the record is copied only where something in it has a pair. */
export function translateProps<Props>(props: Props, language: unknown): Props {
  if (typeof props !== 'object' || props === null) return props;
  const given = props as Record<string, unknown>;
  let translated: Record<string, unknown> | undefined;
  for (const name of TEXT_PROPS) {
    const value = given[name];
    const other = value && translateNode(value, language);
    if (other === value) continue;
    translated ??= { ...given };
    translated[name] = other;
  }
  return (translated ?? given) as Props;
}

/** Puts an English text into the till's language. A template is translated whole and filled afterwards. */
export type Translate = (text: string) => string;

/** For a caller that has nothing to translate or format with. */
export const asItIs = (text: string) => text;
