import { feedback } from './phrases/feedback';
import { home } from './phrases/home';
import { notifications } from './phrases/notifications';
import { shell } from './phrases/shell';
import { signin } from './phrases/signin';

/** One whole text: Indonesian, then English. */
export type PhrasePair = readonly [id: string, en: string];

/**
 * Everything the till says. Its screens are written in English; whole texts are looked up here, to the letter, blanks
 * included. `{{name}}` is filled in after the look-up. Of two pairs with the same text, the later one counts.
 */
export const PHRASE_PAIRS: readonly PhrasePair[] = [...feedback, ...shell, ...signin, ...notifications, ...home];
