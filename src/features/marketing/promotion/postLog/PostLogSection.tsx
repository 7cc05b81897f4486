/*
 * Lists the logged posts with filters for channel and status, a few at a time, and can export
 * them. The query result is filtered first, and the filtered list then feeds both the export and
 * the visible slice. Pressing a row opens the detail sheet through the page's shared store.
 */
import { useRouter } from 'expo-router';
import { memo, useMemo, useState } from 'react';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { FieldRow } from '@/ui/fields/FieldRow';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { Wrap } from '@/ui/Wrap';
import { useMarketingPostsQuery } from '../../api';
import { countText, Note, SmallButton, TitleLine } from '../../CardContent';
import { originOf, POST_FILTERS } from '../../posts';
import type { MarketingPost } from '../../records';
import { useMarketingPage } from '../marketingPage';
import { SectionRows } from '../SectionRows';
import { Status } from '../Status';
import { useExport } from '../useExport';
import { POST_COLUMNS } from './postForm';

/**
 * Serves as the initial number of rows, the increment of "Show More" and the number that "Show
 * Less" returns to, so the list grows 5, 10, 15 and drops back to 5.
 */
const STEP = 5;

/**
 * The comparison is exact, including upper and lower case. A post without a channel or status
 * passes only while that filter is `all`.
 */
const matchesFilter = (filter: string, value?: string | null) => filter === 'all' || filter === value;

export function PostLogSection() {
  const router = useRouter();
  const query = useMarketingPostsQuery();
  const exportPosts = useExport('posts', POST_COLUMNS);
  const [channel, setChannel] = useState('all');
  const [status, setStatus] = useState('all');
  // Only the two buttons below the list change this count, so it carries over when a filter
  // changes.
  const [shownCount, setShownCount] = useState(STEP);
  // Stays undefined until the posts have loaded, which keeps "no data yet" apart from "no match".
  // The export receives this whole list, not just the rows on screen.
  const foundPosts = useMemo(
    () => query.data?.filter((post) => matchesFilter(channel, post.channel) && matchesFilter(status, post.status)),
    [query.data, channel, status],
  );
  // With 5 found posts and 5 shown this is false, and with 6 it is true. After one "Show More" the
  // 6 posts fit within 10, so only "Show Less" remains.
  const hasMore = !!foundPosts && foundPosts.length > shownCount;

  return (
    <SectionCard
      title="Posting History"
      subtitle="Track drafts, scheduled posts, and published activity across your outbound channels."
    >
      <Wrap>
        <SmallButton label="View Archive" onPress={() => router.push('/marketing-history')} />
        <SmallButton label="Calendar" onPress={() => router.push('/marketing-calendar')} />
        <SmallButton icon="share-2" label="Share CSV" disabled={query.isPending} onPress={() => exportPosts(foundPosts)} />
      </Wrap>
      <FieldRow>
        <CrudSelectField {...POST_FILTERS.channel} value={channel} onChange={setChannel} />
        <CrudSelectField {...POST_FILTERS.status} value={status} onChange={setStatus} />
      </FieldRow>
      <SectionRows
        query={query}
        errorTitle="Unable to load marketing post history"
        empty="No posting history yet. Generate copy and save a post log to track what you plan to publish."
      >
        {(foundPosts ?? []).slice(0, shownCount).map((post) => (
          <PostRow key={post.id} post={post} />
        ))}
      </SectionRows>
      {(hasMore || shownCount > STEP) && (
        <Wrap>
          {hasMore && <SmallButton label="Show More" onPress={() => setShownCount(shownCount + STEP)} />}
          {shownCount > STEP && <SmallButton label="Show Less" onPress={() => setShownCount(STEP)} />}
        </Wrap>
      )}
    </SectionCard>
  );
}

/**
 * `memo` lets rows that are already on screen skip rendering when the list grows, as long as they
 * get the same post object. The page context does not defeat this, because `MarketingPage` keeps
 * one page object for its lifetime and sheet openings change only the store inside it.
 */
const PostRow = memo(({ post }: { post: MarketingPost }) => {
  const { openSheet } = useMarketingPage();
  const { attribution, distribution } = post;
  return (
    <Inset onPress={() => openSheet('postDetail', post)} style={{ gap: 4 }}>
      <TitleLine title={post.headline || post.campaign_name || 'Post log'}>
        <Status record={post} />
      </TitleLine>
      <Note>{originOf(post)}</Note>
      <Note lines={1}>{post.link_short_url}</Note>
      <Note lines={2}>{post.caption}</Note>
      <Txt v="smallBold">
        {joinWithDots(
          `${countText(attribution?.clicks_count)} clicks`,
          `${countText(attribution?.events?.order_created)} orders`,
          distribution?.publish_status && `publish ${distribution.publish_status}`,
        )}
      </Txt>
    </Inset>
  );
});
