/** Which order is being rung up, kept on the device: cheap phones close the till whenever their camera opens. */

import { create } from 'zustand';
import { readJson, updateJson } from '@/platform/storage/jsonStore';
import { identityOf, useUserStore } from '@/pos/data/session';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';
import { type CartContents, contentsOf } from './cartContents';
import { notesOf, type PosCartState, recallNotes, usePosCartStore } from './cartStore';

type Page = RootStackParams['AddOrderPosPage'];
export type OpenOrder = CartContents & {
  /** What its page opens with. */
  page: Page;
  /** The entry of the saved orders that it was taken up from; 0 where it was only sent there. */
  savedId?: number;
  /** It was sent to be sold, and nobody knows what came of it. */
  isSent?: boolean;
  since: number;
};
type Kept = (OpenOrder & { of: string }) | null;

const KEY = 'pos_open_order';
/** Yesterday's basket must not meet today's first customer. */
const LONGEST_MS = 8 * 3_600_000;

/** Ends when the device holds it. */
const change = (next: (kept: Kept) => Kept) =>
  updateJson(KEY, (stored) => next((stored as Kept) ?? null)).then(
    () => {},
    () => {},
  );

const savedIds = new Map<string, number>();
/** It stays among the saved orders while it is open. Put aside once more, it gets another entry there. */
export function noteTakenUp(cart_session: string, savedId: number) {
  savedIds.set(cart_session, savedId);
  // Closed before its cart changes again, the till must know, too.
  return change((kept) => (kept?.page.cart_session === cart_session ? { ...kept, savedId } : kept));
}
/** Other tills may have it open, and change it. */
export const isShared = (cart_session: string) => savedIds.has(cart_session);

/** The device knows of an order from its first line until it is paid, put aside or left. Answers how to stop. */
export function keepOnDevice(page: Page): () => void {
  const { cart_session } = page;
  let noted: string | undefined;
  function note(cart: PosCartState) {
    // Without a line in sight, a cart that nobody has read is not empty.
    const isUnknown = !cart.loaded || cart.unread;
    const isEmpty = cart.visible.length === 0;
    if (cart.session !== cart_session || (isEmpty && isUnknown && !noted)) return;
    const contents = contentsOf(cart);
    const text = isEmpty && !isUnknown ? '' : JSON.stringify(contents);
    if (text === noted) return;
    noted = text;
    if (!text) return forgetOpenOrder(cart_session);
    const of = identityOf(useUserStore.getState().user);
    return change((kept) => {
      const isSent = kept?.page.cart_session === cart_session && kept.isSent;
      return { page, ...contents, savedId: savedIds.get(cart_session), isSent, of, since: Date.now() };
    });
  }
  note(usePosCartStore.getState());
  return usePosCartStore.subscribe(note);
}

export const forgetOpenOrder = (cart_session: string) =>
  change((kept) => (kept?.page.cart_session === cart_session ? null : kept));

export const noteOrderSent = (cart_session: string, isSent: boolean) =>
  change((kept) => (kept?.page.cart_session === cart_session ? { ...kept, isSent } : kept));

/** What was open when the till was closed, or its session ended, for the one who was ringing it up. Anybody else ends it. */
export async function readOpenOrder(identity: string): Promise<OpenOrder | null> {
  const kept = (await readJson(KEY).catch(() => null)) as Kept | undefined;
  if (!kept) return null;
  if (kept.of === identity && Date.now() - kept.since < LONGEST_MS) return kept;
  change(() => null);
  return null;
}

/** The order that was closed last, with what was chosen for it: the page that shows its cart drops that. */
export const useClosedOrder = create<{ page?: Page }>(() => ({}));

/** The back end remembers of an order that was put aside its customer alone: here stands what else was chosen and noted for it. */
const KEY_ASIDE = 'pos_put_aside';
const MOST_ASIDE = 50;
type Aside = Page & { notes?: Record<string, string> };
const asideIn = (stored: unknown): Aside[] => (Array.isArray(stored) ? stored : []);

/** Once its cart is closed: by then its notes go by the lines' rows. */
export const keepPutAside = (page: Page) =>
  updateJson(KEY_ASIDE, (stored) =>
    [
      { ...page, notes: notesOf(page.cart_session) },
      ...asideIn(stored).filter(({ cart_session }) => cart_session !== page.cart_session),
    ].slice(0, MOST_ASIDE),
  ).catch(() => {});

export const readPutAside = async (): Promise<Page[]> =>
  asideIn(await readJson(KEY_ASIDE).catch(() => null)).map(({ notes, ...page }) => {
    recallNotes(page.cart_session, notes);
    return page;
  });
