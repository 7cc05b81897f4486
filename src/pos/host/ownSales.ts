/** Remembers the last order that was placed on this device, so that the device does not announce it as new. */

type SalesId = number | string | null | undefined;

let lastSale: Promise<SalesId> | undefined;

/** Call this when the order is sent, because the event of the new order may arrive before the response with the order's id. */
export function noteOwnSale(salesId: Promise<SalesId>) {
  lastSale = salesId;
}

export const isOwnSale = async (salesId: SalesId): Promise<boolean> => !!salesId && String(await lastSale) === String(salesId);
