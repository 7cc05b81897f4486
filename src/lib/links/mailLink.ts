/** Encoded, so that an address that somebody typed cannot add recipients or a text to the mail. */
export const mailLink = (email: string): string => `mailto:${encodeURIComponent(email.trim()).replace('%40', '@')}`;

/** Whether what was typed has the shape of an e-mail address. */
export const isMailAddress = (typed: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(typed);
