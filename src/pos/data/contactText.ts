type Reached = { phone?: string | number | null; email?: string | null };

/** Returns the phone number and the e-mail address, on one line if `wide`, otherwise on two lines. */
export const contactText = ({ phone, email }: Reached, wide: boolean): string =>
  [phone, email].filter(Boolean).join(wide ? ' · ' : '\n') || '-';
