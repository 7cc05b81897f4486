/*
 * Holds the rules for moderating a review: which actions its status allows, and what each one
 * changes. act is the single entry for changes. It returns true after a change, returns false for
 * a repeated request, and throws a refusal when the input or the status doesn't fit.
 * allowedActions derives the list of possible actions from the same table of moves that act
 * follows.
 */
import { badRequest, type Caller, Refusal } from '../../shop';
import type { Row, Store } from '../../store';
import { REPORTS, REVIEWS } from './reviewSamples';

export const PIN_LIMIT = 3;

/**
 * The status changes: where each may start, where it ends, and whether a reason must be given.
 */
const MOVES: Record<string, { from: string[]; to: string; needsReason?: true }> = {
  approve: { from: ['PENDING', 'REJECTED'], to: 'PUBLISHED' },
  unhide: { from: ['HIDDEN'], to: 'PUBLISHED' },
  hide: { from: ['PUBLISHED'], to: 'HIDDEN', needsReason: true },
  reject: { from: ['PENDING'], to: 'REJECTED', needsReason: true },
};

const notNow = () => new Refusal(409, 'INVALID_STATUS', 'Status ulasan tidak mengizinkan tindakan ini');

export const openReports = (store: Store, review: Row) =>
  store.where(REPORTS, 'review_id', review.id).filter((report) => !report.resolved_at);

/**
 * Recomputed from the current state of the review. Pinning and unpinning are listed under two
 * names, while act handles both as feature, with body.featured giving the direction.
 */
export const allowedActions = (store: Store, review: Row): string[] => [
  ...Object.keys(MOVES).filter((action) => MOVES[action].from.includes(review.status)),
  ...(review.status === 'REJECTED' ? [] : ['reply']),
  ...(review.status === 'PUBLISHED' ? [review.is_featured ? 'unfeature' : 'feature'] : []),
  ...(openReports(store, review).length > 0 ? ['dismiss_reports'] : []),
];

/**
 * Counts the length after trimming, so a text of spaces is refused like a missing one.
 */
function textOf(body: Record<string, unknown>, field: string, max: number): string {
  const text = String(body[field] ?? '').trim();
  if (!text || text.length > max) throw badRequest(`Isi 1 sampai ${max} karakter`, field);
  return text;
}

/** Performs an action on a review. Returns false if the action was already done. */
export function act(store: Store, { user }: Caller, review: Row, action: string, body: Record<string, unknown>): boolean {
  const [now, name] = [new Date().toISOString(), user.staff_name ?? user.fullname];
  const resolve = (resolution: string) =>
    openReports(store, review).map((report) => store.change(report, { resolved_at: now, resolution }));

  // Without open reports there is nothing to resolve, so a second call returns false.
  if (action === 'dismiss_reports') return resolve('DISMISSED').length > 0;
  if (action === 'remove_reply') {
    if (!review.admin_reply) return false;
    store.change(review, { admin_reply: null, reply_at: null, reply_by_name: null });
  } else if (action === 'reply') {
    const admin_reply = textOf(body, 'reply', 1000);
    if (review.status === 'REJECTED') throw notNow();
    if (admin_reply === review.admin_reply) return false;
    store.change(review, { admin_reply, reply_at: now, reply_by_name: name });
  } else if (action === 'feature') {
    // Tested before the status, so unpinning a review that isn't pinned counts as a repeat
    // whatever its status.
    if (!!body.featured === !!review.is_featured) return false;
    if (review.status !== 'PUBLISHED') throw notNow();
    // The review itself can't be among these when it is being pinned, because of the test above.
    // With a limit of 3, the third pin passes and the fourth is refused.
    const pinned = store.rows(REVIEWS).filter((row) => row.product_id === review.product_id && row.is_featured);
    if (body.featured && pinned.length >= PIN_LIMIT) throw new Refusal(409, 'PIN_LIMIT', 'Too many pinned reviews');
    store.change(review, { is_featured: body.featured ? 1 : 0 });
  } else {
    // Only the table's own keys count, so an inherited name such as "constructor" is refused too.
    if (!Object.hasOwn(MOVES, action)) throw badRequest('Tindakan tidak dikenal', 'action');
    const { from, to, needsReason } = MOVES[action];
    // Read before the test for a repeat, so a repeated hide or reject still needs a valid reason.
    const moderation_reason = needsReason ? textOf(body, 'reason', 255) : null;
    // The status can't show a repeat, since approve and unhide both end in PUBLISHED. Approving
    // twice returns false, but unhide after approve is refused.
    if (review.last_move === action) return false;
    if (!from.includes(review.status)) throw notNow();
    // Hiding a review also settles its open reports.
    if (to === 'HIDDEN') resolve('HIDDEN');
    // Every move removes the pin, and a move without a reason clears the earlier reason.
    store.change(review, {
      status: to,
      last_move: action,
      is_featured: 0,
      moderation_reason,
      moderated_at: now,
      moderated_by_name: name,
    });
  }
  return true;
}
