/*
 * Shows planned marketing posts as a month and as a list with four tabs: one day, due, upcoming
 * and drafts. One query loads the posts, and both the groups by day and the agenda lists are
 * derived from it, so the month, the tiles, the tab counts and the list agree. `mode` and `day`
 * together choose the list that is shown. Pressing a row, its menu or an add button opens a sheet
 * from usePostSheets.
 */
import { useMemo, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { formatClock, localDate } from '@/lib/time/dates';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudFab } from '@/ui/crud/PageActions';
import { useLoadMore } from '@/ui/crud/paging';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import '@/texts/marketing/marketingCalendar';
import { agendaOf } from '../agenda';
import { useMarketingPostsQuery } from '../api';
import { PostMonth } from './PostMonth';
import { PostRow } from './PostRow';
import { postsByDay } from './plan';
import { usePostSheets } from './usePostSheets';

/**
 * The keys of this object also define `Mode`, so a new tab needs its empty title here before it
 * compiles.
 */
const EMPTY_TITLES = {
  day: 'contentCalendar.emptyDay',
  due: 'contentCalendar.emptyDue',
  upcoming: 'contentCalendar.emptyUpcoming',
  drafts: 'contentCalendar.emptyDrafts',
};
type Mode = keyof typeof EMPTY_TITLES;

export function MarketingCalendarScreen() {
  const t = useT();
  const locale = useLocale();
  const { data: posts, error, isLoading, isRefetching, refetch } = useMarketingPostsQuery();
  // Keep the date, so that the page does not change at midnight while the user reads it.
  const [today] = useState(() => localDate());
  // Stays set while another tab is open, so returning to the day tab shows the same day again.
  const [day, setDay] = useState(today);
  const [mode, setMode] = useState<Mode>('day');
  const { openDetail, openMenu, openPlan, sheets } = usePostSheets(today);

  // Until the posts have loaded, both groupings work on an empty array. They are kept between
  // renders because they go through the posts, and switching tabs does not change them.
  const byDay = useMemo(() => postsByDay(posts ?? []), [posts]);
  const agenda = useMemo(() => agendaOf(posts ?? [], today), [posts, today]);
  const { overdue, dueToday } = agenda.counts;
  // A day without posts may have no entry in the map, hence the empty array. The agenda supplies
  // the lists for the other three modes.
  const lists = { day: byDay.get(day) ?? [], ...agenda.lists };
  // The list is shown in steps of 20. Mode and day are passed along because a change of either one
  // puts a different list on the page.
  const { visible, button } = useLoadMore(lists[mode], 20, [mode, day]);

  // Switches to the day tab as well. Otherwise a press in the month while the drafts are open
  // would leave the drafts on the page and no day marked as selected.
  function selectDay(newDay: string) {
    setDay(newDay);
    setMode('day');
  }
  // A new plan starts on the last selected day, even if it is added from the drafts tab.
  const add = () => openPlan(day);
  // Gives undefined until the posts have loaded, so that the tabs do not claim a count of 0 too
  // early.
  const count = (listMode: Mode) => posts && lists[listMode].length;
  // This tone applies to the due tab only when nothing is overdue. With 0 overdue and 2 due today
  // the tab is 'warning'; a single overdue post makes it 'danger'.
  const dueTone = dueToday > 0 ? 'warning' : 'default';

  return (
    <DashboardFrame
      refreshing={isRefetching}
      onRefresh={refetch}
      fab={<CrudFab label={t('contentCalendar.add')} onPress={add} />}
    >
      {lists.due.length > 0 && (
        <BentoTile
          tone="warning"
          icon="clock"
          label={t('contentCalendar.needsYou')}
          value={lists.due.length}
          caption={t('contentCalendar.needsYouCaption', { overdue, dueToday })}
          onPress={() => setMode('due')}
        />
      )}
      <BentoTile
        tone="accent"
        icon="calendar"
        label={t('contentCalendar.title')}
        value={posts ? String(lists.upcoming.length) : '–'}
        unit={t('contentCalendar.unit')}
        caption={t('contentCalendar.caption')}
      />
      <PostMonth
        byDay={byDay}
        today={today}
        selected={mode === 'day' ? day : undefined}
        loading={isLoading}
        onSelect={selectDay}
      />
      <ChipTabs
        scroll
        options={[
          {
            key: 'day',
            label: day === today ? t('contentCalendar.today') : formatClock(new Date(day), 'D MMM', locale),
            count: count('day'),
          },
          { key: 'due', label: t('contentCalendar.tabDue'), count: count('due'), tone: overdue > 0 ? 'danger' : dueTone },
          { key: 'upcoming', label: t('contentCalendar.tabUpcoming'), count: count('upcoming') },
          { key: 'drafts', label: t('contentCalendar.tabDrafts'), count: count('drafts') },
        ]}
        value={mode}
        onChange={setMode}
      />
      <CrudListState
        isLoading={isLoading}
        skeletonCount={3}
        error={error}
        errorTitle={t('contentCalendar.loadFailed')}
        onRetry={refetch}
        isEmpty={visible.length === 0}
        emptyIcon="calendar"
        emptyTitle={t(EMPTY_TITLES[mode])}
        emptyDescription={t('contentCalendar.emptyDesc')}
        emptyActionLabel={mode === 'day' || mode === 'drafts' ? t('contentCalendar.add') : undefined}
        onEmptyAction={add}
      >
        <BentoRows rows={visible} Row={PostRow} today={today} onEdit={openDetail} onMenu={openMenu} />
      </CrudListState>
      {button}
      {sheets}
    </DashboardFrame>
  );
}
