import { type KitchenTicket, optimisticItem, recallMoves } from '@/pos/kitchen/ticketModel';

/** Returns the tickets as they will be after a recall. Not used yet, because the board removes a recalled ticket at once. */
export function optimisticRecallTicket(tickets: KitchenTicket[], ticketId: number): KitchenTicket[] {
  const moves = recallMoves(tickets.find(({ id }) => id === ticketId) ?? {});
  return moves.reduce((list, [itemId, to]) => optimisticItem(list, itemId, to), tickets);
}
