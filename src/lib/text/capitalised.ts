/** Changes the first letter to upper case, and leaves the others unchanged. */
export const capitalised = (text: string): string => text.replace(/^./u, (first) => first.toUpperCase());
