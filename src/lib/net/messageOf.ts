/** Returns the message of a caught error, or the fallback if there is no message. */
export const messageOf = (error: unknown, fallback: string): string => (error instanceof Error && error.message) || fallback;
