import { type KitchenTicket, optimisticItem, recallMoves } from '@/pos/kitchen/ticketModel';

/** Returns the tickets as they will be after a recall. The board does not need them, because it removes the ticket at once. */
export function optimisticRecallTicket(tickets: KitchenTicket[], ticketId: number): KitchenTicket[] {
  const moves = recallMoves(tickets.find(({ id }) => id === ticketId) ?? {});
  return moves.reduce((list, [itemId, to]) => optimisticItem(list, itemId, to), tickets);
}
