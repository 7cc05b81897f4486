export const joinWithDots = (...parts: unknown[]): string => parts.filter(Boolean).join(' · ');
