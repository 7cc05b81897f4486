/** Which order is being rung up, kept on the device: cheap phones close the till whenever their camera opens. */

import { readJson, updateJson } from '@/platform/storage/jsonStore';
import { identityOf, onIdentityChange, useUserStore } from '@/pos/data/stores';
import type { RootStackParams } from '@/pos/navigation/stackRoutes';

type Page = RootStackParams['AddOrderPosPage'];
export type OpenOrder = {
  /** What its page opens with. */
  page: Page;
  pieces: number;
  /** The entry of the saved orders that it was taken up from. */
  savedId?: number;
};
type Kept = (OpenOrder & { of: string; since: number }) | null;

const KEY = 'pos_open_order';
/** Yesterday's basket must not meet today's first customer. */
const LONGEST_MS = 8 * 3_600_000;

const change = (next: (kept: Kept) => Kept) => void updateJson(KEY, (stored) => next((stored as Kept) ?? null)).catch(() => {});

const savedIds = new Map<string, number>();
/** It stays among the saved orders while it is open. Put aside once more, it gets another entry there. */
export const noteTakenUp = (cart_session: string, savedId: number) => void savedIds.set(cart_session, savedId);

export function keepOpenOrder(page: Page, pieces: number) {
  const of = identityOf(useUserStore.getState().user);
  const savedId = savedIds.get(page.cart_session);
  change(() => ({ page, pieces, savedId, of, since: Date.now() }));
}

export const forgetOpenOrder = (cart_session: string) =>
  change((kept) => (kept?.page.cart_session === cart_session ? null : kept));

// A cart ends with the session of whoever filled it.
onIdentityChange(({ token }) => token && change(() => null));

/** What was open when the till was closed, for the one who was ringing it up. Anybody else ends it. */
export async function readOpenOrder(identity: string): Promise<OpenOrder | null> {
  const kept = (await readJson(KEY).catch(() => null)) as Kept | undefined;
  if (!kept) return null;
  if (kept.of === identity && Date.now() - kept.since < LONGEST_MS) return kept;
  change(() => null);
  return null;
}
