import { capitalised } from '@/lib/text/capitalised';
import { StatusChip } from '@/ui/bento/StatusChip';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Wrap } from '@/ui/Wrap';
import { useDeleteMarketingSocialAccountMutation, useMarketingSocialAccountsQuery } from '../../api';
import { columnStyle, Note, SmallButton, TitleLine } from '../../CardContent';
import { SOCIAL_PLATFORMS } from '../../copy/channels';
import type { SocialAccount } from '../../records';
import { ConfirmDelete } from '../ConfirmDelete';
import { type SheetProps, useMarketingPage } from '../marketingPage';
import { SectionRows } from '../SectionRows';

export function SocialAccountsSection() {
  const query = useMarketingSocialAccountsQuery();
  return (
    <SectionCard
      title="Social Channel Connections"
      subtitle="Connect Instagram, Facebook, or TikTok accounts so posts can be queued against real destinations."
    >
      <SectionRows query={query} errorTitle="Unable to load social accounts">
        {SOCIAL_PLATFORMS.map((platform) => (
          <AccountRow key={platform} platform={platform} account={query.data?.find((one) => one.platform === platform)} />
        ))}
      </SectionRows>
    </SectionCard>
  );
}

function AccountRow({ platform, account }: { platform: string; account?: SocialAccount }) {
  const { openSheet } = useMarketingPage();
  const connected = account?.access_token_present === true;
  const name = account?.account_label || account?.account_identifier || 'Not connected';
  const action = account ? 'Manage' : 'Connect';
  return (
    <Inset style={columnStyle}>
      <TitleLine title={capitalised(platform)}>
        <StatusChip label={connected ? 'Connected' : 'Setup needed'} tone={connected ? 'success' : 'warning'} />
      </TitleLine>
      <Note>{`${name} · Mode: ${account?.publish_mode || 'manual'}`}</Note>
      <Note>{account?.help_text || 'Save account info first, then queue posts from the post detail panel.'}</Note>
      <Wrap>
        <SmallButton
          variant="soft"
          label={action}
          accessibilityLabel={`${action} ${platform}`}
          onPress={() => openSheet('connect', { platform, account })}
        />
        {account && (
          <SmallButton
            label="Disconnect"
            accessibilityLabel={`Disconnect ${platform}`}
            onPress={() => openSheet('disconnect', platform)}
          />
        )}
      </Wrap>
    </Inset>
  );
}

export function Disconnect({ subject: platform, modal }: SheetProps<'disconnect'>) {
  const remove = useDeleteMarketingSocialAccountMutation();
  return (
    <ConfirmDelete
      modal={modal}
      title="Disconnect Account"
      description={`Disconnect ${platform}?`}
      body="Queued posts for this channel will no longer have a connected destination."
      write={() => remove(platform)}
      successText={`${platform} disconnected`}
      errorText="Unable to disconnect social account"
    />
  );
}
