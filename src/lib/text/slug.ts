/** The runs of plain letters and digits in a text, in lower case, with the joiner between them. Accents are not folded. */
export const slug = (text: string, joiner: string): string => (text.toLowerCase().match(/[a-z0-9]+/g) ?? []).join(joiner);
