/** Each shop's online store stands at its user name, a dot and this host. */
export const STOREFRONT_HOST = 'korvanta.shop';

/** Where shop owners find answers, and who helps when they do not. */
export const HELP_CENTRE = 'korvanta.shop/help';
export const SUPPORT_EMAIL = 'bantuan@korvanta.shop';
