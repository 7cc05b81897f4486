/** Those of the parts that are there, on one line. */
export const dotted = (...parts: unknown[]): string => parts.filter(Boolean).join(' · ');
