import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { dotted } from '@/lib/text/dotted';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import '@/texts/marketing/marketingCalendar';
import { isPosted } from '../agenda';
import { Boxed, Fact } from '../CardContent';
import { channelMeta } from '../copy/channels';
import { PostFigures } from '../PostFigures';
import type { MarketingPost } from '../records';
import { PostChip } from './PostRow';
import { wibText } from './plan';

type Props = {
  form: CrudForm<{ post?: MarketingPost }>;
  today: string;
  markPosted: (post: MarketingPost) => Promise<unknown>;
};

export function PostDetailSheet({ form, today, markPosted }: Props) {
  const t = useT();
  const locale = useLocale();
  const { post } = form.values;

  const timing = (time: string | null | undefined, done: string, notYet: string) =>
    time ? `${t(done)} ${wibText(time, locale)}` : t(notYet);
  const confirm = (shown: MarketingPost) =>
    form.save(() => markPosted(shown), { successMessage: t('contentCalendar.markedPosted') });

  return (
    <CrudModal
      {...form.modal}
      title={post?.headline || post?.campaign_name || t('contentCalendar.untitled')}
      description={dotted(channelMeta(post?.channel).label, post?.campaign_name)}
      cancelLabel={t('contentCalendar.close')}
      confirmLabel={t('contentCalendar.markPosted')}
      onConfirm={post && !isPosted(post) ? () => confirm(post) : undefined}
    >
      {post && (
        <>
          <PostChip post={post} today={today} />
          <Boxed label={t('contentCalendar.fCaption')} text={post.caption} />
          {!!post.link_short_url && <Fact label={t('contentCalendar.fLink')}>{post.link_short_url}</Fact>}
          <Fact label={t('contentCalendar.fTiming')}>
            <Txt>{timing(post.scheduled_at, 'contentCalendar.scheduledAt', 'contentCalendar.notScheduled')}</Txt>
            <Txt>{timing(post.published_at, 'contentCalendar.postedAt', 'contentCalendar.notPosted')}</Txt>
          </Fact>
          <PostFigures post={post} clicks={t('contentCalendar.clicks')} orders={t('contentCalendar.orders')} />
        </>
      )}
    </CrudModal>
  );
}
