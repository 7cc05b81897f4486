/*
 * Offers a QR code and sharing for a tracked link, both with the same public address from
 * `linkUrl`, so the code and the shared text cannot differ. Callers can add further buttons to the
 * row as children.
 */
import type { ReactNode } from 'react';
import { Wrap } from '@/ui/Wrap';
import { SmallButton } from '../../CardContent';
import { linkUrl } from '../../links/linkUrls';
import type { TrackedLink } from '../../records';
import { useShareText } from '../../useShareText';
import { useMarketingPage } from '../marketingPage';

export function LinkButtons({ link, children }: { link: TrackedLink; children?: ReactNode }) {
  const { openSheet } = useMarketingPage();
  const shareCopyText = useShareText();
  const url = linkUrl(link);
  return (
    <Wrap>
      <SmallButton label="QR" onPress={() => openSheet('qr', { url, title: 'Tracked Link QR', hint: link.slug ?? '' })} />
      <SmallButton label="Share" onPress={() => shareCopyText(url)} />
      {children}
    </Wrap>
  );
}
