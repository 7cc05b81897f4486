/** Returns the ids of the shops that have read a notification. The marker is a record with one id, or a list of ids. */
export const readersOf = (marker: unknown): number[] =>
  (Array.isArray(marker) ? marker : [(marker as { id?: unknown } | null | undefined)?.id]).map(Number).filter(Boolean);

/** In notifications of these types, `reference_id` is not the id of an order. */
const NOT_ABOUT_ORDERS = /^(LOW-STOCK|REVIEW-|SHOP-REPORT)/i;

type NotificationSubject = { type?: string | null; reference_id?: number | string | null };

export const orderIdOf = ({ type, reference_id }: NotificationSubject): number | undefined =>
  NOT_ABOUT_ORDERS.test(type ?? '') ? undefined : Number(reference_id) || undefined;
