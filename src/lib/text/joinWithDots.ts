/** Leaves out empty parts, and puts a dot between the other parts. */
export const joinWithDots = (...parts: unknown[]): string => parts.filter(Boolean).join(' · ');
