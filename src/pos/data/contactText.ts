type Contact = { phone?: string | number | null; email?: string | null };

export const contactText = ({ phone, email }: Contact, wide: boolean): string =>
  [phone, email].filter(Boolean).join(wide ? ' · ' : '\n') || '-';
