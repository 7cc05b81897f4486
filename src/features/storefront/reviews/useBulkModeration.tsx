/*
 * Keeps the selection of reviews in the inbox and applies one moderation to all of them. The hook
 * returns the marked rows, the bar with the buttons and the sheets, which the caller has to
 * render. A button either calls `runBulk` directly or, for hide and reject, first opens
 * `ReasonDialog`, which calls `runBulk` on confirmation. The selection is stored as ids and
 * matched against the current rows on each render, so counts and requests cover only reviews in
 * the list. Success ends the selection, while an error keeps it for another attempt.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Card } from '@/kit/Card';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useToast } from '@/ui/toast/ToastProvider';
import { Wrap } from '@/ui/Wrap';
import '@/texts/storefront/reviews';
import { useBulkReviewMutation } from './api';
import { MODERATIONS, needsReason, type ReasonKind } from './moderations';
import { ReasonDialog } from './ReasonDialog';
import { SmallButton } from './ReviewContent';
import { type Moderation, type ProductReview, reviewStatusKey, type SkippedReview } from './records';

/**
 * Sets the order of the buttons, which differs from the order of `MODERATIONS`.
 */
const BULK_ACTIONS: Moderation[] = ['approve', 'hide', 'reject', 'unhide', 'dismiss_reports'];

/**
 * Stores the name with each skipped review, because the list may change while the result is still
 * open.
 */
type Outcome = { updated: number; skipped: (SkippedReview & { name: string })[] };

/**
 * Selects several reviews and moderates them together. Ignores selected reviews that are no longer in `rows`. Set `isOutdated`
 * while `rows` still belong to the previous filter: no review can be moderated then.
 */
export function useBulkModeration(rows: ProductReview[], isOutdated: boolean) {
  const t = useT();
  const toast = useToast();
  const sendBulk = useBulkReviewMutation();
  const { busy, run } = useOneAtATime();
  /** Null if the user is not selecting. */
  const [selectedIds, setSelectedIds] = useState<number[] | null>(null);
  // Opens the reason dialog when set. The action waits here until the user confirms or closes the
  // dialog.
  const [reasonKind, setReasonKind] = useState<ReasonKind | null>(null);
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  // Keeps the order of `rows`: with the rows 3, 5, 8 and the selected ids 8, 2, 3, the result is
  // 3, 8.
  const ids = isOutdated ? [] : rows.map(({ id }) => id).filter((id) => selectedIds?.includes(id));
  // The first condition matters for an empty list, where 0 would equal 0 and everything would
  // count as selected.
  const allSelected = rows.length > 0 && ids.length === rows.length;
  // Uses `||`, so an empty product name also falls back to the id, such as '#42'.
  const nameOf = (id: number) => rows.find((row) => row.id === id)?.product?.product_name || `#${id}`;

  async function runBulk(action: Moderation, reason?: string) {
    try {
      // Without ids, no request is sent. The early return below still passes through `finally`,
      // which closes the reason dialog.
      const result = ids.length > 0 && (await run(() => sendBulk({ action, ids, reason })));
      if (!result) return;
      // Replayed reviews count as updated, so the user sees one number for both.
      const updated = (result.updated?.length ?? 0) + (result.replayed?.length ?? 0);
      const skipped = rowsOf(result.skipped).map((review) => ({ ...review, name: nameOf(review.id) }));
      setSelectedIds(null);
      // The result sheet opens only if reviews were skipped; otherwise a toast is enough.
      if (skipped.length > 0) setOutcome({ updated, skipped });
      else toast.success(t('reviews.bulk.done', { count: updated }));
    } catch (error) {
      toast.error((error as Error).message);
    } finally {
      setReasonKind(null);
    }
  }

  // An empty selection is an empty array, which is truthy, so the bar stays visible with 0
  // selected. Only null hides it.
  const bar = selectedIds && (
    <Card style={styles.bar}>
      <View style={styles.head}>
        <Txt v="bodyBold">{t('reviews.bulk.selected', { count: ids.length })}</Txt>
        <SmallButton
          variant="ghost"
          label={t(allSelected ? 'reviews.bulk.clearAll' : 'reviews.bulk.selectPage')}
          onPress={() => setSelectedIds(allSelected ? [] : rows.map(({ id }) => id))}
        />
      </View>
      <Wrap>
        {BULK_ACTIONS.map((action) => (
          <SmallButton
            key={action}
            variant={action === 'approve' ? 'primary' : 'soft'}
            label={t(MODERATIONS[action].label)}
            disabled={ids.length === 0 || busy}
            onPress={() => (needsReason(action) ? setReasonKind(action) : runBulk(action))}
          />
        ))}
      </Wrap>
      <Txt v="tiny">{t('reviews.bulk.hint')}</Txt>
    </Card>
  );

  // Kept apart from `bar`, because the result sheet opens just when the selection ends and the bar
  // disappears.
  const sheets = (
    <>
      <ReasonDialog
        kind={reasonKind}
        count={ids.length}
        isSaving={busy}
        onClose={() => setReasonKind(null)}
        onConfirm={runBulk}
      />
      <OutcomeSheet outcome={outcome} onClose={() => setOutcome(null)} />
    </>
  );

  // Reuse the copies of selected rows, so that selecting another row re-renders only the card of that row.
  const selectedRows = useMemo(() => new WeakMap<ProductReview, ProductReview & { selected: true }>(), []);
  // Returns an unselected row as the same object. A selected row gets a copy that is tied to the
  // row object, so a row object replaced by a later read gets a fresh copy.
  function markSelected(row: ProductReview) {
    if (!selectedIds?.includes(row.id)) return row;
    const copy = selectedRows.get(row) ?? { ...row, selected: true };
    selectedRows.set(row, copy);
    return copy;
  }

  return {
    selectMode: selectedIds !== null,
    // Leaving the mode discards the selection, and entering it again starts with none.
    toggleMode: () => setSelectedIds(selectedIds ? null : []),
    // Works from the latest state, so quick taps in a row do not overwrite each other. Outside the
    // mode, it starts the selection with this id.
    toggle: (id: number) =>
      setSelectedIds((now) => (now?.includes(id) ? now.filter((other) => other !== id) : [...(now ?? []), id])),
    rows: rows.map(markSelected),
    bar,
    sheets,
  };
}

function OutcomeSheet({ outcome, onClose }: { outcome: Outcome | null; onClose: () => void }) {
  const t = useT();
  // Explains a skip by the status of the review, or by the raw code if the back end sent no
  // status.
  const skipReason = ({ code, review_status }: SkippedReview) =>
    code === 'NOT_FOUND'
      ? t('reviews.bulk.skipNotFound')
      : t('reviews.bulk.skipStatus', { status: review_status ? t(reviewStatusKey(review_status)) : code });
  return (
    <CrudModal open={!!outcome} title={t('reviews.bulk.resultTitle')} cancelLabel={t('reviews.close')} onClose={onClose}>
      {outcome && <Txt>{t('reviews.bulk.resultSummary', { updated: outcome.updated, skipped: outcome.skipped.length })}</Txt>}
      {outcome?.skipped.map((review) => (
        <View key={review.id}>
          <Txt v="bodyBold">{review.name}</Txt>
          <Txt v="small">{skipReason(review)}</Txt>
        </View>
      ))}
    </CrudModal>
  );
}

const styles = StyleSheet.create({
  bar: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
});
