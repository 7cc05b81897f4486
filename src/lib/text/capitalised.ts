/** With its first letter in upper case, and the rest as it is. */
export const capitalised = (text: string): string => text.replace(/^./u, (first) => first.toUpperCase());
