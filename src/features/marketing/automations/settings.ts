import { capitalised } from '@/lib/text/capitalised';

/** "days_before" reads "Days Before". */
export const titleOf = (name: string): string => name.split('_').map(capitalised).join(' ');

/** The whole numbers above 0 in a text, each once, in the order they were typed. */
export const readList = (text: string): number[] => [...new Set((text.match(/\d+/g) ?? []).map(Number))].filter((n) => n > 0);
