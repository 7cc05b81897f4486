import { type Context, call, encodePathPart } from '@/pos/data/api';
import type { PosCallback } from '@/pos/data/request';
import type { KitchenStation, KitchenTicket, KitchenTransitionResult } from './ticketModel';
import { type KitchenPrintPayload, TICKET_WIDTH } from './ticketPrint';

type Target = Context & { id: number };

export const listKitchenStations = (callback: PosCallback<KitchenStation[]>, context: Context) =>
  call('get', 'api/kitchen-stations', callback, context);

/** The response also contains a `summary` of each station. */
export const kitchenTickets = (callback: PosCallback<KitchenTicket[]>, context: Context, query = 'status=active') =>
  call('get', `api/kitchen/tickets?${query}`, callback, context);

export const kitchenTicketPrint = (callback: PosCallback<KitchenPrintPayload>, target: Target, width = TICKET_WIDTH) =>
  call('get', `api/kitchen/tickets/${encodePathPart(target.id)}/print?width=${width}`, callback, target);

const writeRequest =
  <Body extends object = Record<string, never>>(resource: 'items' | 'tickets', action: string) =>
  (callback: PosCallback<KitchenTransitionResult>, target: Target, body?: Body) =>
    call('post', `api/kitchen/${resource}/${encodePathPart(target.id)}/${action}`, callback, target, { body });

/** If the dish no longer has the status `from`, the back end responds with HTTP 409. */
export const kitchenItemStatus = writeRequest<{ status: string; from: string }>('items', 'status');
export const kitchenTicketStatus = writeRequest<{ status: string }>('tickets', 'status');
export const kitchenTicketRecall = writeRequest('tickets', 'recall');
export const kitchenTicketRush = writeRequest<{ rush: boolean }>('tickets', 'rush');
export const kitchenTicketPrinted = writeRequest('tickets', 'printed');
