/*
 * Shows the activity log to the owner, one page of entries at a time. The page number goes to the
 * back end, while the search text and the chosen chip narrow the rows that are already loaded. A
 * user is turned away either by role, before a request is made, or by the refusal of the back end.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useIsOwner } from '@/core/shop/roles';
import { BentoNote } from '@/ui/bento/BentoControls';
import { ClosedPage } from '@/ui/ClosedPage';
import { ListLayout } from '@/ui/crud/ListLayout';
import { Pager } from '@/ui/crud/paging';
import { useDebouncedValue } from '@/ui/hooks/useDebouncedValue';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import { RowTile } from '@/ui/tiles/RowTile';
import '@/texts/settings/activityLog';
import { ACTION_FILTERS, type ActionFilter, findEntries } from './actionTone';
import { type AuditLogEntry, AuditLogForbiddenError, useAuditLogsQuery } from './api';
import { EntryRow } from './EntryRow';

const PAGE_SIZE = 20;

export function ActivityLogScreen() {
  const t = useT();
  const isOwner = useIsOwner();
  const [search, setSearch] = useState('');
  const [page, setPage] = useState(1);
  const [filter, setFilter] = useState<ActionFilter>('all');
  // Holds a single id, so opening one entry closes the one that was open.
  const [expanded, setExpanded] = useState<AuditLogEntry['id'] | null>(null);
  // The delayed text goes into the query, and the list below filters with `search` itself, so it
  // reacts to each keystroke.
  const debouncedSearch = useDebouncedValue(search, 400);
  const { data, error, isLoading, isRefetching, refetch } = useAuditLogsQuery(
    { page, limit: PAGE_SIZE, search: debouncedSearch },
    isOwner,
  );

  // Stands after the hooks, because React needs the same hooks to run in every render.
  if (!isOwner || error instanceof AuditLogForbiddenError) return <OwnerOnlyCard />;

  const entries = findEntries(data?.rows ?? [], search, filter);
  // A total of 41 gives 3 pages, and a total of 0 still gives 1.
  const pages = Math.max(1, Math.ceil((data?.total ?? 0) / PAGE_SIZE));
  const changeSearch = (text: string) => {
    setSearch(text);
    setPage(1);
  };

  // `isEmpty` looks at the filtered rows, so a page can appear empty while other pages hold
  // matches. The pager therefore stays visible, except before the first data and after an error.
  return (
    <ListLayout
      pull={{ refreshing: isRefetching, onRefresh: refetch }}
      summary={<BentoNote>{t('activityLog.subtitle')}</BentoNote>}
      search={{ value: search, onChangeText: changeSearch, placeholder: t('activityLog.searchPlaceholder') }}
      belowSearch={
        <FilterChips
          options={ACTION_FILTERS.map((key) => ({ key, label: t(`activityLog.filter.${key}`) }))}
          value={filter}
          onChange={setFilter}
        />
      }
      state={{
        isLoading,
        error,
        errorTitle: t('activityLog.loadFailed'),
        onRetry: refetch,
        isEmpty: entries.length === 0,
        emptyIcon: 'clock',
        emptyTitle: t('activityLog.emptyTitle'),
        emptyDescription: t('activityLog.emptyDescription'),
      }}
      rows={
        <RowTile>
          {entries.map((entry, i) => {
            // An entry without an id is known by page and position, such as "2.0", so that the
            // open row of one page does not open its counterpart on the next.
            const id = entry.id ?? `${page}.${i}`;
            return (
              <EntryRow
                key={id}
                entry={entry}
                first={i === 0}
                expanded={id === expanded}
                onPress={() => setExpanded(id === expanded ? null : id)}
              />
            );
          })}
        </RowTile>
      }
    >
      {data && !error && <Pager page={page} pages={pages} onPage={setPage} />}
    </ListLayout>
  );
}

function OwnerOnlyCard() {
  const t = useT();
  return <ClosedPage title={t('activityLog.ownerOnlyTitle')} description={t('activityLog.ownerOnlyBody')} />;
}
