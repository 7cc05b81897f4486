type Contact = { phone?: string | number | null; email?: string | null };

/** Returns the phone number and the e-mail address, on one line if `wide`, otherwise on two lines. */
export const contactText = ({ phone, email }: Contact, wide: boolean): string =>
  [phone, email].filter(Boolean).join(wide ? ' · ' : '\n') || '-';
