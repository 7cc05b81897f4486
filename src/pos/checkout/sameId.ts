/** Compares ids, which the back end sends as numbers or as text. Returns false if an id is missing. */
export const sameId = (a: unknown, b: unknown): boolean => a !== null && a !== undefined && String(a) === String(b);
