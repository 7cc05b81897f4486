/** Encoded, so that an address that somebody typed cannot add recipients or a text to the mail. */
export const mailLink = (email: string): string => `mailto:${encodeURIComponent(email.trim()).replace('%40', '@')}`;
