import { useState } from 'react';
import { Txt } from '@/kit/Txt';
import { readLocalInstant } from '@/lib/dates';
import { dotted } from '@/lib/dotted';
import { CrudModal } from '@/ui/crud/CrudModal';
import { Inset } from '@/ui/tiles/Inset';
import { resolveShortUrl } from '../links/linkUrls';
import { QrModal } from '../links/QrModal';
import { PostFigures } from '../PostFigures';
import { Action, Fact, Wrap } from '../pieces';
import type { MarketingPost } from '../records';
import { useShareText } from '../useShareText';

export const originOf = (post: MarketingPost): string => dotted(post.channel || 'unknown', post.campaign_name);

/** As the phone itself writes a time. */
function timing(time: string | null | undefined, done: string, notYet: string): string {
  const instant = readLocalInstant(time);
  return instant === undefined ? notYet : `${done} ${new Date(instant).toLocaleString()}`;
}

const Boxed = ({ label, text }: { label: string; text?: string | null }) => (
  <Fact label={label}>
    <Inset>
      <Txt selectable>{text || '-'}</Txt>
    </Inset>
  </Fact>
);

/** One post of the archive, to be read only. */
export function HistoryDetail({ post, onClose }: { post: MarketingPost | undefined; onClose: () => void }) {
  const share = useShareText('Link shared', 'Unable to share link');
  const [qrOpen, setQrOpen] = useState(false);
  const name = post?.headline || post?.campaign_name;
  const link = resolveShortUrl(post?.link_short_url) || post?.link_target_url || '';

  return (
    <>
      <CrudModal
        open={!!post}
        title={name || 'Post Detail'}
        description={post && originOf(post)}
        cancelLabel="Close"
        onClose={onClose}
      >
        {post && (
          <>
            <Boxed label="Caption" text={post.caption} />
            <Boxed label="Tracked Link" text={post.link_short_url} />
            <Boxed label="Target URL" text={post.link_target_url} />
            <Boxed
              label="Timing"
              text={`${timing(post.scheduled_at, 'Scheduled', 'Not scheduled')}\n${timing(post.published_at, 'Posted', 'Not posted')}`}
            />
            <PostFigures post={post} clicks="Clicks" orders="Orders" />
            {!!link && (
              <Wrap>
                <Action icon="grid" label="QR Code" onPress={() => setQrOpen(true)} />
                <Action icon="link" label="Share Link" onPress={() => share(link)} />
              </Wrap>
            )}
          </>
        )}
      </CrudModal>
      <QrModal open={qrOpen} url={link} title="Post Link QR" hint={name || 'post-link'} onClose={() => setQrOpen(false)} />
    </>
  );
}
