/** The addresses of WhatsApp and of the picture storage are in `phone.ts` and `mediaVariants.ts`. */

/** The address of a shop's online store is the shop's user name, a dot and this host. */
export const STOREFRONT_HOST = 'korvanta.shop';

export const DASHBOARD_ADDRESS = 'https://app.korvanta.shop';

export const HELP_CENTRE = 'korvanta.shop/help';
export const SUPPORT_EMAIL = 'bantuan@korvanta.shop';

/** The folder of the platform's own pictures, such as the logos of banks and couriers. */
export const PLATFORM_MEDIA = 'https://media.korvanta.shop/plovex/korvanta/';
export const QRIS_LOGO = `${PLATFORM_MEDIA}payments/qris.png`;
export const GPN_LOGO = `${PLATFORM_MEDIA}payments/gpn.png`;

/** This site lists the apps that can pay with QRIS. */
export const QRIS_ASSOCIATION = 'www.aspi-qris.id';

/** This service draws the barcode of a shipping label. */
export const BARCODE_SERVICE = 'https://barcode.korvanta.shop/';

/** Korvanta's own web site, where the apps are published. */
export const PRODUCT_SITE = 'https://korvanta.shop';

/** Add a shop's user name to open its page of links or its catalogue. */
export const LINK_SITE = 'https://link.korvanta.shop/';
export const CATALOG_SITE = 'https://catalog.korvanta.shop/';

export const WEB_POS_ADDRESS = 'https://pos.korvanta.shop';

/** If you change the version, change the hashes too, because browsers refuse files that do not match. */
export const MAP_LIBRARY = {
  folder: 'https://cdn.jsdelivr.net/npm/leaflet@1.9.4/dist/',
  scriptHash: 'sha256-20nQCchB9co0qIjJZRGuk2/Z9VM+kNiyxNV1lvTlZBo=',
  styleHash: 'sha256-p4NxAoJBhIIN+hmNHrzRCf9tD/miZyoHS5obTRR9BMY=',
};
export const MAP_TILES = 'https://{s}.tile.openstreetmap.org/{z}/{x}/{y}.png';
export const MAP_CREDITS = 'https://www.openstreetmap.org/copyright';

/** Add "latitude,longitude" to show a place in the phone's map app or in a browser. */
export const MAP_SEARCH = 'https://www.google.com/maps/search/?api=1&query=';

/** Add the name of a profile or page to open it. */
export const INSTAGRAM_PROFILES = 'https://www.instagram.com/';
export const FACEBOOK_PAGES = 'https://www.facebook.com/';
