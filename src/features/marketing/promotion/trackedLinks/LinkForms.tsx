/*
 * Provides the sheets that create, edit and delete a tracked link. Creating and editing share the
 * same fields and both refuse a blank target, but creating builds its payload here, while editing
 * leaves the write to the record form. Each write goes through a toast helper or the shared
 * confirmation.
 */
import { CrudModal } from '@/ui/crud/CrudModal';
import { type CrudForm, useCrudForm } from '@/ui/crud/useCrudForm';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { linkRecord, useCreateMarketingLinkMutation, useDeleteMarketingLinkMutation } from '../../api';
import { AddressBox, PlainField, TargetField } from '../../CardContent';
import { CHANNEL_OPTIONS } from '../../copy/channels';
import { buildUtmUrl, linkUrl } from '../../links/linkUrls';
import type { LinkPayload } from '../../records';
import { ConfirmDelete } from '../ConfirmDelete';
import type { SheetProps } from '../marketingPage';
import { useWriteWithToast } from '../useWriteWithToast';

/**
 * Has two uses in `CreateLink`: it supplies the initial values, and it replaces a source or medium
 * that the user has blanked out.
 */
const EMPTY_LINK: LinkPayload = { target_url: '', channel: 'instagram', source: 'social', medium: 'organic' };

/**
 * `defaults` appears only as placeholder text and never changes the form values. `EditLink` passes
 * none, because it does not replace blank fields with defaults here.
 */
const LinkFields = ({ form, defaults }: { form: Pick<CrudForm<LinkPayload>, 'text' | 'pick'>; defaults?: LinkPayload }) => (
  <>
    <TargetField {...form.text('target_url')} required />
    <CrudSelectField {...form.pick('channel')} label="Channel" options={CHANNEL_OPTIONS} />
    <FieldRow>
      <PlainField {...form.text('source')} label="Source" placeholder={defaults?.source} />
      <PlainField {...form.text('medium')} label="Medium" placeholder={defaults?.medium} />
    </FieldRow>
  </>
);

export function CreateLink({ subject: { campaign, values }, modal }: SheetProps<'createLink'>) {
  // The opener's values win over the defaults, so a sheet opened with only a target still starts
  // with `instagram`, `social` and `organic`.
  const form = useCrudForm({ ...EMPTY_LINK, ...values });
  const { saveWithToast, showError, busy, maybeSaved } = useWriteWithToast();
  const create = useCreateMarketingLinkMutation();
  const { channel, source, medium } = form.values;
  // The check, the payload and the preview all use this trimmed target, so a target of only spaces
  // shows no preview and cannot be submitted.
  const target = form.values.target_url.trim();

  // A source of two spaces is sent as `social`, and a medium of " chat " as "chat". The campaign
  // id travels beside the payload, since it comes from the sheet's subject and not from a field.
  async function createTrackedLink() {
    if (!target) return showError('Target URL is required');
    const payload = {
      target_url: target,
      channel,
      source: source.trim() || EMPTY_LINK.source,
      medium: medium.trim() || EMPTY_LINK.medium,
    };
    if (await saveWithToast(() => create({ campaignId: campaign.id, payload }), 'Tracked link created', 'Unable to create link'))
      modal.onClose();
  }

  return (
    <CrudModal
      {...modal}
      title="Create Tracked Link"
      description={`Generate a tracked link for ${campaign.name || 'this campaign'}.`}
      confirmLabel="Create Link"
      isSaving={busy}
      errorMessage={maybeSaved}
      onConfirm={createTrackedLink}
    >
      <LinkFields form={form} defaults={EMPTY_LINK} />
      {!!target && (
        <AddressBox label="UTM Preview" url={buildUtmUrl(target, { source, medium, channel, campaign: campaign.name })} />
      )}
    </CrudModal>
  );
}

/**
 * The address box shows the short link of the record that the sheet was opened with, not the form
 * values, so it does not change while the user types.
 */
export function EditLink({ subject: link, modal }: SheetProps<'editLink'>) {
  const form = useRecordForm(linkRecord, { row: link, isOpen: modal.open });
  const { saveWithToast, showError, busy } = useWriteWithToast();

  async function updateLink() {
    if (!form.values.target_url.trim()) return showError('Target URL is required');
    // `form.write` is passed without being called, so that `saveWithToast` runs it and can report
    // the result. Calling it here would start the write outside that helper.
    if (await saveWithToast(form.write, 'Link updated', 'Unable to update link')) modal.onClose();
  }

  return (
    <CrudModal
      {...modal}
      title="Edit Tracked Link"
      description="Update where this link points and how it's tagged. The short link stays the same, so shares keep working."
      confirmLabel="Save Changes"
      isSaving={busy}
      onConfirm={updateLink}
    >
      <AddressBox url={linkUrl(link)} />
      <LinkFields form={form} />
    </CrudModal>
  );
}

/**
 * The arrow function delays the removal until `ConfirmDelete` calls `write`. The body shows the
 * public address so that the user can recognise the link before confirming.
 */
export function DeleteLink({ subject: link, modal }: SheetProps<'deleteLink'>) {
  const remove = useDeleteMarketingLinkMutation();
  return (
    <ConfirmDelete
      modal={modal}
      title="Delete Tracked Link"
      description="Delete this tracked link? Anyone who already has it will stop being tracked."
      body={linkUrl(link)}
      write={() => remove(link.id)}
      successText="Link deleted"
      errorText="Unable to delete link"
    />
  );
}
