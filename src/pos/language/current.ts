import { percentText } from '@/lib/numbers/quantity';
import { useGlobalStore } from '@/pos/data/globalState';
import { normalizeLanguage, translateProps, translateText } from '@/pos/phrases/translate';

export const currentLanguage = () => useGlobalStore.getState().state.language;

export const inTillLanguage = <Props>(props: Props): Props => translateProps(props, currentLanguage());

export const say = (text: string): string => translateText(text, currentLanguage());

/** Formats a percentage as "7,5%" or "7.5%", depending on the language. */
export const sayPercent = (value: Parameters<typeof percentText>[0]): string =>
  percentText(value, normalizeLanguage(currentLanguage()));

const INVISIBLE_CHARACTER = '\u200B';

/** Prevents the translation of the shop's own texts, such as a product called "Service". Do not send or compare the result. */
export const verbatim = <Text>(text: Text): Text =>
  typeof text === 'string' && say(text) !== text ? ((text + INVISIBLE_CHARACTER) as Text) : text;
