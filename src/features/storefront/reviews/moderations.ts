import '@/texts/storefront/reviews';
import { hasAction, type Moderation, type ProductReview, reportCount } from './records';

/** The texts and icon of each moderation, in the order of the menus. */
export const MODERATIONS: Record<Moderation, { label: string; done: string; icon: string }> = {
  approve: { label: 'reviews.action.approve', done: 'reviews.done.approved', icon: 'check-circle' },
  unhide: { label: 'reviews.action.unhide', done: 'reviews.done.unhidden', icon: 'eye' },
  dismiss_reports: { label: 'reviews.action.dismissReports', done: 'reviews.done.dismissed', icon: 'flag' },
  hide: { label: 'reviews.action.hide', done: 'reviews.done.hidden', icon: 'eye-off' },
  reject: { label: 'reviews.action.reject', done: 'reviews.done.rejected', icon: 'slash' },
};

export type ReasonKind = 'hide' | 'reject';
export const needsReason = (action: Moderation): action is ReasonKind => action === 'hide' || action === 'reject';

/** Returns the moderations that the back end allows. Reports can be dismissed only if there are any. */
export const moderationsOf = (review: ProductReview) =>
  (Object.keys(MODERATIONS) as Moderation[]).filter(
    (action) => hasAction(review, action) && (action !== 'dismiss_reports' || reportCount(review) > 0),
  );
