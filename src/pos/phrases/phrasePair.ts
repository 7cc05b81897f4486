/** The same text in Indonesian and English. */
export type PhrasePair = readonly [id: string, en: string];
