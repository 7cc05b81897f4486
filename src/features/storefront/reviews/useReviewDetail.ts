import { useEffect, useRef, useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/storefront/reviews';
import { useReviewActionMutation } from './api';
import type { ReasonKind } from './moderations';
import { type ProductReview, REPLY_MAX, type ReviewActionRequest } from './records';

export const editorOf = (review: ProductReview | null) => ({ reply: review?.admin_reply ?? '', editing: !review?.admin_reply });

const stateOf = (review: ProductReview | null) => ({
  openedReview: review,
  currentReview: review,
  ...editorOf(review),
  reasonKind: null as ReasonKind | null,
  photo: null as number | null,
  error: '',
  notice: '',
});

/** The state and actions of the review sheet. The state is reset when another review opens. */
export function useReviewDetail(review: ProductReview | null) {
  const t = useT();
  const toast = useToast();
  const sendAction = useReviewActionMutation();
  const { busy, run: runOnce } = useOneAtATime();
  const [state, setState] = useState(stateOf(review));
  if (state.openedReview !== review) setState(stateOf(review));
  const latestReview = useRef(review);
  useEffect(() => {
    latestReview.current = review;
  });

  /** Ignores the change if another review is open now, because a late response must not change the new review. */
  const change = (changes: Partial<typeof state>) =>
    setState((now) => (now.openedReview === review ? { ...now, ...changes } : now));

  const run = (request: Omit<ReviewActionRequest, 'id'>, doneKey: string) =>
    runOnce(async () => {
      if (!review) return;
      change({ error: '', notice: '' });
      try {
        const { review: updatedReview, replayed } = await sendAction({ id: review.id, ...request });
        if (updatedReview) change({ currentReview: updatedReview });
        // Keep the editor open if the user has edited the reply since it was sent. Reopening the review is not an edit.
        const uneditedReplies = [state.reply, editorOf(review).reply];
        if (updatedReview && ['reply', 'remove_reply'].includes(request.action))
          setState((now) =>
            now.openedReview === review && uneditedReplies.includes(now.reply) ? { ...now, ...editorOf(updatedReview) } : now,
          );
        change({ notice: t(replayed ? 'reviews.replayed' : doneKey), reasonKind: null });
      } catch (error) {
        const { message } = error as Error;
        if (latestReview.current !== review) toast.error(message);
        change({ error: message, reasonKind: null });
      }
    });

  function saveReply() {
    const reply = state.reply.trim();
    if (!reply) change({ error: t('reviews.replyRequired') });
    else if (reply.length > REPLY_MAX) change({ error: t('reviews.replyTooLong', { max: REPLY_MAX }) });
    else run({ action: 'reply', reply }, 'reviews.done.replied');
  }

  return { ...state, busy, change, run, saveReply };
}

export type ReviewDetail = ReturnType<typeof useReviewDetail>;
