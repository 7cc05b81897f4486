/*
 * Shows one post from the post log in a modal, with its media, tracked link, times and figures,
 * and offers the actions that suit its state. The sheet is opened with a post, but what it
 * displays is the entry with the same id in the posts query, and that entry is also handed to the
 * action buttons. The actions either write to the post and close this sheet, or hand the post on
 * to another sheet through the page's shared store.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useRecordChange } from '@/ui/crud/useRecordForm';
import { useIsStillOpen } from '@/ui/hooks/useIsStillOpen';
import { MoneyRow } from '@/ui/InfoRow';
import { Wrap } from '@/ui/Wrap';
import { postRecord, useMarketingCampaignsQuery, useMarketingPostsQuery, useMarketingSocialAccountsQuery } from '../../api';
import { countText, LabelledValue, Note, SmallButton } from '../../CardContent';
import { SOCIAL_PLATFORMS } from '../../copy/channels';
import { PostFigures } from '../../PostFigures';
import { localTime, originOf, postedAt } from '../../posts';
import { type SheetProps, useMarketingPage } from '../marketingPage';
import { Status } from '../Status';
import { useWriteWithToast } from '../useWriteWithToast';

export function PostDetail({ subject, modal }: SheetProps<'postDetail'>) {
  // Show the re-read post. Otherwise, after a lost response, the user would queue the post again.
  const post = useMarketingPostsQuery().data?.find(({ id }) => id === subject.id) ?? subject;
  const locale = useLocale();
  const { attribution, distribution, assets } = post;
  // `||` lets an empty `thumbnail_url` fall through to `cover_url`, which `??` would not do.
  const cover = assets?.thumbnail_url || assets?.cover_url;
  const events = Object.entries(attribution?.events ?? {});

  return (
    <CrudModal
      {...modal}
      title={post.headline || post.campaign_name || 'Post Detail'}
      description={originOf(post)}
      cancelLabel="Close"
    >
      <LabelledValue label="Status">
        <Status record={post} />
      </LabelledValue>
      <LabelledValue label="Actions">
        <PostActions subject={post} modal={modal} />
      </LabelledValue>
      <LabelledValue label="Caption">{post.caption}</LabelledValue>
      {!!(distribution?.destination_label || distribution?.publish_status) && (
        <LabelledValue label="Publish Destination">
          <Txt>{`${distribution.destination_label || '-'} · ${distribution.publish_status || '-'}`}</Txt>
          <Note>{distribution.note}</Note>
        </LabelledValue>
      )}
      {!!(assets?.media_url || cover) && (
        <LabelledValue label="Media">
          <Txt selectable>{assets?.media_url || '-'}</Txt>
          <Note>{cover}</Note>
        </LabelledValue>
      )}
      <LabelledValue label="Tracked Link">{post.link_short_url}</LabelledValue>
      <LabelledValue label="Target URL">{post.link_target_url}</LabelledValue>
      <LabelledValue label="Scheduled At">{localTime(post.scheduled_at, locale)}</LabelledValue>
      <LabelledValue label="Published At">{localTime(post.published_at, locale)}</LabelledValue>
      <PostFigures post={post} clicks="Clicks" orders="Orders" />
      <LabelledValue label="Event Breakdown">
        {events.length > 0 && events.map(([name, count]) => <MoneyRow key={name} label={name} value={countText(count)} />)}
      </LabelledValue>
    </CrudModal>
  );
}

/**
 * Gets the re-read post from `PostDetail`, so "Mark as Posted" disappears as soon as the query
 * reports the status `posted`.
 */
function PostActions({ subject: post, modal }: SheetProps<'postDetail'>) {
  const { openSheet } = useMarketingPage();
  const campaigns = useMarketingCampaignsQuery().data;
  const accounts = useMarketingSocialAccountsQuery();
  const changePost = useRecordChange(postRecord);
  const { saveWithToast, showError, busy } = useWriteWithToast();
  // Lower case lets a channel such as "Instagram" match the platform keys below. A post without a
  // channel gives an empty string.
  const platform = post.channel?.toLowerCase() ?? '';
  const isStillOpen = useIsStillOpen(String(post.id), modal.open);

  // The change is a function of the current record, so `postedAt` works on what `changePost`
  // supplies and not on the post rendered here. The sheet closes only after a successful save, and
  // otherwise stays open for another try.
  async function markPostPosted() {
    const write = () => changePost(post.id, (current) => postedAt(current, Date.now()));
    if (await saveWithToast(write, 'Marked as posted', 'Unable to update post')) modal.onClose();
  }

  function duplicate() {
    modal.onClose();
    // `every` gives undefined while the campaigns are not loaded, so the campaign id is then kept.
    // With loaded campaigns 1 and 2, a post of campaign 7 gives true and the copy starts with no
    // campaign. An empty list also gives true.
    const isCampaignDeleted = campaigns?.every(({ id }) => id !== post.campaign_id);
    openSheet('postLog', { ...post, campaign_id: isCampaignDeleted ? null : post.campaign_id });
  }

  // Uses the loaded accounts, or fetches them once more if there are none. The user can close the
  // sheet during that wait, so the check comes before both the error and the opening of a further
  // sheet.
  async function queue() {
    const saved = accounts.data ?? (await accounts.refetch()).data;
    if (!isStillOpen()) return;
    if (!saved) return showError('Unable to load social accounts');
    const account = saved.find((one) => one.platform === platform);
    // Only an explicit `true` counts as connected. This sheet then stays open below the queue
    // form, which closes both after a successful write. In the other case it closes first, and
    // `account` is undefined if the platform has no saved account.
    if (account?.access_token_present === true) return openSheet('queue', post);
    modal.onClose();
    openSheet('connect', { platform, account });
  }

  return (
    <Wrap>
      {post.status !== 'posted' && (
        <SmallButton variant="soft" label={busy ? 'Saving…' : 'Mark as Posted'} disabled={busy} onPress={markPostPosted} />
      )}
      <SmallButton label="Duplicate" onPress={duplicate} />
      {SOCIAL_PLATFORMS.includes(platform) && (
        <SmallButton label="Queue for Publishing" loading={accounts.isLoading} onPress={queue} />
      )}
    </Wrap>
  );
}
