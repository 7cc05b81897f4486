import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { copyText } from '@/platform/files/share';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordChange, useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/marketing/marketingCalendar';
import { defaultSchedule, isPosted } from '../agenda';
import { postRecord } from '../api';
import { postedAt } from '../posts';
import type { MarketingPost } from '../records';
import { scheduleRecord } from './api';
import { PlanEditor } from './PlanEditor';
import { PostDetailSheet } from './PostDetailSheet';
import { BLANK_PLAN, planValues, scheduleValues, shareTextOf } from './plan';
import { ScheduleSheet } from './ScheduleSheet';

/** The sheets of the calendar, and functions that open them. Render `sheets` in the page. */
export function usePostSheets(today: string) {
  const t = useT();
  const change = useRecordChange(postRecord);
  const oneTap = useOneTap();
  const detail = useCrudForm<{ post?: MarketingPost }>({});
  const schedule = useRecordForm(scheduleRecord);
  const plan = useCrudForm(BLANK_PLAN);
  const [menu, setMenu] = useState<MarketingPost>();

  const openDetail = (post: MarketingPost) => detail.open({ post });
  const markPosted = ({ id }: MarketingPost) => change(id, (now) => postedAt(now, Date.now()));
  function openSchedule(post: MarketingPost) {
    schedule.edit(post);
    if (!scheduleValues(post).date) schedule.set(defaultSchedule(Date.now()));
  }

  function actionsFor(post: MarketingPost): CrudAction[] {
    const text = shareTextOf(post);
    const whileWaiting: CrudAction[] = [
      {
        key: 'posted',
        icon: 'check-circle',
        label: t('contentCalendar.markPosted'),
        onPress: () => oneTap.run(post.id, () => markPosted(post), t('contentCalendar.markedPosted')),
      },
      {
        key: 'schedule',
        icon: 'calendar',
        label: t(post.scheduled_at ? 'contentCalendar.reschedule' : 'contentCalendar.schedule'),
        onPress: () => openSchedule(post),
      },
    ];
    return [
      { key: 'detail', icon: 'eye', label: t('contentCalendar.detail'), onPress: () => openDetail(post) },
      ...(isPosted(post) ? [] : whileWaiting),
      { key: 'caption', icon: 'copy', label: t('contentCalendar.shareCaption'), disabled: !text, onPress: () => copyText(text) },
    ];
  }

  const sheets = (
    <>
      <CrudActionSheet
        open={!!menu}
        title={menu?.headline || menu?.campaign_name || undefined}
        actions={menu ? actionsFor(menu) : []}
        onClose={() => setMenu(undefined)}
      />
      <PostDetailSheet form={detail} today={today} markPosted={markPosted} />
      <ScheduleSheet form={schedule} />
      <PlanEditor form={plan} />
    </>
  );
  return {
    openDetail,
    openMenu: (post: MarketingPost) => setMenu(post),
    openPlan: (day: string) => plan.open(planValues(day, today, Date.now())),
    sheets,
  };
}
