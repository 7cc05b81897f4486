import { Image } from 'expo-image';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatBytes } from '@/lib/numbers/formatBytes';
import { dotted } from '@/lib/text/dotted';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { type MediaItem, type MediaUsage, useDeleteMedia, useMediaDetail, useUpdateMedia } from '@/ui/media/mediaApi';
import { Notice } from '@/ui/tiles/Notice';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/mediaLibrary';

const FIELDS = [
  ['title', 'media.field.title'],
  ['alt_text', 'media.field.alt'],
  ['caption', 'media.field.caption'],
  ['description', 'media.field.description'],
] as const;

const textsOf = (file?: MediaItem) => ({
  title: file?.title ?? '',
  alt_text: file?.alt_text ?? '',
  caption: file?.caption ?? '',
  description: file?.description ?? '',
});

type Draft = { of: string; form: ReturnType<typeof textsOf>; inUse?: MediaUsage[]; error?: string };

/**
 * What is typed and what the back end has said, until another file or other texts arrive. A refused delete has the file read
 * again: the new record alone must not take away the offer to force it.
 */
function useDraft(file?: MediaItem) {
  const fresh: Draft = { of: JSON.stringify([file?.id, textsOf(file)]), form: textsOf(file) };
  const [draft, setDraft] = useState(fresh);
  if (draft.of !== fresh.of) setDraft(fresh);
  return [draft, (changes: Partial<Draft>) => setDraft((current) => ({ ...current, ...changes }))] as const;
}

type Props = { id: number | null; canEdit: boolean; onClose: () => void };

/** One file of the library: looked at, described, deleted. */
export function MediaDetailModal({ id, canEdit, onClose }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const toast = useToast();
  const { data: file, error: readError, refetch } = useMediaDetail(id);
  const update = useUpdateMedia();
  const removal = useDeleteMedia();
  const removing = useOneAtATime();
  const [{ form, inUse, error }, change] = useDraft(file);
  const openId = useRef(id);
  useLayoutEffect(() => {
    openId.current = id;
  });

  /** By the time a write ends, the sheet may be closed or show another file. */
  async function write(work: (fileId: number) => Promise<MediaUsage[] | null>, done: string, fallback: string) {
    if (!file) return;
    change({ error: undefined });
    try {
      const usedBy = await work(file.id);
      if (!usedBy) toast.success(done);
      if (openId.current !== file.id) return;
      if (usedBy) change({ inUse: usedBy });
      else onClose();
    } catch (failure) {
      const message = failureText(failure, fallback);
      if (openId.current === file.id) change({ error: message });
      else toast.error(message);
    }
  }
  const save = () =>
    write((fileId) => update.mutateAsync({ id: fileId, patch: form }).then(() => null), copy('saved'), 'Save failed');
  const remove = (force: boolean) =>
    removing.run(() =>
      write(async (fileId) => (await removal.mutateAsync({ id: fileId, force })).inUse, copy('deleted'), 'Delete failed'),
    );

  return (
    <CrudModal
      open={id !== null}
      title={t('media.details')}
      confirmLabel={t('media.save')}
      confirmDisabled={!file}
      isSaving={update.isPending}
      errorMessage={error}
      onClose={onClose}
      onConfirm={canEdit ? save : undefined}
    >
      {!file && (readError ? <RetryLine message={readError.message} onRetry={refetch} /> : <Txt v="small">…</Txt>)}
      {file && (
        <>
          <FileFacts file={file} />
          {FIELDS.map(([name, label]) => (
            <CrudTextField
              key={name}
              label={t(label)}
              multiline={name === 'description'}
              editable={canEdit}
              value={form[name]}
              onChangeText={(text) => change({ form: { ...form, [name]: text } })}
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
                disabled={removing.busy}
                onPress={() => remove(true)}
                style={styles.force}
              />
            </Notice>
          )}
          {!inUse && canEdit && (
            <Button
              variant="danger"
              icon="trash-2"
              label={t('media.delete')}
              disabled={removing.busy}
              onPress={() => remove(false)}
            />
          )}
        </>
      )}
    </CrudModal>
  );
}

function FileFacts({ file }: { file: MediaItem }) {
  const { radius } = useUi();
  const { original_name, mime_type, size_bytes, width, height } = file;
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
      <Txt v="small">{dotted(...facts)}</Txt>
    </>
  );
}

function Usages({ usages }: { usages: MediaUsage[] }) {
  const t = useT();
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
