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

/** The product's own web site, where the apps are published. */
export const PRODUCT_SITE = 'https://korvanta.shop';

/** A shop's page of links and its catalogue stand at these addresses, followed by its user name. */
export const LINK_SITE = 'https://link.korvanta.shop/';
export const CATALOG_SITE = 'https://catalog.korvanta.shop/';

/** The till in a browser. */
export const WEB_POS_ADDRESS = 'https://pos.korvanta.shop';

/** The library that draws the shop's map. Its files run only when they match these hashes. */
export const MAP_LIBRARY = {
  folder: 'https://cdn.jsdelivr.net/npm/leaflet@1.9.4/dist/',
  scriptHash: 'sha256-20nQCchB9co0qIjJZRGuk2/Z9VM+kNiyxNV1lvTlZBo=',
  styleHash: 'sha256-p4NxAoJBhIIN+hmNHrzRCf9tD/miZyoHS5obTRR9BMY=',
};
export const MAP_TILES = 'https://{s}.tile.openstreetmap.org/{z}/{x}/{y}.png';
export const MAP_CREDITS = 'https://www.openstreetmap.org/copyright';

/** Shows the place whose "latitude,longitude" follows, in the phone's map app or in a browser. */
export const MAP_SEARCH = 'https://www.google.com/maps/search/?api=1&query=';

/** A profile or a page stands at its name under these. */
export const INSTAGRAM_PROFILES = 'https://www.instagram.com/';
export const FACEBOOK_PAGES = 'https://www.facebook.com/';
