/** The PIN of each role for a shared till. The PINs are the same in all shops. */
export const PINS: Record<string, string> = { ADMIN: '481516', CASHIER: '2580', KITCHEN: '1397' };

/** Returns the code that enrols one till of a shop. The code works only once. */
export const readyCode = (shopId: number) => `DEMO-${String(shopId).padStart(4, '0')}`;
