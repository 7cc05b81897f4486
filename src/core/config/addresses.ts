/** Each shop's online store stands at its user name, a dot and this host. */
export const STOREFRONT_HOST = 'korvanta.shop';
