/** For trying a shared till out: the PIN of each role, the same in every shop. */
export const PINS: Record<string, string> = { ADMIN: '481516', CASHIER: '2580', KITCHEN: '1397' };

/** Enrols one till of a shop, once. */
export const readyCode = (shopId: number) => `DEMO-${String(shopId).padStart(4, '0')}`;
