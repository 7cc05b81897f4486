/**
 * Uses the fallback for non-Error values and for empty messages.
 */
export const messageOf = (error: unknown, fallback: string): string => (error instanceof Error && error.message) || fallback;
