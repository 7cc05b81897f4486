/** Which orders were rung up on this device: they are no news to whoever holds it. */

type SalesId = number | string | null | undefined;

let newest: Promise<SalesId> | undefined;

/** To be called as the order is sent: the shop's announcement may come before the answer that names it. */
export function noteOwnSale(salesId: Promise<SalesId>) {
  newest = salesId;
}

/** Waits for the answer to an order that is under way. */
export const isOwnSale = async (salesId: SalesId): Promise<boolean> => !!salesId && String(await newest) === String(salesId);
