import { oneLine } from '@/lib/escpos/columns';
import { itemTitle, type KitchenTicket, liveItems, modifierLines, ticketHeader } from './ticketModel';

type PrintLine = { text: string; align?: 'left' | 'center'; bold?: boolean; double?: boolean };
export type KitchenPrintPayload = { version?: number; width?: number; ticket_id?: number; lines?: PrintLine[]; text?: string };

export const TICKET_WIDTH = 32;

/** Builds a printable ticket. Use this if the back end has returned none. */
export function fallbackPrintPayload(ticket: KitchenTicket, width = TICKET_WIDTH): KitchenPrintPayload {
  const printLine = (text: string, format?: Omit<PrintLine, 'text'>): PrintLine => ({
    text: oneLine(text),
    align: 'left',
    bold: false,
    double: false,
    ...format,
  });
  const lines = [
    printLine((ticket.station_name || 'KITCHEN').toUpperCase(), { align: 'center', bold: true, double: true }),
    ...(ticket.rush ? [printLine('*** RUSH ***', { align: 'center', bold: true })] : []),
    printLine(ticketHeader(ticket), { bold: true }),
    printLine('-'.repeat(width)),
    ...liveItems(ticket).flatMap((item) => [
      printLine(`${item.qty}x ${itemTitle(item)}`, { bold: true }),
      ...modifierLines(item).map((modifier) => printLine(`  ${modifier}`)),
      ...(item.notes ? [printLine(`  ! ${item.notes}`)] : []),
    ]),
  ];
  return { version: 1, width, ticket_id: ticket.id, lines, text: printText({ lines }) };
}

export const printText = (payload?: KitchenPrintPayload | null): string =>
  payload?.text || (payload?.lines ?? []).map(({ text }) => text).join('\n');

/** Returns the text with the line ends that printers need, and with three more line ends, which feed the paper. */
export const printTextCrlf = (payload?: KitchenPrintPayload | null): string =>
  printText(payload).replace(/\r?\n/g, '\r\n') + '\r\n'.repeat(3);
