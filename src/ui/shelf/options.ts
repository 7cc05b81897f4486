/*
 * Defines the choices of form fields, each list made by `options` from an object that maps a label
 * to its code. The lists keep the order in which the labels are written, so moving a line changes
 * what the user sees. A label must not look like a whole number, because JavaScript moves such
 * keys to the front of an object.
 */
import { BANNER_TYPE, BLOCKED_DATE_SCOPE, COUPON_TYPE, PRODUCT_STATUS, STAFF_ROLE, STOCK_STATUS } from '@/core/shop/codes';
import { options } from '@/core/shop/options';

/** Options with English labels, for fields in which the back end stores a code. */

export const ACTIVE_STATUS = { ACTIVE: 1, INACTIVE: 0 } as const;
export const ACTIVE_STATUS_OPTIONS = options({ Active: ACTIVE_STATUS.ACTIVE, Inactive: ACTIVE_STATUS.INACTIVE });
/**
 * The same array under a second name, so a change to one list changes both.
 */
export const PRODUCT_TAG_ACTIVE_OPTIONS = ACTIVE_STATUS_OPTIONS;

/**
 * Holds numbers, while the next list holds booleans under the same labels. They are not
 * interchangeable: `1 === true` is false, so a strict comparison would find no selected option.
 */
export const NUMERIC_FLAG_OPTIONS = options({ Yes: 1, No: 0 });
export const BOOLEAN_FLAG_OPTIONS = options({ Yes: true, No: false });
export const PRODUCT_FLAG_OPTIONS = BOOLEAN_FLAG_OPTIONS;

export const PRODUCT_STATUS_OPTIONS = options({
  Inactive: PRODUCT_STATUS.INACTIVE,
  Active: PRODUCT_STATUS.ACTIVE,
  Terminated: PRODUCT_STATUS.TERMINATED,
});

export const PRODUCT_REVIEW_STATUS = { PUBLISHED: 'PUBLISHED', HIDDEN: 'HIDDEN' } as const;
export const PRODUCT_REVIEW_STATUS_OPTIONS = options({
  Published: PRODUCT_REVIEW_STATUS.PUBLISHED,
  Hidden: PRODUCT_REVIEW_STATUS.HIDDEN,
});

export const COUPON_TYPE_OPTIONS = options({ Nominal: COUPON_TYPE.NOMINAL, Percentage: COUPON_TYPE.PERCENTAGE });

export const BANNER_TYPE_OPTIONS = options({
  Product: BANNER_TYPE.PRODUCT,
  'Product category': BANNER_TYPE.PRODUCT_CATEGORY,
  Blog: BANNER_TYPE.BLOG,
});
export const BANNER_SPLASH_OPTIONS = options({ Splash: true, Standard: false });

export const BLOCKED_DATE_SCOPE_OPTIONS = options({
  Global: BLOCKED_DATE_SCOPE.GLOBAL,
  Seller: BLOCKED_DATE_SCOPE.SELLER,
  Product: BLOCKED_DATE_SCOPE.PRODUCT,
  Calendar: BLOCKED_DATE_SCOPE.CALENDAR,
});

export const REWARD_QTY_PERCENT_OPTIONS = options({ Percentage: true, Fixed: false });

export const STOCK_STATUS_OPTIONS = options({ Available: STOCK_STATUS.AVAILABLE, Sold: STOCK_STATUS.SOLD });

export const STAFF_ROLE_OPTIONS = options({
  Owner: STAFF_ROLE.OWNER,
  Admin: STAFF_ROLE.ADMIN,
  Cashier: STAFF_ROLE.CASHIER,
  Kitchen: STAFF_ROLE.KITCHEN,
});

export const ECOMMERCE_THEME_OPTIONS = options({
  Default: 'default',
  'Home v2': 'home_v2',
  'Home v3': 'home_v3',
  'Home v4': 'home_v4',
  'Home v5': 'home_v5',
});
