/** Joins the groups of ASCII letters and digits in a text, in lower case. Letters with accents are left out. */
export const slug = (text: string, joiner: string): string => (text.toLowerCase().match(/[a-z0-9]+/g) ?? []).join(joiner);
