/*
 * Edits a draft in a modal and saves it as a new entry in the post log. `postValues` turns the
 * draft into form values, and `newPostPayload` turns the edited values back into what the mutation
 * sends. The campaign is not a field of the form, so it bypasses the values and is taken from the
 * draft on saving.
 */
import { useMemo } from 'react';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { MomentField } from '@/ui/fields/TimeFields';
import { useCreateMarketingPostLogMutation, useMarketingLinksQuery } from '../../api';
import { PlainField } from '../../CardContent';
import { CHANNEL_OPTIONS } from '../../copy/channels';
import { POST_STATUS_OPTIONS } from '../../posts';
import type { SheetProps } from '../marketingPage';
import { useWriteWithToast } from '../useWriteWithToast';
import { linkChoices, newPostPayload, postValues } from './postForm';

export function PostLogForm({ subject: draft, modal }: SheetProps<'postLog'>) {
  // A draft made from an existing post brings its texts, channel and link, but the status starts
  // as `draft` and both times start empty. A duplicate of a posted entry is therefore not logged
  // as posted by default.
  const form = useCrudForm(postValues(draft));
  const links = useMarketingLinksQuery();
  // Until the links have loaded, "None" is the only choice. Afterwards the draft's own link is
  // offered even if it is not among the first 20.
  const choices = useMemo(() => linkChoices(links.data ?? [], draft), [links.data, draft]);
  const { saveWithToast, showError, busy, maybeSaved } = useWriteWithToast();
  const create = useCreateMarketingPostLogMutation();

  async function createPostLog() {
    const payload = newPostPayload(form.values, draft.campaign_id ?? null);
    // The check uses the payload because its texts are already trimmed, with blanks turned into
    // null. A headline of two spaces and an empty caption are thus rejected, while either text
    // alone is enough.
    if (!payload.headline && !payload.caption) return showError('Add a headline or caption');
    if (await saveWithToast(() => create(payload), 'Post log saved', 'Unable to save post log')) modal.onClose();
  }

  return (
    <CrudModal
      {...modal}
      title="Save Post Log"
      description="Record this draft, schedule, or published post so the team can track what went out and when."
      confirmLabel="Save Log"
      isSaving={busy}
      errorMessage={maybeSaved}
      onConfirm={createPostLog}
    >
      <FieldRow>
        <CrudSelectField {...form.pick('channel')} label="Channel" options={CHANNEL_OPTIONS} />
        <CrudSelectField {...form.pick('status')} label="Status" options={POST_STATUS_OPTIONS} />
      </FieldRow>
      <CrudSelectField {...form.pick('link')} label="Tracked Link" options={choices} optionsQuery={links} />
      <CrudTextField {...form.text('headline')} label="Headline" />
      <CrudTextField {...form.text('caption')} label="Caption" multiline />
      <CrudTextField {...form.text('cta')} label="CTA" />
      <PlainField {...form.text('hashtags')} label="Hashtags" />
      <MomentField {...form.pick('scheduledAt')} between="T" label="Scheduled At" helperText="Example: 2026-08-22T10:00" />
      <MomentField {...form.pick('publishedAt')} between="T" label="Published At" helperText="Example: 2026-08-22T12:00" />
    </CrudModal>
  );
}
