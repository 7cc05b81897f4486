import { FACEBOOK_PAGES, INSTAGRAM_PROFILES } from '@/lib/links/addresses';
import { mailLink } from '@/lib/links/mailLink';
import { buildWhatsAppLink } from '@/lib/links/phone';
import type { PosShopLook } from '@/pos/data/globalState';

/** Accepts a user name, with or without "@", or a page's address. Removes the query, unless it starts with the page's id. */
const pageOf = (site: string, name?: string | null) =>
  name && site + encodeURI(name.trim().replace(/^.*?\.com\/|\/?\?(?!id=).*$|\/$|^@/g, ''));

export const contactLinks = (shop: PosShopLook) =>
  [
    { icon: 'message-circle', label: 'WhatsApp', address: buildWhatsAppLink(shop.shop_phone ?? '') },
    { icon: 'instagram', label: 'Instagram', address: pageOf(INSTAGRAM_PROFILES, shop.shop_instagram) },
    { icon: 'mail', label: 'Email', address: shop.shop_email && mailLink(shop.shop_email) },
    { icon: 'facebook', label: 'Facebook', address: pageOf(FACEBOOK_PAGES, shop.shop_facebook) },
  ].filter(({ address }) => address);
