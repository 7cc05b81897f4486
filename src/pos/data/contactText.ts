type Reached = { phone?: string | number | null; email?: string | null };

/** Phone and email, on a line each where the two do not fit on one. */
export const contactText = ({ phone, email }: Reached, wide: boolean): string =>
  [phone, email].filter(Boolean).join(wide ? ' · ' : '\n') || '-';
