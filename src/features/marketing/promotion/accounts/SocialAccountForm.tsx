import { useState } from 'react';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { socialAccountRecord, useMarketingSocialAccountsQuery } from '../../api';
import { PlainField } from '../../CardContent';
import { PLATFORM_OPTIONS } from '../../copy/channels';
import type { SheetProps } from '../marketingPage';
import { useWriteWithToast } from '../useWriteWithToast';

const MODES = [
  { value: 'manual', label: 'Manual' },
  { value: 'api', label: 'API' },
];

export function SocialAccountForm({ subject, modal }: SheetProps<'connect'>) {
  const accounts = useMarketingSocialAccountsQuery().data;
  const [platform, setPlatform] = useState(subject.platform);
  const form = useRecordForm(socialAccountRecord(platform), { row: subject.account, isOpen: modal.open });
  const { saveWithToast, showError, busy } = useWriteWithToast();
  const { label, identifier } = form.values;

  /** Switches to another account. All values in the form stay, as if the user had typed them for the new account. */
  function choose(next: string) {
    setPlatform(next);
    form.edit(accounts?.find((account) => account.platform === next) ?? { platform: next });
    form.set(form.values);
  }

  async function saveSocialAccount() {
    if (!label.trim() && !identifier.trim()) return showError('Add an account label or identifier');
    if (await saveWithToast(form.write, `${platform} connection saved`, 'Unable to save social account')) modal.onClose();
  }

  return (
    <CrudModal
      {...modal}
      title="Connect Social Channel"
      description="Save the account details and token now. Direct API posting can be wired on top of this connection next."
      confirmLabel="Save Connection"
      isSaving={busy}
      onConfirm={saveSocialAccount}
    >
      <FieldRow>
        <CrudSelectField label="Platform" options={PLATFORM_OPTIONS} value={platform} onChange={choose} />
        <CrudSelectField {...form.pick('mode')} label="Publish Mode" options={MODES} />
      </FieldRow>
      <PlainField {...form.text('label')} label="Account Label" placeholder="@tokomu" />
      <PlainField
        {...form.text('identifier')}
        label="Account Identifier"
        placeholder="Instagram business id or TikTok account id"
      />
      <PlainField {...form.text('pageId')} label="Page / Profile ID" placeholder="Optional page or profile id" />
      <PlainField
        {...form.text('accessToken')}
        label="Access Token"
        secureTextEntry
        autoComplete="off"
        helperText="Leave blank to keep the saved token on existing accounts."
      />
      <PlainField {...form.text('refreshToken')} label="Refresh Token" secureTextEntry autoComplete="off" />
      <PlainField
        {...form.text('scopes')}
        label="Scopes"
        multiline
        placeholder="instagram_content_publish, pages_show_list, business_management"
      />
    </CrudModal>
  );
}
