/*
 * Shows one review in full inside a modal, with its reports, reply form and moderation buttons.
 * The useReviewDetail hook holds the shared state: the current review, the notice, the error, the
 * busy flag, the open reason dialog and the open photo. Children alter that state through change
 * and start an action through run. An action that needs a reason takes a detour: its button only
 * sets reasonKind, the dialog opens, and its confirmation calls run.
 */
import { View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { SlipGuard } from '@/kit/SlipGuard';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudModal } from '@/ui/crud/CrudModal';
import { FeedbackBanner } from '@/ui/FeedbackBanner';
import { Wrap } from '@/ui/Wrap';
import '@/texts/storefront/reviews';
import { MODERATIONS, moderationsOf, needsReason } from './moderations';
import { ReasonDialog } from './ReasonDialog';
import {
  InfoBox,
  PhotoStrip,
  ReportsChip,
  ReviewStatusChip,
  reviewerOf,
  Section,
  SmallButton,
  StarRating,
  useReviewTime,
} from './ReviewContent';
import { ReviewPhotoViewer } from './ReviewPhotoViewer';
import { ReviewReply } from './ReviewReply';
import { ReviewReports } from './ReviewReports';
import { hasAction, isFeatured, type Moderation, type ProductReview, reportCount } from './records';
import { type ReviewDetail, useReviewDetail } from './useReviewDetail';

/**
 * The sheet is open while review is not null. Without canWrite, the buttons are replaced by a
 * read-only text and replying is turned off.
 */
type Props = { review: ProductReview | null; canWrite: boolean; onClose: () => void };

/**
 * Whether the sheet is open depends on the review prop, but its content is drawn from the hook's
 * currentReview. The content is left out while that is empty.
 */
export function ReviewDetailSheet({ review, canWrite, onClose }: Props) {
  const t = useT();
  // This one object is also handed to the reply form and the buttons, so they work with the same
  // busy flag and error as the sheet.
  const detail = useReviewDetail(review);
  const { currentReview, notice, change, run } = detail;
  return (
    <CrudModal
      open={!!review}
      title={t('reviews.detailTitle')}
      cancelLabel={t('reviews.close')}
      errorMessage={detail.error}
      onClose={onClose}
    >
      {currentReview && (
        <>
          <FeedbackBanner feedback={notice ? { tone: 'success', message: notice } : null} />
          <ReviewContent review={currentReview} onOpenPhoto={(photo) => change({ photo })} />
          {(reportCount(currentReview) > 0 || !!currentReview.reported_at) && <ReviewReports id={currentReview.id} />}
          <ReviewReply review={currentReview} mayReply={canWrite && hasAction(currentReview, 'reply')} detail={detail} />
          {canWrite ? <Actions review={currentReview} detail={detail} /> : <Txt v="small">{t('reviews.readOnly')}</Txt>}
          {/* On Android, the dialog and the photo viewer appear above this sheet only if they are its children. */}
          <ReasonDialog
            kind={detail.reasonKind}
            isSaving={detail.busy}
            onClose={() => change({ reasonKind: null })}
            onConfirm={(action, reason) => run({ action, reason }, MODERATIONS[action].done)}
          />
          <ReviewPhotoViewer photos={rowsOf(currentReview.photos)} index={detail.photo} onClose={() => change({ photo: null })} />
        </>
      )}
    </CrudModal>
  );
}

/**
 * Draws the part of the sheet that can't be edited: heading, chips, reviewer, text, photos and the
 * last moderation reason. Its photo strip has no max, so no photo is hidden behind a "+" count.
 */
