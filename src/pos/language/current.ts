import { useGlobalStore } from '@/pos/data/globalState';
import { translateProps, translateText } from '@/pos/phrases/translate';

export const currentLanguage = () => useGlobalStore.getState().state.language;

/** An element's props with their texts in the till's language of this moment. */
export const inTillLanguage = <Props>(props: Props): Props => translateProps(props, currentLanguage());

/** One text in the till's language of this moment, for texts that are built from pieces. */
export const say = (text: string): string => translateText(text, currentLanguage());
