/*
 * Builds the action menu of a product review: a sheet with the possible actions, and a dialog for
 * those that need a reason. The caller renders `sheets` and passes a review to `open`. A chosen
 * action goes either straight to `runRow` or first through `pendingAction`, which opens the
 * dialog. `busy` is shared by both, so menu entries and dialog show the same running request.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/storefront/reviews';
import { useReviewActionMutation } from './api';
import { MODERATIONS, moderationsOf, needsReason, type ReasonKind } from './moderations';
import { ReasonDialog } from './ReasonDialog';
import type { Moderation, ProductReview } from './records';

export function useReviewMenu(canWrite: boolean, onOpen: (review: ProductReview) => void) {
  const t = useT();
  const toast = useToast();
  const sendAction = useReviewActionMutation();
  const { busy, run } = useOneAtATime();
  const [review, setReview] = useState<ProductReview | null>(null);
  const [pendingAction, setPendingAction] = useState<{ id: number; kind: ReasonKind } | null>(null);

  // Both callbacks of `then` settle the promise, so a failed request ends in an error toast and
  // does not reject. The line after it therefore runs in both cases, and the dialog closes even
  // after a failure.
  const runRow = (id: number, action: Moderation, reason?: string) =>
    run(async () => {
      await sendAction({ id, action, reason }).then(
        ({ replayed }) => toast.success(t(replayed ? 'reviews.replayed' : MODERATIONS[action].done)),
        ({ message }) => toast.error(message),
      );
      setPendingAction(null);
    });

  const entriesOf = (menuReview: ProductReview): CrudAction[] => [
    { key: 'open', icon: 'message-square', label: t('reviews.openAndReply'), onPress: () => onOpen(menuReview) },
    ...(canWrite ? moderationsOf(menuReview) : []).map((action) => ({
      key: action,
      icon: MODERATIONS[action].icon,
      label: t(MODERATIONS[action].label),
      danger: action === 'reject',
      disabled: busy,
      // Storing the id and the kind opens the dialog, and the request is sent only from its
      // `onConfirm`. An action without a reason is sent at once.
      onPress: () =>
        needsReason(action) ? setPendingAction({ id: menuReview.id, kind: action }) : runRow(menuReview.id, action),
    })),
  ];

  const sheets = (
    <>
      <CrudActionSheet
        open={!!review}
        title={review?.product?.product_name ?? undefined}
        actions={review ? entriesOf(review) : []}
        onClose={() => setReview(null)}
      />
      <ReasonDialog
        kind={pendingAction?.kind ?? null}
        isSaving={busy}
        onClose={() => setPendingAction(null)}
        onConfirm={(kind, reason) => pendingAction && runRow(pendingAction.id, kind, reason)}
      />
    </>
  );
  return { open: setReview, sheets };
}
