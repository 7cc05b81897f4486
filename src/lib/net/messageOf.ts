/** What a caught error says; the fallback where it is no error, or says nothing. */
export const messageOf = (error: unknown, fallback: string): string => (error instanceof Error && error.message) || fallback;
