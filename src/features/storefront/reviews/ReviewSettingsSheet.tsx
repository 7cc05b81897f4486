/*
 * Shows the review settings in a modal and saves the approval mode when the user flips the switch.
 * The switch has no state of its own: its value comes from the cached settings, and the mutation
 * replaces these after a successful save. Read and write errors take separate paths, because a
 * failed read replaces the content with a retry line, while a failed save leaves the form in place
 * and appears as the modal's error message.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useErrorTranslator } from '@/core/api/errorTranslator';
import { useT } from '@/core/i18n/translate';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { SkeletonForm } from '@/ui/skeleton/layouts';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/storefront/reviews';
import { useReviewSettingsQuery, useUpdateReviewSettingsMutation } from './api';
import { reviewErrorMessage } from './errors';

/** Lets the user switch on the approval of new reviews, and shows the limits that the back end sets. */
export function ReviewSettingsSheet({ open, canWrite, onClose }: { open: boolean; canWrite: boolean; onClose: () => void }) {
  const t = useT();
  // The query is not tied to `open`, so it is active as soon as this component is mounted, even
  // while the modal is closed.
  const { data: settings, error: readError, refetch } = useReviewSettingsQuery();
  const failure = useErrorTranslator(reviewErrorMessage)(readError);
  const save = useUpdateReviewSettingsMutation();
  const { busy, run } = useOneAtATime();
  // Holds only the message of a failed save. Errors of the query are in `readError`.
  const [error, setError] = useState('');

  function setManual(manual: boolean) {
    // Clears the message of the previous attempt, so that it does not stay on screen during the
    // new save.
    setError('');
    // The catch is needed because `save` rejects on failure. The switch then keeps its old
    // position, as the cached setting has not been replaced. For example, flipping it on sends
    // MANUAL, and `value` becomes true only when the cache holds MANUAL.
    run(() => save(manual ? 'MANUAL' : 'AUTO')).catch(({ message }) => setError(message));
  }

  function content() {
    if (failure) return <RetryLine message={failure.message} onRetry={refetch} />;
    // Without this return, the lines below would read fields of undefined during the first load.
    if (!settings) return <SkeletonForm fields={2} bare />;
    // Uses the stored choice, `moderation_mode`, and not `effective_mode`, which is a separate
    // field of the settings.
    const manual = settings.moderation_mode === 'MANUAL';
    return (
      <>
        <Inset>
          <SwitchRow
            title={t('reviews.settings.manual')}
            hint={t(manual ? 'reviews.settings.manualOn' : 'reviews.settings.manualOff')}
            value={manual}
            disabled={!canWrite || busy}
            onChange={setManual}
          />
        </Inset>
        {!canWrite && <Txt v="small">{t('reviews.readOnly')}</Txt>}
        <Inset style={styles.row}>
          <View style={styles.texts}>
            <Txt v="bodyBold">{t('reviews.settings.photos')}</Txt>
            <Txt v="small">{t('reviews.settings.photosOn', { max: num(settings.max_photos) })}</Txt>
          </View>
          <StatusChip label={t('reviews.settings.on')} tone="success" />
        </Inset>
        <Txt v="small">{t('reviews.settings.pinLimit', { max: num(settings.pin_limit_per_product) })}</Txt>
      </>
    );
  }

  return (
    <CrudModal
      open={open}
      title={t('reviews.settingsTitle')}
      cancelLabel={t('reviews.close')}
      errorMessage={error}
      onClose={onClose}
    >
      {content()}
    </CrudModal>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 12 }, texts: { flex: 1, gap: 2 } });
