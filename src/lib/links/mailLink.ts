/** Encodes the address, because a typed address could otherwise add recipients or a text to the mail. */
export const mailLink = (email: string): string => `mailto:${encodeURIComponent(email.trim()).replace('%40', '@')}`;

export const isMailAddress = (typed: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(typed);
