/** Restaurants and cafés: the till shows them their tables and their kitchen. */
export const isFnbShopType = (type: unknown): boolean =>
  String(type ?? '')
    .trim()
    .toUpperCase() === 'FNB';
