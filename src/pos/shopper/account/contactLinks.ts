import { FACEBOOK_PAGES, INSTAGRAM_PROFILES } from '@/lib/links/addresses';
import { mailLink } from '@/lib/links/mailLink';
import { buildWhatsAppLink } from '@/lib/links/phone';
import type { PosShopLook } from '@/pos/data/globalState';

/** Owners enter a handle, with or without "@", or paste the address of their page. A query is removed unless it holds the page's id. */
const pageOf = (site: string, name?: string | null) =>
  name && site + encodeURI(name.trim().replace(/^.*?\.com\/|\/?\?(?!id=).*$|\/$|^@/g, ''));

/** The links of a shop's contact data. */
export const contactLinks = (shop: PosShopLook) =>
  [
    { icon: 'message-circle', label: 'WhatsApp', address: buildWhatsAppLink(shop.shop_phone ?? '') },
    { icon: 'instagram', label: 'Instagram', address: pageOf(INSTAGRAM_PROFILES, shop.shop_instagram) },
    { icon: 'mail', label: 'Email', address: shop.shop_email && mailLink(shop.shop_email) },
    { icon: 'facebook', label: 'Facebook', address: pageOf(FACEBOOK_PAGES, shop.shop_facebook) },
  ].filter(({ address }) => address);
