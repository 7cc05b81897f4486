/** The shops that have read a notification: its marker names one, or lists them. */
export const readersOf = (marker: unknown): number[] =>
  (Array.isArray(marker) ? marker : [(marker as { id?: unknown } | null | undefined)?.id]).map(Number).filter(Boolean);

/** Kinds whose reference is a review, a report or nothing. */
const NOT_ABOUT_ORDERS = /^(LOW-STOCK|REVIEW-|SHOP-REPORT)/i;

type Subject = { type?: string | null; reference_id?: number | string | null };

/** The order that a notification is about. */
export const orderIdOf = ({ type, reference_id }: Subject): number | undefined =>
  NOT_ABOUT_ORDERS.test(type ?? '') ? undefined : Number(reference_id) || undefined;
