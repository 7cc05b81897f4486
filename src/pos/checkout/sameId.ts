/** The back end sends ids now as numbers, now as texts. A missing one is like no other. */
export const sameId = (a: unknown, b: unknown): boolean => a !== null && a !== undefined && String(a) === String(b);
