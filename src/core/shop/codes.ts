export const PRODUCT_STATUS = { INACTIVE: 0, ACTIVE: 1, TERMINATED: 2 } as const;

/** A nominal coupon reduces the price by a fixed amount. */
export const COUPON_TYPE = { NOMINAL: 1, PERCENTAGE: 2 } as const;

/** What a tap on a banner opens. */
export const BANNER_TYPE = { PRODUCT: 'PRODUCT', PRODUCT_CATEGORY: 'PRODUCT_CATEGORY', BLOG: 'BLOG' } as const;

export const BLOCKED_DATE_SCOPE = { GLOBAL: 'global', SELLER: 'seller', PRODUCT: 'product', CALENDAR: 'calendar' } as const;

export const STOCK_STATUS = { AVAILABLE: 'AVAILABLE', SOLD: 'SOLD' } as const;

export const STAFF_ROLE = { OWNER: 'OWNER', ADMIN: 'ADMIN', CASHIER: 'CASHIER', KITCHEN: 'KITCHEN' } as const;
export type StaffRole = keyof typeof STAFF_ROLE;
