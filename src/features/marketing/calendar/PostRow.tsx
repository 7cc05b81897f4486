/*
 * Renders a post as a menu row, with its status chip, channel and time. The chip is a component of
 * its own, so that the detail sheet shows the same status. The chip colour comes from
 * `statusChip`, while the tone of the leading icon is chosen here from whether the post is out and
 * has a planned time.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { Wrap } from '@/ui/Wrap';
import '@/texts/marketing/marketingCalendar';
import { isPosted } from '../agenda';
import { channelMeta } from '../copy/channels';
import type { MarketingPost } from '../records';
import { statusChip, wibText } from './plan';

const ICONS: Record<string, string> = { instagram: 'photo-camera', tiktok: 'music-note', facebook: 'thumb-up', whatsapp: 'chat' };

export function PostChip({ post, today }: { post: MarketingPost; today: string }) {
  const t = useT();
  // The key becomes part of a text key, so a new status in `statusChip` also needs a text under
  // `contentCalendar`.
  const { key, tone } = statusChip(post, today);
  return <StatusChip label={t(`contentCalendar.${key}`)} tone={tone} />;
}

/**
 * `today` is taken out here, so it is not passed on to `MenuRow` with the other props.
 */
export function PostRow({ today, ...props }: MenuRowProps<MarketingPost> & { today: string }) {
  const t = useT();
  const locale = useLocale();
  const { channel, headline, campaign_name, caption, scheduled_at, published_at } = props.row;
  const plannedText = scheduled_at ? wibText(scheduled_at, locale) : t('contentCalendar.notScheduled');
  // The publication time wins over the planned time when a post has both.
  const when = published_at ? `${t('contentCalendar.postedAt')} ${wibText(published_at, locale)}` : plannedText;
  const waitingTone = scheduled_at ? 'soft' : 'warning';

  // The campaign is a line of its own only if there is a headline. Without one, the campaign name
  // already serves as the title.
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon={ICONS[channel ?? ''] ?? 'link'} tone={isPosted(props.row) ? 'success' : waitingTone} />}
      title={headline || campaign_name || caption || t('contentCalendar.untitled')}
      lines={[
        <Wrap key="status">
          <PostChip post={props.row} today={today} />
          <Txt v="small" style={{ flexShrink: 1 }}>
            {joinWithDots(channelMeta(channel).label, when)}
          </Txt>
        </Wrap>,
        headline && campaign_name,
      ]}
    />
  );
}
