/** The password of all sample accounts. */
export const PASSWORD = 'korvanta-demo';

/**
 * Other sample data find a shop by its `shop_username`, for example the keys of `SUPPLIERS` and
 * `PASS_SHOP`, so a new username must be changed there too.
 */
export const SHOPS = [
  { id: 1, shop_type: 'RETAIL', shop_name: 'Toko Melati', shop_username: 'melati', owner: 'Sari Melati' },
  { id: 2, shop_type: 'FNB', shop_name: 'Warung Kenanga', shop_username: 'kenanga', owner: 'Budi Kenanga' },
  { id: 3, shop_type: 'BOOKING', shop_name: 'Salon Anggrek', shop_username: 'anggrek', owner: 'Dewi Anggrek' },
  { id: 4, shop_type: 'DIGITAL', shop_name: 'Studio Dahlia', shop_username: 'dahlia', owner: 'Rama Dahlia' },
  { id: 5, shop_type: 'RENTAL', shop_name: 'Sewa Teratai', shop_username: 'teratai', owner: 'Intan Teratai' },
] as const;

/**
 * Each `staff_role` is also a key of `PINS`, which gives that role its PIN on a shared till.
 */
export const STAFF = [
  { name: 'admin', staff_role: 'ADMIN', staff_name: 'Agus Admin' },
  { name: 'kasir', staff_role: 'CASHIER', staff_name: 'Kiki Kasir' },
  { name: 'dapur', staff_role: 'KITCHEN', staff_name: 'Dodi Dapur' },
] as const;

/** The owner of this shop signs in with two-step verification. */
export const TWO_FACTOR_SHOP = 'dahlia';
/**
 * Authenticator apps expect Base32, so a replacement may use only the letters A to Z and the
 * digits 2 to 7.
 */
export const TOTP_SECRET = 'KORVANTADEMOSHOP';
export const RECOVERY_CODES = ['DEMO-AAAA-1111', 'DEMO-BBBB-2222', 'DEMO-CCCC-3333'];
