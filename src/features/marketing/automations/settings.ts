import { capitalised } from '@/lib/text/capitalised';

/** Turns "days_before" into "Days Before". */
export const titleOf = (name: string): string => name.split('_').map(capitalised).join(' ');

/** Returns the whole numbers above 0 in a text, each once: [7, 3] for "7, 3, 7". */
export const readList = (text: string): number[] => [...new Set((text.match(/\d+/g) ?? []).map(Number))].filter((n) => n > 0);
