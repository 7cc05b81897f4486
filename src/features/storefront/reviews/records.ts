/*
 * Describes the review data exchanged with the back end and holds the helpers that read its
 * loosely typed fields. Counts may be strings, flags may be numbers and codes may be unknown, so
 * the helpers convert them with `num`, `isOn` and `codeAmong`. The other review modules share
 * these types, limits and text keys.
 */
import { isOn } from '@/lib/net/flags';
import { codeAmong } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import type { StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/storefront/reviews';

/**
 * Limits both the text field in `ReviewReply` and the check in `saveReply`, which measures the
 * trimmed text.
 */
export const REPLY_MAX = 1000;
export const REASON_MAX = 255;
/**
 * `as const` keeps the literal values, from which `ReviewStatus` is derived. A new status also
 * needs an entry in `REVIEW_STATUS_TONE`, or the code does not compile.
 */
export const REVIEW_STATUSES = ['PENDING', 'PUBLISHED', 'HIDDEN', 'REJECTED'] as const;
export const REASON_PRESETS = ['spam', 'offensive', 'offTopic', 'privacy'].map((name) => `reviews.reasonPreset.${name}`);

type ReviewStatus = (typeof REVIEW_STATUSES)[number];
/**
 * A count may arrive as text, such as '2', so convert it with `num` before comparing or adding;
 * with strings, `+` would join the digits.
 */
type StoredNumber = number | string | null;
export type ModerationMode = 'MANUAL' | 'AUTO';

export type ReviewPhoto = { id: number; url?: string | null; thumb_url?: string | null; medium_url?: string | null };

export type ProductReview = {
  id: number;
  /**
   * A plain string, because the back end may send a status that is not in `REVIEW_STATUSES`. Use
   * `reviewStatusKey` and `reviewStatusTone` to display it.
   */
  status: string;
  rating?: number | null;
  review_title?: string | null;
  review?: string | null;
  photos?: ReviewPhoto[] | null;
  customer?: { name?: string | null } | null;
  verified_purchase?: boolean | number;
  sales_id?: number | null;
  product?: { product_name?: string | null; image_url?: string | null } | null;
  admin_reply?: string | null;
  reply_at?: string | null;
  reply_by_name?: string | null;
  moderation_reason?: string | null;
  moderated_at?: string | null;
  moderated_by_name?: string | null;
  report_count?: StoredNumber;
  reported_at?: string | null;
  is_featured?: boolean | number;
  /**
   * Names the actions allowed for this review. `hasAction` treats null or a missing list as no
   * permission.
   */
  allowed_actions?: string[] | null;
  created_at: string;
};

export type ReviewStats = {
  total?: StoredNumber;
  average_rating?: StoredNumber;
  reply_rate?: StoredNumber;
  by_status?: Partial<Record<ReviewStatus, StoredNumber>>;
  reported_open?: StoredNumber;
  effective_mode?: ModerationMode;
};

export type ReviewSettings = {
  moderation_mode: ModerationMode;
  effective_mode: ModerationMode;
  max_photos: number;
  pin_limit_per_product: number;
};

export type ReviewReport = {
  id: number;
  reason?: string;
  note?: string | null;
  by_customer?: boolean;
  created_at: string;
  resolved_at?: string | null;
  resolution?: string | null;
};

export type ReviewInboxFilters = {
  /**
   * May hold several statuses separated by commas, such as 'HIDDEN,REJECTED' for the hidden tab.
   */
  status?: string;
  rating?: number[];
  has_photos?: boolean;
  reported?: boolean;
  /**
   * False asks for reviews without a reply, and null or undefined does not filter by replies at
   * all.
   */
  replied?: boolean | null;
  featured?: boolean;
  product_id?: number | null;
  date_from?: string;
  date_to?: string;
  search?: string;
  sort?: string;
};

/** These actions also work for several reviews at once. */
export type Moderation = 'approve' | 'unhide' | 'dismiss_reports' | 'hide' | 'reject';

/**
 * Which optional fields count depends on the action: `reason` for hide and reject, `reply` for
 * reply, and `featured` for feature. `requestOf` ignores the others.
 */
export type ReviewActionRequest = {
  id: number;
  action: Moderation | 'reply' | 'remove_reply' | 'feature';
  reason?: string;
  reply?: string;
  featured?: boolean;
};

export type SkippedReview = { id: number; code: string; review_status?: string | null };
/**
 * `useBulkModeration` adds the lengths of `updated` and `replayed` to get the number of successful
 * reviews. Any of the lists may be absent.
 */
export type BulkReviewResult = { updated?: unknown[]; replayed?: unknown[]; skipped?: SkippedReview[] };

export const isFeatured = (review: ProductReview) => isOn(review.is_featured);
export const reportCount = (review: ProductReview) => num(review.report_count);
export const hasAction = ({ allowed_actions }: ProductReview, action: string) =>
  Array.isArray(allowed_actions) && allowed_actions.includes(action);

const REVIEW_STATUS_TONE: Record<ReviewStatus, StatusTone> = {
  PENDING: 'warning',
  PUBLISHED: 'success',
  HIDDEN: 'neutral',
  REJECTED: 'danger',
};
const REPORT_REASONS = ['SPAM', 'OFFENSIVE', 'FAKE', 'PRIVACY', 'OFF_TOPIC', 'OTHER'];

/**
 * 'published' gives the key ending in PUBLISHED, since case is ignored. An unknown status gets the
 * PENDING text.
 */
export const reviewStatusKey = (status?: string | null) => `reviews.status.${codeAmong(REVIEW_STATUSES, status) ?? 'PENDING'}`;
export const reportReasonKey = (reason?: string | null) => `reviews.reportReason.${codeAmong(REPORT_REASONS, reason) ?? 'OTHER'}`;

/**
 * An unknown status is neutral here, although `reviewStatusKey` shows it with the PENDING text,
 * whose own tone would be 'warning'.
 */
export function reviewStatusTone(status?: string | null): StatusTone {
  const knownStatus = codeAmong(REVIEW_STATUSES, status);
  return knownStatus ? REVIEW_STATUS_TONE[knownStatus] : 'neutral';
}
