/*
 * Shows the saved reply of a review, or a text field when the user may reply and the editor is
 * open. The draft and the editing flag live in `useReviewDetail`; this component reads them from
 * `detail` and sends changes back through `change`, `run` and `saveReply`. Cancelling puts the
 * saved text back with `editorOf`, and it is offered only if a saved reply exists, since otherwise
 * there is no reply to return to.
 */
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { CrudTextField } from '@/ui/fields/CrudField';
import { Wrap } from '@/ui/Wrap';
import '@/texts/common';
import '@/texts/storefront/reviews';
import { InfoBox, Section, SmallButton, useReviewTime } from './ReviewContent';
import { type ProductReview, REPLY_MAX } from './records';
import { editorOf, type ReviewDetail } from './useReviewDetail';

/**
 * `review` supplies the saved reply, while `detail` holds the unsaved draft, so both must belong
 * to the same review.
 */
type Props = { review: ProductReview; mayReply: boolean; detail: ReviewDetail };

/** The shop's public reply to a review, or the field for writing a reply. */
export function ReviewReply({ review, mayReply, detail: { reply, editing, busy, change, run, saveReply } }: Props) {
  const t = useT();
  const timeOf = useReviewTime();
  const { admin_reply, reply_at } = review;

  // `editorOf` sets `editing` for a review without a reply, so a user who may reply sees the empty
  // field at once. A user who may not reply falls through to the read-only view below, even with
  // `editing` set.
  if (mayReply && editing)
    return (
      <Section title={t('reviews.replyTitle')}>
        <CrudTextField
          accessibilityLabel={t('reviews.replyTitle')}
          placeholder={t('reviews.replyPlaceholder')}
          helperText={`${t('reviews.replyHint')} · ${reply.length}/${REPLY_MAX}`}
          multiline
          maxLength={REPLY_MAX}
          style={{ minHeight: 104, textAlignVertical: 'top' }}
          value={reply}
          onChangeText={(text) => change({ reply: text, error: '' })}
        />
        <Wrap>
          {!!admin_reply && <SmallButton label={t('common.cancel')} disabled={busy} onPress={() => change(editorOf(review))} />}
          <SmallButton variant="primary" label={t('reviews.replySave')} disabled={busy || !reply.trim()} onPress={saveReply} />
        </Wrap>
      </Section>
    );

  // After a removal, `run` rebuilds an unedited draft from the returned review. Without
  // `admin_reply`, that means an empty text and `editing` true, so the field appears again.
  const remove = () => run({ action: 'remove_reply' }, 'reviews.done.replyRemoved');
  return (
    <Section title={t('reviews.replyTitle')}>
      {admin_reply ? (
        <InfoBox icon="corner-up-left">
          <Txt>{admin_reply}</Txt>
          {!!reply_at && (
            <Txt v="tiny">{t('reviews.repliedBy', { name: review.reply_by_name || '-', date: timeOf(reply_at) })}</Txt>
          )}
        </InfoBox>
      ) : (
        <Txt v="small">{t('reviews.noReply')}</Txt>
      )}
      {mayReply && !!admin_reply && (
        <Wrap>
          <SmallButton label={t('reviews.replyEdit')} disabled={busy} onPress={() => change({ editing: true })} />
          <SmallButton variant="danger" label={t('reviews.replyRemove')} disabled={busy} onPress={remove} />
        </Wrap>
      )}
    </Section>
  );
}
