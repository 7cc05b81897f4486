/** Every address outside the app and its back end. Dashboard and till read them here, and nowhere else is one written. */

/** Each shop's online store stands at its user name, a dot and this host. */
export const STOREFRONT_HOST = 'korvanta.shop';

/** The dashboard in a browser. */
export const DASHBOARD_ADDRESS = 'https://app.korvanta.shop';

/** Where shop owners find answers, and who helps when they do not. */
export const HELP_CENTRE = 'korvanta.shop/help';
export const SUPPORT_EMAIL = 'bantuan@korvanta.shop';

/** The platform's own pictures: the logos of banks and couriers lie under it. */
export const PLATFORM_MEDIA = 'https://media.korvanta.shop/plovex/korvanta/';
export const QRIS_LOGO = `${PLATFORM_MEDIA}payments/qris.png`;
export const GPN_LOGO = `${PLATFORM_MEDIA}payments/gpn.png`;

/** Lists the apps that can pay a QRIS. */
export const QRIS_ASSOCIATION = 'www.aspi-qris.id';

/** Draws the barcode of a shipping label. */
export const BARCODE_SERVICE = 'https://barcode.korvanta.shop/';
