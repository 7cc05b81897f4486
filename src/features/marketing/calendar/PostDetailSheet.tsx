/*
 * Shows one post in a modal and, while the post is not marked as posted, offers to mark it so. The
 * post comes from the values of the form, so a caller opens the sheet by opening that form with a
 * post. Confirming hands the same post to `markPosted` inside `form.save`.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { CrudModal } from '@/ui/crud/CrudModal';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import '@/texts/marketing/marketingCalendar';
import { isPosted } from '../agenda';
import { LabelledBox, LabelledValue } from '../CardContent';
import { channelMeta } from '../copy/channels';
import { PostFigures } from '../PostFigures';
import type { MarketingPost } from '../records';
import { PostChip } from './PostRow';
import { wibText } from './plan';

type Props = {
  form: CrudForm<{ post?: MarketingPost }>;
  /**
   * A day written like '2026-03-10'. `statusChip` compares days as strings, so another format
   * would give a wrong order.
   */
  today: string;
  markPosted: (post: MarketingPost) => Promise<unknown>;
};

export function PostDetailSheet({ form, today, markPosted }: Props) {
  const t = useT();
  const locale = useLocale();
  // There is no post until the form is opened with one. The modal is rendered even then, which is
  // why the title and description read `post?.` and the body is skipped.
  const { post } = form.values;

  // Null, undefined and an empty string all give the missing text. A time that cannot be read,
  // such as 'soon', is shown as it is stored, because `wibText` returns it unchanged.
  const timeText = (time: string | null | undefined, doneKey: string, missingKey: string) =>
    time ? `${t(doneKey)} ${wibText(time, locale)}` : t(missingKey);
  const confirm = (openPost: MarketingPost) =>
    form.save(() => markPosted(openPost), { successMessage: t('contentCalendar.markedPosted') });

  // `onConfirm` is undefined without a post or for a posted one. The `!!` before the link turns an
  // empty string into false, so React Native gets no bare string outside a text element.
  return (
    <CrudModal
      {...form.modal}
      title={post?.headline || post?.campaign_name || t('contentCalendar.untitled')}
      description={joinWithDots(channelMeta(post?.channel).label, post?.campaign_name)}
      cancelLabel={t('contentCalendar.close')}
      confirmLabel={t('contentCalendar.markPosted')}
      onConfirm={post && !isPosted(post) ? () => confirm(post) : undefined}
    >
      {post && (
        <>
          <PostChip post={post} today={today} />
          <LabelledBox label={t('contentCalendar.fCaption')} text={post.caption} />
          {!!post.link_short_url && <LabelledValue label={t('contentCalendar.fLink')}>{post.link_short_url}</LabelledValue>}
          <LabelledValue label={t('contentCalendar.fTiming')}>
            <Txt>{timeText(post.scheduled_at, 'contentCalendar.scheduledAt', 'contentCalendar.notScheduled')}</Txt>
            <Txt>{timeText(post.published_at, 'contentCalendar.postedAt', 'contentCalendar.notPosted')}</Txt>
          </LabelledValue>
          <PostFigures post={post} clicks={t('contentCalendar.clicks')} orders={t('contentCalendar.orders')} />
        </>
      )}
    </CrudModal>
  );
}
