import { percentText } from '@/lib/numbers/quantity';
import { useGlobalStore } from '@/pos/data/globalState';
import { normalizeLanguage, translateProps, translateText } from '@/pos/phrases/translate';

export const currentLanguage = () => useGlobalStore.getState().state.language;

/** An element's props with their texts in the till's language of this moment. */
export const inTillLanguage = <Props>(props: Props): Props => translateProps(props, currentLanguage());

/** One text in the till's language of this moment, for texts that are built from pieces. */
export const say = (text: string): string => translateText(text, currentLanguage());

/** "7,5%" or "7.5%", as the till's language writes it. */
export const sayPercent = (value: Parameters<typeof percentText>[0]): string =>
  percentText(value, normalizeLanguage(currentLanguage()));

const UNSEEN = '\u200B';

/**
 * A name or text out of the shop's records, to be drawn as it was written: a product called "Service" is not the till's own
 * word. Where the phrase table would change it, it gets an end that nobody sees and no phrase has. Only for what is drawn.
 */
export const verbatim = <Text>(text: Text): Text =>
  typeof text === 'string' && say(text) !== text ? ((text + UNSEEN) as Text) : text;
