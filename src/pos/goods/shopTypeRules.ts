export type PosOrderType = 'DINE_IN' | 'TAKEAWAY' | 'DELIVERY' | 'POS';
export type PosCheckoutNotice = { title: string; description: string; tone: 'booking' | 'digital' | 'rental' };

export const normalizeShopType = (type: unknown): string =>
  String(type ?? '')
    .trim()
    .toUpperCase();

const isType = (name: string) => (type: unknown) => normalizeShopType(type) === name;
export const isRetailShopType = isType('RETAIL');
/** Whether the shop is a restaurant or café. The till of such a shop has tables and a kitchen. */
export const isFnbShopType = isType('FNB');
export const isBookingShopType = isType('BOOKING');
export const isDigitalShopType = isType('DIGITAL');
export const isRentalShopType = isType('RENTAL');

const LATER_STAGES: Record<string, string[]> = {
  FNB: ['On Queue', 'Cooking', 'Ready To Serve'],
  BOOKING: ['Confirmed', 'On Schedule', 'Completed'],
  DIGITAL: ['Paid', 'Ready to Download', 'Completed'],
  RENTAL: ['Reserved', 'Picked Up', 'Returned'],
  RETAIL: ['On Process', 'On Delivery', 'Delivered'],
};

/** The labels for PAYMENT-WAITING, PAID, ON-DELIVERY and DELIVERED, in this order. */
export const getTransactionLabels = (type: unknown): string[] => [
  'Waiting for Payment',
  ...(LATER_STAGES[normalizeShopType(type)] ?? LATER_STAGES.RETAIL),
];

export function isPosDeliveryRequired({ shopType, orderType }: { shopType?: unknown; orderType?: unknown } = {}): boolean {
  if (isDigitalShopType(shopType) || isBookingShopType(shopType)) return false;
  return !(isFnbShopType(shopType) && (orderType === 'DINE_IN' || orderType === 'TAKEAWAY'));
}

export const getDefaultPosOrderType = (type: unknown): PosOrderType =>
  isFnbShopType(type) ? 'DINE_IN' : isRetailShopType(type) ? 'DELIVERY' : 'POS';

export type OrderTypeChoice = { name: string; value: PosOrderType };
const FNB_ORDER_TYPES: OrderTypeChoice[] = [
  { name: 'Dine In', value: 'DINE_IN' },
  { name: 'Takeaway', value: 'TAKEAWAY' },
  { name: 'Delivery', value: 'DELIVERY' },
];

const DINE_IN_ONLY = FNB_ORDER_TYPES.slice(0, 1);

export function getPosOrderTypes({ shopType, hasTableAssigned }: { shopType?: unknown; hasTableAssigned?: boolean } = {}) {
  if (!isFnbShopType(shopType)) return [];
  return hasTableAssigned ? DINE_IN_ONLY : FNB_ORDER_TYPES;
}

const ADD_LABELS: Record<string, string> = { BOOKING: 'Book Now', DIGITAL: 'Add Digital Item', RENTAL: 'Rent Now' };
export const getPosAddToCartLabel = (type: unknown): string => ADD_LABELS[normalizeShopType(type)] ?? 'Add to Cart';

/** A scan alone cannot add a booking or a rental, because the cashier must choose a date first. */
export const isPosScannerDirectAddAllowed = (type: unknown): boolean => !isBookingShopType(type) && !isRentalShopType(type);

const NOTICES: Record<string, PosCheckoutNotice> = {
  BOOKING: {
    title: 'Booking order',
    description: 'Shipping is skipped for booking products. Each item keeps its booking date and session before checkout.',
    tone: 'booking',
  },
  DIGITAL: {
    title: 'Digital order',
    description:
      'Shipping is skipped for digital products. After payment, mark the order ready to download before completing it.',
    tone: 'digital',
  },
  RENTAL: {
    title: 'Rental order',
    description:
      'Each item is rented for a date range and a refundable deposit is collected. Hand the unit over, then record the return in the dashboard.',
    tone: 'rental',
  },
};
export const getPosCheckoutNotice = (type: unknown): PosCheckoutNotice | null => NOTICES[normalizeShopType(type)] ?? null;
