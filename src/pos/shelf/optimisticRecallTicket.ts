import { type KitchenTicket, optimisticItem, recallMoves } from '@/pos/kitchen/ticketModel';

/** The tickets as they will be after a recall. The board drops a recalled ticket at once, so it needs no such list. */
export function optimisticRecallTicket(tickets: KitchenTicket[], ticketId: number): KitchenTicket[] {
  const moves = recallMoves(tickets.find(({ id }) => id === ticketId) ?? {});
  return moves.reduce((list, [itemId, to]) => optimisticItem(list, itemId, to), tickets);
}
