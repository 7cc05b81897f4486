/** Returns the ids of the shops that have read a notification. The marker is a record with one id, or a list of ids. */
export const readersOf = (marker: unknown): number[] =>
  (Array.isArray(marker) ? marker : [(marker as { id?: unknown } | null | undefined)?.id]).map(Number).filter(Boolean);

/** Notifications of these types are about a review, a report or nothing, so `reference_id` is not the id of an order. */
const NOT_ABOUT_ORDERS = /^(LOW-STOCK|REVIEW-|SHOP-REPORT)/i;

type Subject = { type?: string | null; reference_id?: number | string | null };

/** Returns the id of the order that a notification is about. */
export const orderIdOf = ({ type, reference_id }: Subject): number | undefined =>
  NOT_ABOUT_ORDERS.test(type ?? '') ? undefined : Number(reference_id) || undefined;
