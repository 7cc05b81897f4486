import { capitalised } from '@/lib/text/capitalised';
import { StatusChip } from '@/ui/bento/StatusChip';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Wrap } from '@/ui/Wrap';
import { useDeleteMarketingSocialAccountMutation, useMarketingSocialAccountsQuery } from '../../api';
import { Action, column, Note, TitleLine } from '../../CardContent';
import { SOCIAL_PLATFORMS } from '../../copy/channels';
import type { SocialAccount } from '../../records';
import { ConfirmDelete } from '../ConfirmDelete';
import { Listed } from '../Listed';
import { type SheetProps, useMarketingPage } from '../marketingPage';

export function SocialAccountsSection() {
  const query = useMarketingSocialAccountsQuery();
  return (
    <SectionCard
      title="Social Channel Connections"
      subtitle="Connect Instagram, Facebook, or TikTok accounts so posts can be queued against real destinations."
    >
      <Listed query={query} errorTitle="Unable to load social accounts">
        {SOCIAL_PLATFORMS.map((platform) => (
          <AccountRow key={platform} platform={platform} account={query.data?.find((one) => one.platform === platform)} />
        ))}
      </Listed>
    </SectionCard>
  );
}

function AccountRow({ platform, account }: { platform: string; account?: SocialAccount }) {
  const { open } = useMarketingPage();
  const connected = account?.access_token_present === true;
  const name = account?.account_label || account?.account_identifier || 'Not connected';
  const action = account ? 'Manage' : 'Connect';
  return (
    <Inset style={column}>
      <TitleLine title={capitalised(platform)}>
        <StatusChip label={connected ? 'Connected' : 'Setup needed'} tone={connected ? 'success' : 'warning'} />
      </TitleLine>
      <Note>{`${name} · Mode: ${account?.publish_mode || 'manual'}`}</Note>
      <Note>{account?.help_text || 'Save account info first, then queue posts from the post detail panel.'}</Note>
      <Wrap>
        <Action
          variant="soft"
          label={action}
          accessibilityLabel={`${action} ${platform}`}
          onPress={() => open('connect', { platform, account })}
        />
        {account && (
          <Action label="Disconnect" accessibilityLabel={`Disconnect ${platform}`} onPress={() => open('disconnect', platform)} />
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
      done={`${platform} disconnected`}
      failed="Unable to disconnect social account"
    />
  );
}
