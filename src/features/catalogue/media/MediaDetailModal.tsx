/*
 * Shows one media file in a modal with its picture, facts, texts and places of use, and lets a
 * user with edit rights save or delete it. The form lives outside and comes in as `form`; this
 * code loads the current file and feeds it back into that form. Deleting can take two steps: if
 * the first request reports that the file is in use, a warning with a button for a forced delete
 * replaces the normal button. `opening.current` ties each response to the opening of the modal
 * from which it was requested.
 */
import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatBytes } from '@/lib/numbers/formatBytes';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { failureText } from '@/ui/crud/useCrudSubmit';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { type MediaItem, type MediaUsage, type mediaRecord, useDeleteMedia, useMediaDetail } from '@/ui/media/mediaApi';
import { Notice } from '@/ui/tiles/Notice';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/mediaLibrary';

/**
 * `as const` keeps the names and text keys as literal types instead of widening them to strings.
 */
const FIELDS = [
  ['title', 'media.field.title'],
  ['alt_text', 'media.field.alt'],
  ['caption', 'media.field.caption'],
  ['description', 'media.field.description'],
] as const;

/**
 * Without `canEdit` the modal is for reading only: the fields are locked, and there is neither a
 * save handler nor a normal delete button.
 */
type Props = { form: RecordForm<typeof mediaRecord>; canEdit: boolean };

export function MediaDetailModal({ form, canEdit }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const toast = useToast();
  const { opening, modal } = form;
  // The hook gets the id only while the modal is open. Until `file` has loaded, the fields are
  // hidden and saving is disabled, so outdated values of the list row can't be saved.
  const { data: file, error: readError, refetch } = useMediaDetail(modal.open ? form.values.id : null);
  // The form starts with the row of the list, which may be outdated. When the file has loaded, show its current values.
  const follow = useEffectEvent(form.follow);
  // `follow` is an effect event: it uses the latest form but is not a dependency. The effect
  // therefore runs when `file` changes and not on each render, which would overwrite what the user
  // is typing.
  useEffect(() => {
    if (file) follow(file);
  }, [file]);
  const deleteMedia = useDeleteMedia();
  // Both delete buttons share this guard and are disabled while it is busy, so a normal and a
  // forced delete can't overlap.
  const deleting = useOneAtATime();
  // `openedAs` is the number of the opening to which the failure belongs. A failure stored for
  // opening 3 is ignored as soon as the current opening is 4, so nothing has to be cleared on
  // closing.
  const [deleteFailure, setDeleteFailure] = useState<{ openedAs: number; inUse?: MediaUsage[]; error?: string }>();
  // A reopened sheet must not show the failure of an earlier delete.
  const { inUse, error } = deleteFailure?.openedAs === opening.current ? deleteFailure : {};

  async function deleteFile(id: number, { force = false } = {}) {
    // Read before the request, because the user can close or reopen the modal while it runs.
    const openedAs = opening.current;
    // Removes the error of the last attempt but keeps `inUse`, so the warning and its button stay
    // visible during a forced delete.
    setDeleteFailure({ openedAs, inUse });
    try {
      const result = await deleteMedia.mutateAsync({ id, force });
      // A file in use is a normal result, not an exception. It ends the function before the
      // success message and leaves the modal open for the user's decision.
      if (result.inUse) return setDeleteFailure({ openedAs, inUse: result.inUse });
      toast.success(copy('deleted'));
      // The success message is shown in either case, but closing is limited to the same opening.
      // Otherwise a late response could close the modal while it shows another file.
      if (openedAs === opening.current) form.close();
    } catch (failure) {
      const message = failureText(failure, 'Delete failed');
      // The modal shows an error only for its own opening, so a failure that arrives later goes to
      // a toast instead of being lost.
      if (openedAs === opening.current) setDeleteFailure({ openedAs, inUse, error: message });
      else toast.error(message);
    }
  }

  return (
    <CrudModal
      {...modal}
      title={t('media.details')}
      confirmLabel={t('media.save')}
      confirmDisabled={!file}
      errorMessage={form.error ?? error}
      onConfirm={canEdit ? () => form.save() : undefined}
    >
      {!file && (readError ? <RetryLine message={readError.message} onRetry={refetch} /> : <Txt v="small">…</Txt>)}
      {file && (
        <>
          <FileFacts file={file} />
          {FIELDS.map(([name, label]) => (
            <CrudTextField
              key={name}
              {...form.text(name)}
              label={t(label)}
              multiline={name === 'description'}
              editable={canEdit}
            />
          ))}
          <Usages usages={file.usages ?? []} />
          {inUse && (
            <Notice tone="danger" icon="alert-triangle">
              <Txt v="smallBold" accessibilityRole="alert">
                {t('media.inUseWarning', { count: inUse.length })}
              </Txt>
              <Button
                variant="dangerSolid"
                label={t('media.deleteAnyway')}
                disabled={deleting.busy}
                onPress={() => deleting.run(() => deleteFile(file.id, { force: true }))}
                style={styles.force}
              />
            </Notice>
          )}
          {!inUse && canEdit && (
            <Button
              variant="danger"
              icon="trash-2"
              label={t('media.delete')}
              disabled={deleting.busy}
              onPress={() => deleting.run(() => deleteFile(file.id))}
            />
          )}
        </>
      )}
    </CrudModal>
  );
}

/**
 * The picture's accessibility label falls back from the alternative text to the title and then to
 * the file name. `||` also skips empty texts.
 */
function FileFacts({ file }: { file: MediaItem }) {
  const { radius } = useUi();
  const { original_name, mime_type, size_bytes, width, height } = file;
  // A width of 800 and a height of 600 give `800×600`. If a dimension is undefined, the entry is
  // undefined and `joinWithDots` leaves it out.
  const facts = [original_name, mime_type || '—', formatBytes(size_bytes), width && height && `${width}×${height}`];
  return (
    <>
      {file.kind === 'IMAGE' && (
        <Image
          source={file.medium_url}
          contentFit="contain"
          accessibilityLabel={file.alt_text || file.title || original_name}
          style={[styles.picture, { borderRadius: radius.tile }]}
        />
      )}
      <Txt v="small">{joinWithDots(...facts)}</Txt>
    </>
  );
}

function Usages({ usages }: { usages: MediaUsage[] }) {
  const t = useT();
  // A usage with record 12 becomes its label followed by `#12`; without a record id the label
  // stands alone. An empty list joins to an empty text, which selects the `media.notUsed` text
  // below.
  const lines = usages.map(({ label, record_id }) => (record_id ? `${label} #${record_id}` : label));
  return (
    <View style={styles.usages}>
      <Txt v="smallBold">{t('media.usedIn')}</Txt>
      <Txt v="small">{lines.join('\n') || t('media.notUsed')}</Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: 220 },
  usages: { gap: 4 },
  force: { marginTop: 6 },
});
