import { useRouter } from 'expo-router';
import { memo, useMemo, useState } from 'react';
import { Txt } from '@/kit/Txt';
import { dotted } from '@/lib/text/dotted';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Wrap } from '@/ui/Wrap';
import { useMarketingPostsQuery } from '../../api';
import { Action, counted, Note, TitleLine } from '../../CardContent';
import { originOf, POST_FILTERS } from '../../posts';
import type { MarketingPost } from '../../records';
import { Listed } from '../Listed';
import { useMarketingPage } from '../marketingPage';
import { Status } from '../Status';
import { useExport } from '../useExport';
import { POST_COLUMNS } from './postForm';

const STEP = 5;

const passes = (filter: string, value?: string | null) => filter === 'all' || filter === value;

export function PostLogSection() {
  const router = useRouter();
  const query = useMarketingPostsQuery();
  const exportPosts = useExport('posts', POST_COLUMNS);
  const [channel, setChannel] = useState('all');
  const [status, setStatus] = useState('all');
  const [shown, setShown] = useState(STEP);
  const found = useMemo(
    () => query.data?.filter((post) => passes(channel, post.channel) && passes(status, post.status)),
    [query.data, channel, status],
  );
  const hasMore = !!found && found.length > shown;

  return (
    <SectionCard
      title="Posting History"
      subtitle="Track drafts, scheduled posts, and published activity across your outbound channels."
    >
      <Wrap>
        <Action label="View Archive" onPress={() => router.push('/marketing-history')} />
        <Action label="Calendar" onPress={() => router.push('/marketing-calendar')} />
        <Action icon="share-2" label="Share CSV" disabled={query.isPending} onPress={() => exportPosts(found)} />
      </Wrap>
      <FieldRow>
        <CrudSelectField {...POST_FILTERS.channel} value={channel} onChange={setChannel} />
        <CrudSelectField {...POST_FILTERS.status} value={status} onChange={setStatus} />
      </FieldRow>
      <Listed
        query={query}
        errorTitle="Unable to load marketing post history"
        empty="No posting history yet. Generate copy and save a post log to track what you plan to publish."
      >
        {(found ?? []).slice(0, shown).map((post) => (
          <PostRow key={post.id} post={post} />
        ))}
      </Listed>
      {(hasMore || shown > STEP) && (
        <Wrap>
          {hasMore && <Action label="Show More" onPress={() => setShown(shown + STEP)} />}
          {shown > STEP && <Action label="Show Less" onPress={() => setShown(STEP)} />}
        </Wrap>
      )}
    </SectionCard>
  );
}

const PostRow = memo(({ post }: { post: MarketingPost }) => {
  const { open } = useMarketingPage();
  const { attribution, distribution } = post;
  return (
    <Inset onPress={() => open('postDetail', post)} style={{ gap: 4 }}>
      <TitleLine title={post.headline || post.campaign_name || 'Post log'}>
        <Status of={post} />
      </TitleLine>
      <Note>{originOf(post)}</Note>
      <Note lines={1}>{post.link_short_url}</Note>
      <Note lines={2}>{post.caption}</Note>
      <Txt v="smallBold">
        {dotted(
          `${counted(attribution?.clicks_count)} clicks`,
          `${counted(attribution?.events?.order_created)} orders`,
          distribution?.publish_status && `publish ${distribution.publish_status}`,
        )}
      </Txt>
    </Inset>
  );
});