function ReviewContent({ review, onOpenPhoto }: { review: ProductReview; onOpenPhoto: (index: number) => void }) {
  const t = useT();
  const timeOf = useReviewTime();
  // The moderator and date appear only inside the reason box, so a review with a date but no
  // reason shows neither.
  const { sales_id, moderation_reason, moderated_at } = review;
  const photos = rowsOf(review.photos);
  return (
    <>
      <View style={{ gap: 6 }}>
        <Txt v="heading">{review.product?.product_name || t('reviews.noProduct')}</Txt>
        <Wrap>
          <StarRating rating={review.rating} size={18} />
          <ReviewStatusChip review={review} />
          {isFeatured(review) && <StatusChip label={t('reviews.pinned')} tone="lavender" />}
          <ReportsChip review={review} />
        </Wrap>
        <Txt v="small">{joinWithDots(reviewerOf(review, t), sales_id && t('reviews.orderRef', { id: sales_id }))}</Txt>
        <Txt v="tiny">{timeOf(review.created_at)}</Txt>
      </View>
      <View style={{ gap: 4 }}>
        {!!review.review_title && <Txt v="bodyBold">{review.review_title}</Txt>}
        <Txt v={review.review ? 'body' : 'muted'}>{review.review || t('reviews.noText')}</Txt>
      </View>
      {photos.length > 0 && (
        <Section title={t('reviews.photosCount', { count: photos.length })}>
          <PhotoStrip photos={photos} size={76} onOpen={onOpenPhoto} />
        </Section>
      )}
      {!!moderation_reason && (
        <InfoBox icon="shield">
          <Txt>{t('reviews.moderationReason', { reason: moderation_reason })}</Txt>
          {!!moderated_at && (
            <Txt v="tiny">{t('reviews.moderatedBy', { name: review.moderated_by_name || '-', date: timeOf(moderated_at) })}</Txt>
          )}
        </InfoBox>
      )}
    </>
  );
}

/**
 * Splits the moderations into two groups: those that make a review visible get the primary style
 * and come first, and the others follow after the pin button.
 */
const isPublishing = (action: Moderation) => action === 'approve' || action === 'unhide';

/**
 * Offers the moderations that moderationsOf returns for this review, plus pinning if the review's
 * actions allow it. While busy, the buttons are disabled so that a second action can't start.
 */
function Actions({ review, detail: { busy, run, change } }: { review: ProductReview; detail: ReviewDetail }) {
  const t = useT();
  const moderations = moderationsOf(review);
  const featured = isFeatured(review);
  // Pinning and unpinning send the same action, and the flag carries the wanted state. For a
  // pinned review, featured is true, so false is sent along with the "unpinned" text.
  const togglePin = () =>
    run({ action: 'feature', featured: !featured }, featured ? 'reviews.done.unpinned' : 'reviews.done.pinned');
  // With a reason needed, the press sends nothing yet and only opens the dialog. Otherwise the
  // action runs at once.
  const moderationButton = (action: Moderation) => (
    <SmallButton
      key={action}
      variant={isPublishing(action) ? 'primary' : 'soft'}
      label={t(MODERATIONS[action].label)}
      disabled={busy}
      onPress={() => (needsReason(action) ? change({ reasonKind: action }) : run({ action }, MODERATIONS[action].done))}
    />
  );
  // The guard's key joins the status and the pin state, so React mounts a fresh guard whenever
  // either changes. Without the key, the guard from the first render would simply stay in place.
  return (
    <Section title={t('reviews.actionsTitle')}>
      <Wrap>
        {moderations.filter(isPublishing).map(moderationButton)}
        {(hasAction(review, 'feature') || hasAction(review, 'unfeature')) && (
          <SmallButton label={t(featured ? 'reviews.action.unpin' : 'reviews.action.pin')} disabled={busy} onPress={togglePin} />
        )}
        {moderations.filter((action) => !isPublishing(action)).map(moderationButton)}
        {/* The next action may appear where the user has just pressed, so ignore a second tap. */}
        <SlipGuard key={`${review.status}${featured}`} />
      </Wrap>
      {hasAction(review, 'feature') && !featured && <Txt v="tiny">{t('reviews.pinHint')}</Txt>}
    </Section>
  );
}
