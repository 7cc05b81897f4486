/*
 * Shows the blocked dates of a shop as two counts, a month calendar and a searchable list, and
 * opens the form to add or edit one. `toBlocks` turns the loaded data into `blocks`, which feed
 * the counts and the calendar in full; the list gets them after the filters, the search and the
 * paging. The selected day is shared: the calendar sets it, the list filters by it, and a new
 * block starts with it.
 */
import { useMemo, useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { matching } from '@/lib/text/search';
import { localDate } from '@/lib/time/dates';
import { monthOf, monthTitle } from '@/lib/time/monthGrid';
import { BentoIconChip, BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudListState } from '@/ui/crud/CrudListState';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { CrudFab } from '@/ui/crud/PageActions';
import { useLoadMore } from '@/ui/crud/paging';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/bookings/blockedDates';
import { blockRecord, useBlockedDatesQuery } from './api';
import { BlockedDateForm } from './BlockedDateForm';
import { BlockedMonth } from './BlockedMonth';
import { type Block, dayLabel, filterBlocks, TIME_FILTERS, toBlocks } from './blocks';

export function BlockedDatesScreen() {
  const t = useT();
  const locale = useLocale();
  const query = useBlockedDatesQuery();
  const { data, error, isLoading, isRefetching, refetch } = query;
  // One record definition serves both the form and the delete action. It is built from the loaded
  // products, which are undefined until the query has data.
  const record = blockRecord(data?.products);
  const form = useRecordForm(record);
  const today = localDate();
  const [month, setMonth] = useState(monthOf(today));
  // Undefined means that no day is selected. While one is, the time chips are hidden, but `time`
  // keeps its value for when they return.
  const [day, setDay] = useState<string>();
  const [time, setTime] = useState<(typeof TIME_FILTERS)[number]>('upcoming');
  const [search, setSearch] = useState('');

  // Empty until the data arrives, which is why the tiles check `data` and show a dash rather than
  // a false 0.
  const blocks = useMemo(() => (data ? toBlocks(data, locale) : []), [data, locale]);
  // A block that ends today still counts, and so does one that began earlier and is still running.
  const upcomingCount = blocks.filter(({ end }) => end >= today).length;
  // Counts each block that overlaps the shown month, not just those that start in it. A block from
  // 30 January to 2 March counts in January, February and March.
  const countInMonth = blocks.filter(({ start, end }) => monthOf(start) <= month && month <= monthOf(end)).length;
  // The search covers the raw dates as well as the formatted range, so either way of typing a date
  // can match.
  const foundBlocks = matching(filterBlocks(blocks, day, time, today), search, (row) => [
    row.notes,
    row.date_start,
    row.date_end,
    row.rangeLabel,
    row.target,
  ]);
  const { visible, button } = useLoadMore(foundBlocks, 20, [search, day, time]);

  // Fills both ends with the selected day, so a tap on a day and then on the add button prepares a
  // one-day block. Without a selection both stay empty. The dates come after the spread because
  // they must replace the default values.
  const add = () => form.open({ ...record.values(), date_start: day ?? '', date_end: day ?? '' });
  const menu = useRowMenu<Block>({
    nameOf: ({ rangeLabel }) => t('blockedDates.named', { range: rangeLabel }),
    titleOf: (block) => block.rangeLabel,
    onEdit: form.edit,
    onDelete: useRecordDelete(record),
    deletedMessage: t('blockedDates.deleted'),
  });

  // The form is rendered once for the whole page. The add button, the empty list's action and the
  // rows all open it through the same `form`.
  return (
    <DashboardFrame refreshing={isRefetching} onRefresh={refetch} fab={<CrudFab label={t('blockedDates.add')} onPress={add} />}>
      <BentoGrid>
        <BentoCell>
          <BentoTile
            tone={upcomingCount > 0 ? 'danger' : 'surface'}
            icon="calendar"
            label={t('blockedDates.upcomingBlocks')}
            value={data ? String(upcomingCount) : '–'}
            caption={t('blockedDates.fromToday')}
          />
        </BentoCell>
        <BentoCell>
          <BentoTile
            icon="calendar"
            label={t('blockedDates.thisMonth')}
            value={data ? String(countInMonth) : '–'}
            caption={monthTitle(month, locale)}
          />
        </BentoCell>
      </BentoGrid>
      <BlockedMonth blocks={blocks} month={month} today={today} selected={day} onMonth={setMonth} onSelect={setDay} />
      {!day && (
        <FilterChips
          options={TIME_FILTERS.map((key) => ({ key, label: t(`blockedDates.time.${key}`) }))}
          value={time}
          onChange={setTime}
        />
      )}
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('blockedDates.search')} />
      <CrudListState
        isLoading={isLoading}
        error={error}
        errorTitle={t('blockedDates.loadFailed')}
        onRetry={refetch}
        isEmpty={foundBlocks.length === 0}
        search={search}
        emptyIcon="calendar"
        emptyTitle={t('blockedDates.emptyTitle')}
        emptyDescription={t(day ? 'blockedDates.emptyDay' : 'blockedDates.emptyHint')}
        emptyActionLabel={t('blockedDates.add')}
        onEmptyAction={add}
      >
        <BentoRows rows={visible} Row={BlockRow} today={today} onEdit={form.edit} onMenu={menu.open} />
      </CrudListState>
      {button}

      <BlockedDateForm form={form} query={query} />
      {menu.sheets}
    </DashboardFrame>
  );
}

/**
 * `today` comes from the screen, so the rows and the counts agree on which blocks are over.
 */
function BlockRow({ today, ...props }: MenuRowProps<Block> & { today: string }) {
  const t = useT();
  const locale = useLocale();
  const { start, end, rangeLabel, scope, target, notes } = props.row;
  // Both ends belong to the block. If today is the 10th, a block from the 8th to the 9th is
  // neutral, one from the 8th to the 10th is danger, and one from the 11th on is warning. The
  // check for the end must come first, since an ended block has also started.
  const tone = end < today ? 'neutral' : start <= today ? 'danger' : 'warning';
  // The tone doubles as the key of the label. An upcoming block shows its first day instead of a
  // status word.
  const status = { neutral: t('blockedDates.ended'), danger: t('blockedDates.now'), warning: dayLabel(start, locale) }[tone];
  return (
    <MenuRow
      {...props}
      wrap
      leading={<BentoIconChip icon="calendar" tone={tone === 'neutral' ? 'soft' : tone} />}
      title={rangeLabel}
      lines={[
        joinWithDots(t(`blockedDates.scope.${scope}`), target),
        notes,
        <StatusChip key="status" label={status} tone={tone} />,
      ]}
    />
  );
}
