import { useLocale } from '@/core/i18n/localeStore';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useRecordChange } from '@/ui/crud/useRecordForm';
import { MoneyRow } from '@/ui/InfoRow';
import { Wrap } from '@/ui/Wrap';
import { postRecord, useMarketingCampaignsQuery, useMarketingSocialAccountsQuery } from '../../api';
import { Action, counted, Fact, Note } from '../../CardContent';
import { SOCIAL_PLATFORMS } from '../../copy/channels';
import { PostFigures } from '../../PostFigures';
import { localTime, originOf, postedAt } from '../../posts';
import { type SheetProps, useMarketingPage } from '../marketingPage';
import { Status } from '../Status';
import { useReported } from '../useReported';

export function PostDetail(props: SheetProps<'postDetail'>) {
  const { subject: post, modal } = props;
  const locale = useLocale();
  const { attribution, distribution, assets } = post;
  const cover = assets?.thumbnail_url || assets?.cover_url;
  const events = Object.entries(attribution?.events ?? {});

  return (
    <CrudModal
      {...modal}
      title={post.headline || post.campaign_name || 'Post Detail'}
      description={originOf(post)}
      cancelLabel="Close"
    >
      <Fact label="Status">
        <Status of={post} />
      </Fact>
      <Fact label="Actions">
        <PostActions {...props} />
      </Fact>
      <Fact label="Caption">{post.caption}</Fact>
      {!!(distribution?.destination_label || distribution?.publish_status) && (
        <Fact label="Publish Destination">
          <Txt>{`${distribution.destination_label || '-'} · ${distribution.publish_status || '-'}`}</Txt>
          <Note>{distribution.note}</Note>
        </Fact>
      )}
      {!!(assets?.media_url || cover) && (
        <Fact label="Media">
          <Txt selectable>{assets?.media_url || '-'}</Txt>
          <Note>{cover}</Note>
        </Fact>
      )}
      <Fact label="Tracked Link">{post.link_short_url}</Fact>
      <Fact label="Target URL">{post.link_target_url}</Fact>
      <Fact label="Scheduled At">{localTime(post.scheduled_at, locale)}</Fact>
      <Fact label="Published At">{localTime(post.published_at, locale)}</Fact>
      <PostFigures post={post} clicks="Clicks" orders="Orders" />
      <Fact label="Event Breakdown">
        {events.length > 0 && events.map(([name, count]) => <MoneyRow key={name} label={name} value={counted(count)} />)}
      </Fact>
    </CrudModal>
  );
}

function PostActions({ subject: post, modal }: SheetProps<'postDetail'>) {
  const { open } = useMarketingPage();
  const campaigns = useMarketingCampaignsQuery().data;
  const accounts = useMarketingSocialAccountsQuery();
  const change = useRecordChange(postRecord);
  const { report, refuse, busy } = useReported();
  const platform = post.channel?.toLowerCase() ?? '';

  async function markPostPosted() {
    const write = () => change(post.id, (now) => postedAt(now, Date.now()));
    if (await report(write, 'Marked as posted', 'Unable to update post')) modal.onClose();
  }

  function duplicate() {
    modal.onClose();
    open('postLog', { ...post, campaign_id: campaigns?.find(({ id }) => id === post.campaign_id)?.id });
  }

  async function queue() {
    // Stop if the accounts cannot be loaded: without this check, an empty form would overwrite the stored account.
    const saved = accounts.data ?? (await accounts.refetch()).data;
    if (!saved) return refuse('Unable to load social accounts');
    const account = saved.find((one) => one.platform === platform);
    if (account?.access_token_present === true) return open('queue', post);
    modal.onClose();
    open('connect', { platform, account });
  }

  return (
    <Wrap>
      {post.status !== 'posted' && (
        <Action variant="soft" label={busy ? 'Saving…' : 'Mark as Posted'} disabled={busy} onPress={markPostPosted} />
      )}
      <Action label="Duplicate" onPress={duplicate} />
      {SOCIAL_PLATFORMS.includes(platform) && <Action label="Queue for Publishing" onPress={queue} />}
    </Wrap>
  );
}
