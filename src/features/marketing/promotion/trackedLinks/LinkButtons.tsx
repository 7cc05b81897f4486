import type { ReactNode } from 'react';
import { Wrap } from '@/ui/Wrap';
import { Action } from '../../CardContent';
import { linkUrl } from '../../links/linkUrls';
import type { TrackedLink } from '../../records';
import { useShareText } from '../../useShareText';
import { useMarketingPage } from '../marketingPage';

/** The buttons that share a link, followed by other buttons (`children`). */
export function LinkButtons({ link, children }: { link: TrackedLink; children?: ReactNode }) {
  const { open } = useMarketingPage();
  const shareCopyText = useShareText();
  const url = linkUrl(link);
  return (
    <Wrap>
      <Action label="QR" onPress={() => open('qr', { url, title: 'Tracked Link QR', hint: link.slug ?? '' })} />
      <Action label="Share" onPress={() => shareCopyText(url)} />
      {children}
    </Wrap>
  );
}
