import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { useSaveMarketingSocialAccountMutation } from '../../api';
import { PLATFORM_OPTIONS } from '../../copy/channels';
import { PlainField } from '../../pieces';
import type { SheetProps } from '../marketingPage';
import { useReported } from '../useReported';

const MODES = [
  { value: 'manual', label: 'Manual' },
  { value: 'api', label: 'API' },
];

export function SocialAccountForm({ subject, modal }: SheetProps<'connect'>) {
  const { account } = subject;
  const form = useCrudForm({
    platform: subject.platform,
    mode: account?.publish_mode || 'manual',
    label: account?.account_label ?? '',
    identifier: account?.account_identifier ?? '',
    pageId: account?.page_id ?? '',
    accessToken: '',
    refreshToken: '',
    scopes: [account?.scopes ?? []].flat().join(', '),
  });
  const { report, refuse, busy } = useReported();
  const save = useSaveMarketingSocialAccountMutation();

  async function saveSocialAccount() {
    const { platform, mode, label, identifier, pageId, accessToken, refreshToken, scopes } = form.values;
    const payload = {
      account_label: label.trim() || null,
      account_identifier: identifier.trim() || null,
      page_id: pageId.trim() || null,
      publish_mode: mode,
      access_token: accessToken.trim() || undefined,
      refresh_token: refreshToken.trim() || undefined,
      scopes,
    };
    if (!payload.account_label && !payload.account_identifier) return refuse('Add an account label or identifier');
    if (await report(() => save({ platform, payload }), `${platform} connection saved`, 'Unable to save social account'))
      modal.onClose();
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
        <CrudSelectField {...form.pick('platform')} label="Platform" options={PLATFORM_OPTIONS} />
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
