import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { CrudModal } from '@/ui/crud/CrudModal';
import { Wrap } from '@/ui/Wrap';
import { LabelledBox, SmallButton } from '../CardContent';
import { resolveShortUrl } from '../links/linkUrls';
import { QrModal } from '../links/QrModal';
import { PostFigures } from '../PostFigures';
import { localTime, originOf } from '../posts';
import type { MarketingPost } from '../records';
import { useShareText } from '../useShareText';

export function HistoryDetail({ post, onClose }: { post: MarketingPost | undefined; onClose: () => void }) {
  const locale = useLocale();
  const share = useShareText('Link shared', 'Unable to share link');
  const [qrOpen, setQrOpen] = useState(false);
  const name = post?.headline || post?.campaign_name;
  const link = resolveShortUrl(post?.link_short_url) || post?.link_target_url || '';
  const [scheduled, published] = [post?.scheduled_at, post?.published_at].map((time) => localTime(time, locale));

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
            <LabelledBox label="Caption" text={post.caption} />
            <LabelledBox label="Tracked Link" text={post.link_short_url} />
            <LabelledBox label="Target URL" text={post.link_target_url} />
            <LabelledBox
              label="Timing"
              text={`${scheduled ? `Scheduled ${scheduled}` : 'Not scheduled'}\n${published ? `Posted ${published}` : 'Not posted'}`}
            />
            <PostFigures post={post} clicks="Clicks" orders="Orders" />
            {!!link && (
              <Wrap>
                <SmallButton icon="grid" label="QR Code" onPress={() => setQrOpen(true)} />
                <SmallButton icon="link" label="Share Link" onPress={() => share(link)} />
              </Wrap>
            )}
          </>
        )}
      </CrudModal>
      <QrModal open={qrOpen} url={link} title="Post Link QR" hint={name || 'post-link'} onClose={() => setQrOpen(false)} />
    </>
  );
}
