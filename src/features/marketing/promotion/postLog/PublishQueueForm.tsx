/*
 * Collects the platform, media and note for a post and sends them to the publish mutation. It is
 * opened from the post's detail sheet, which stays open below it, so a successful write closes
 * both sheets.
 */
import { PLATFORM_MEDIA } from '@/lib/links/addresses';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { usePublishMarketingPostMutation } from '../../api';
import { PlainField } from '../../CardContent';
import { PLATFORM_OPTIONS } from '../../copy/channels';
import { type SheetProps, useSheet } from '../marketingPage';
import { useWriteWithToast } from '../useWriteWithToast';

export function PublishQueueForm({ subject: post, modal }: SheetProps<'queue'>) {
  // This close function is tied to the opening of the detail sheet seen in this render. If that
  // was opening 3 and the user has reopened the sheet as opening 4 during the write, `closeSheet`
  // leaves it open.
  const { onClose: closeDetail } = useSheet('postDetail').modal;
  // The channel is put in lower case to match the platform keys, and a missing or empty one
  // becomes `instagram`. A post that has only a `cover_url` shows it in the thumbnail field, so it
  // is sent as `thumbnail_url`.
  const form = useCrudForm({
    platform: post.channel?.toLowerCase() || 'instagram',
    media: post.assets?.media_url ?? '',
    thumbnail: post.assets?.thumbnail_url || post.assets?.cover_url || '',
    note: post.distribution?.note ?? '',
  });
  const { saveWithToast, busy } = useWriteWithToast();
  const publish = usePublishMarketingPostMutation();

  async function queuePostForPublishing() {
    const { platform, media, thumbnail, note } = form.values;
    // Blank text is sent as null, so clearing a field that was filled from the post sends null for
    // it.
    const assets = { media_url: media.trim() || null, thumbnail_url: thumbnail.trim() || null };
    const write = () => publish({ postId: post.id, payload: { platform, assets, note: note.trim() || null } });
    // On failure both sheets stay open and the typed values remain available for another try.
    if (!(await saveWithToast(write, `Queued for ${platform} publishing`, 'Unable to queue post'))) return;
    modal.onClose();
    closeDetail();
  }

  return (
    <CrudModal
      {...modal}
      title="Queue Post for Publishing"
      description="Attach the media asset reference and queue this post against the connected channel."
      confirmLabel="Queue Post"
      isSaving={busy}
      onConfirm={queuePostForPublishing}
    >
      <CrudSelectField {...form.pick('platform')} label="Platform" options={PLATFORM_OPTIONS} />
      <PlainField {...form.text('media')} label="Media URL" placeholder={`${PLATFORM_MEDIA}cover.jpg`} />
      <PlainField
        {...form.text('thumbnail')}
        label="Thumbnail / Cover URL"
        placeholder="Optional cover image for video workflows"
      />
      <CrudTextField
        {...form.text('note')}
        label="Publish Note"
        multiline
        placeholder="Any channel-specific instruction or manual publishing note"
      />
    </CrudModal>
  );
}
