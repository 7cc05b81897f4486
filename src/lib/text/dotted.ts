/** Joins all parts that are not empty with dots. */
export const dotted = (...parts: unknown[]): string => parts.filter(Boolean).join(' · ');
