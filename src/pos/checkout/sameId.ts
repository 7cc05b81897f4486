/** Compares ids, which the back end sends as numbers or as text. A missing id equals no other. */
export const sameId = (a: unknown, b: unknown): boolean => a !== null && a !== undefined && String(a) === String(b);
