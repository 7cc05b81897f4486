import { useMemo, useState } from 'react';
import { usePassing } from '@/kit/hooks/usePassing';
import { rowsOf } from '@/lib/net/responseBody';
import { isResultUnknown, wasDone } from '@/pos/data/refusal';
import { asPromise, type PosCallback, REPEATABLE_MS } from '@/pos/data/request';
import { useUserStore } from '@/pos/data/session';
import { printKitchenTicket } from '@/pos/kitchen/printKitchenTicket';
import { say } from '@/pos/language/current';
import { readOrder, sendStatus } from '@/pos/orderKit/orderCalls';
import { runStaleCheck } from '@/pos/orderKit/staleCheck';
import type { PrintFailure } from '@/pos/printing/printJob';
import {
  kitchenItemStatus,
  kitchenTicketPrint,
  kitchenTicketPrinted,
  kitchenTicketRecall,
  kitchenTicketRush,
  kitchenTicketStatus,
} from './kitchenCalls';
import {
  applyTransitionResult,
  type KitchenTicket,
  type KitchenTicketItem,
  type KitchenTransitionResult,
  nextItemStatus,
  nextTicketStatus,
  optimisticItem,
  optimisticTicket,
} from './ticketModel';
import { fallbackPrintPayload, type KitchenPrintPayload } from './ticketPrint';
import type { TicketFeed } from './useTicketFeed';

const NOTICE_MS = 3500;
const FAILED = 'Update failed. Please try again.';
const OVERTAKEN = 'Someone already updated this. Refreshed.';
const DELIVERABLE: unknown[] = ['PAID', 'ON-DELIVERY'];
const UNANSWERED = 'The change may have gone through. Check the order before you try again.';
const PRINT_FAILURES: Record<PrintFailure, string> = {
  disabled: 'Bluetooth thermal printer is not enabled. Please set it in Settings.',
  'no-device': 'Device address is empty. Please complete printer setting first.',
  unavailable: "Bluetooth printing isn't available on this device.",
  connect: 'Could not connect to the printer.',
  failed: 'Failed to print. Please check the printer.',
};

type Send = (done: PosCallback<KitchenTransitionResult>) => void;
const target = (id: number) => ({ id, token: useUserStore.getState().user.token, timeoutMs: REPEATABLE_MS });

/** The actions on the kitchen's board. Each change is visible at once, and undone if the back end refuses it. */
export function useTicketActions({ change, load, loadSoon }: TicketFeed) {
  const [notice, setNotice] = usePassing<{ text: string }>(NOTICE_MS);
  /** The ids of the sales that can be marked as delivered: they are paid, and all their dishes are served. */
  const [deliverable, setDeliverable] = useState<number[]>([]);

  const actions = useMemo(() => {
    const tell = (text: string) => setNotice({ text });
    /** The tickets that are being printed. A ticket that is printed twice may be cooked twice. */
    const printing = new Set<number>();

    async function attempt(ahead: Parameters<typeof change>[0], send: Send) {
      const undo = change(ahead);
      const result = await asPromise(send);
      const ok = wasDone(result);
      if (isResultUnknown(result.error)) {
        tell(UNANSWERED);
        // The step may be saved although its response is lost, so re-read the board.
        await load();
        undo();
      } else if (!ok) {
        tell(FAILED);
        undo();
        load();
      }
      return { ...result, ok };
    }

    async function move(...what: Parameters<typeof attempt>) {
      const { ok, data, error } = await attempt(...what);
      if (error?.response?.status === 409) tell(OVERTAKEN);
      if (!ok) return;
      change((tickets) => applyTransitionResult(tickets, data));
      const served = rowsOf(data?.orders).flatMap(({ sales_id, can_mark_delivered }) => (can_mark_delivered ? sales_id : []));
      setDeliverable((before) => [...before.filter((id) => !served.includes(id)), ...served]);
      loadSoon();
    }

    return {
      step({ id, status: from }: KitchenTicketItem) {
        const status = nextItemStatus(from);
        if (!status) return;
        move(
          (tickets) => optimisticItem(tickets, id, status),
          (done) => kitchenItemStatus(done, target(id), { status, from }),
        );
      },
      bump(ticket: KitchenTicket) {
        const status = nextTicketStatus(ticket);
        if (!status) return;
        move(
          (tickets) => optimisticTicket(tickets, ticket.id, status),
          (done) => kitchenTicketStatus(done, target(ticket.id), { status }),
        );
      },
      async recall({ id }: KitchenTicket) {
        const { ok } = await attempt(
          (tickets) => tickets.filter((ticket) => ticket.id !== id),
          (done) => kitchenTicketRecall(done, target(id)),
        );
        if (!ok) return;
        tell('Ticket recalled');
        load();
      },
      toggleRush({ id, rush: was }: KitchenTicket) {
        const rushed = was ? { rush: false } : { rush: true, priority: 'RUSH' };
        attempt(
          (tickets) => tickets.map((ticket) => (ticket.id === id ? { ...ticket, ...rushed } : ticket)),
          (done) => kitchenTicketRush(done, target(id), { rush: !was }),
        );
      },
      async print(ticket: KitchenTicket) {
        if (printing.has(ticket.id)) return;
        printing.add(ticket.id);
        const { data } = await asPromise<KitchenPrintPayload>((done) => kitchenTicketPrint(done, target(ticket.id)));
        const outcome = await printKitchenTicket(data?.text || data?.lines?.length ? data : fallbackPrintPayload(ticket));
        printing.delete(ticket.id);
        if (!outcome.ok) return tell(PRINT_FAILURES[outcome.reason]);
        tell(`${say('Printed to')} ${ticket.station_name || say('Kitchen')}`);
        kitchenTicketPrinted(() => {}, target(ticket.id));
      },
      async markDelivered(salesId: number) {
        setDeliverable((before) => before.filter((id) => id !== salesId));
        // The button stays until a user taps it. Check the order first, because another device may have closed the order since.
        const { now } = await runStaleCheck([{ id: salesId }], () => readOrder(salesId));
        const status = now?.[0]?.status;
        if (now && !DELIVERABLE.includes(status)) {
          tell(OVERTAKEN);
          return load();
        }
        const result = now && (await sendStatus(salesId, 'DELIVERED'));
        if (!result || !wasDone(result)) tell(isResultUnknown(result?.error) ? UNANSWERED : FAILED);
      },
    };
  }, [change, load, loadSoon, setNotice]);

  return { actions, notice: notice?.text, deliverable };
}

export type TicketActions = ReturnType<typeof useTicketActions>['actions'];
