/*
 * Holds the state of the calendar's sheets and gives the page functions to open them. The menu is
 * open while `menuPost` is set, and the other sheets are opened through their forms. A menu action
 * either changes the post directly or opens one of those forms. The detail sheet and the menu
 * share `markPosted`, so both ways of marking a post make the same change.
 */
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
  const changePost = useRecordChange(postRecord);
  const oneTap = useOneTap();
  const detailForm = useCrudForm<{ post?: MarketingPost }>({});
  const scheduleForm = useRecordForm(scheduleRecord);
  const planForm = useCrudForm(BLANK_PLAN);
  const [menuPost, setMenuPost] = useState<MarketingPost>();

  const openDetail = (post: MarketingPost) => detailForm.open({ post });
  // The new values are built from the record that `changePost` supplies, not from the post in the
  // list, which may be older.
  const markPosted = ({ id }: MarketingPost) => changePost(id, (current) => postedAt(current, Date.now()));
  function openSchedule(post: MarketingPost) {
    scheduleForm.edit(post);
    // The form is opened first and then gets the suggested time. `scheduleValues` gives an empty
    // date for a missing time and for an unreadable one, so both get a suggestion, while a
    // readable time is kept.
    if (!scheduleValues(post).date) scheduleForm.set(defaultSchedule(Date.now()));
  }

  function actionsFor(post: MarketingPost): CrudAction[] {
    const text = shareTextOf(post);
    const unpostedActions: CrudAction[] = [
      {
        key: 'posted',
        icon: 'check-circle',
        label: t('contentCalendar.markPosted'),
        // The detail sheet saves through its form, but the menu has none, so `oneTap` runs the
        // change under the id of the post.
        onPress: () => oneTap.run(post.id, () => markPosted(post), t('contentCalendar.markedPosted')),
      },
      {
        key: 'schedule',
        icon: 'calendar',
        label: t(post.scheduled_at ? 'contentCalendar.reschedule' : 'contentCalendar.schedule'),
        onPress: () => openSchedule(post),
      },
    ];
    // A posted post has just the detail and caption actions, because `scheduleRecord` refuses to
    // read one. The caption action is disabled when there is neither a caption nor a hashtag to
    // copy.
    return [
      { key: 'detail', icon: 'eye', label: t('contentCalendar.detail'), onPress: () => openDetail(post) },
      ...(isPosted(post) ? [] : unpostedActions),
      { key: 'caption', icon: 'copy', label: t('contentCalendar.shareCaption'), disabled: !text, onPress: () => copyText(text) },
    ];
  }

  const sheets = (
    <>
      <CrudActionSheet
        open={!!menuPost}
        title={menuPost?.headline || menuPost?.campaign_name || undefined}
        actions={menuPost ? actionsFor(menuPost) : []}
        onClose={() => setMenuPost(undefined)}
      />
      <PostDetailSheet form={detailForm} today={today} markPosted={markPosted} />
      <ScheduleSheet form={scheduleForm} />
      <PlanEditor form={planForm} />
    </>
  );
  return {
    openDetail,
    openMenu: (post: MarketingPost) => setMenuPost(post),
    // The clock is read when the plan is opened, not on render, so a page that stays open for
    // hours still suggests a time based on the current hour.
    openPlan: (day: string) => planForm.open(planValues(day, today, Date.now())),
    sheets,
  };
}
