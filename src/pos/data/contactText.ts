type Reached = { phone?: string | number | null; email?: string | null };

/** Phone and email: on one line if `wide`, otherwise on two. */
export const contactText = ({ phone, email }: Reached, wide: boolean): string =>
  [phone, email].filter(Boolean).join(wide ? ' · ' : '\n') || '-';
