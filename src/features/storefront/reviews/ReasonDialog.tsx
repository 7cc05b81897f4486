/*
 * Renders a modal form that collects a reason for a moderation and hands the trimmed text to the
 * caller. Preset chips and the free text field write to the same state, so a preset can be picked
 * first and edited afterwards. Confirming checks the text here and either calls onConfirm or shows
 * an error in the modal.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { CrudTextField } from '@/ui/fields/CrudField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/common';
import '@/texts/storefront/reviews';
import { MODERATIONS, type ReasonKind } from './moderations';
import { REASON_MAX, REASON_PRESETS } from './records';

type Props = {
  /** The dialog is open if this is not null. */
  kind: ReasonKind | null;
  /** The number of selected reviews. Undefined if the action is for a single review. */
  count?: number;
  /**
   * Passed on to the modal while the caller's request runs. This component doesn't track the
   * request itself.
   */
  isSaving: boolean;
  onClose: () => void;
  onConfirm: (kind: ReasonKind, reason: string) => unknown;
};

/** Asks for the reason before a review is hidden or rejected. */
export function ReasonDialog({ kind, count, isSaving, onClose, onConfirm }: Props) {
  const t = useT();
  // The kind is stored beside the text so that a later render can tell whether the text belongs to
  // the current opening.
  const [{ openedKind, text, error }, setState] = useState({ openedKind: kind, text: '', error: '' });
  // Setting state during render makes React render again at once, and the condition stops the
  // loop. Going from 'hide' to null to 'reject' therefore starts each time with an empty text and
  // no error.
  if (openedKind !== kind) setState({ openedKind: kind, text: '', error: '' });
  // Typing or picking a chip also removes the last error.
  const changeText = (next: string) => setState({ openedKind, text: next, error: '' });
  const reason = text.trim();
  // The texts below need a valid action even while the dialog is closed and kind is null.
  const action = kind ?? 'hide';

  function confirm() {
    if (reason && reason.length <= REASON_MAX) return onConfirm(action, reason);
    // An empty reason, or one of spaces only, gets the "required" message, and one longer than
    // REASON_MAX after trimming gets the "too long" message. The typed text is kept.
    setState({ openedKind, text, error: reason ? t('reviews.reasonTooLong', { max: REASON_MAX }) : t('reviews.reasonRequired') });
  }

  return (
    <CrudModal
      open={kind !== null}
      title={count === undefined ? t(`reviews.${action}Title`) : t(`reviews.bulk.${action}Title`, { count })}
      description={t(`reviews.${action}Description`)}
      confirmLabel={t(MODERATIONS[action].label)}
      danger={action === 'reject'}
      cancelLabel={t('common.cancel')}
      isSaving={isSaving}
      errorMessage={error}
      onClose={onClose}
      onConfirm={confirm}
    >
      <ChipTabs options={REASON_PRESETS.map((key) => ({ key: t(key), label: t(key) }))} value={reason} onChange={changeText} />
      <CrudTextField
        label={t('reviews.reason')}
        helperText={`${t('reviews.reasonHint')} · ${text.length}/${REASON_MAX}`}
        placeholder={t('reviews.reasonPlaceholder')}
        required
        multiline
        maxLength={REASON_MAX}
        value={text}
        onChangeText={changeText}
      />
    </CrudModal>
  );
}
