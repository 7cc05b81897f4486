/*
 * Lists the segments with a summary, a menu for each row, the editor and a sheet with the
 * customers of one segment. `form` holds the segment being edited, and `view` holds the segment
 * and page that the sheet shows. The menu sets one of these two, deletes the segment, or leaves
 * for the broadcasts page. Each row turns the stored rules into short lines of text.
 */
import { type Href, useNavigation, useRouter } from 'expo-router';
import { useState } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/customers/segments';
import { RecordsPage } from '@/ui/crud/RecordsPage';
import { LoyaltySummary } from '../LoyaltySummary';
import { type CustomerSegment, segmentRecord, useCustomerSegmentsQuery, useDeleteCustomerSegmentMutation } from './api';
import { parseSegmentRules } from './rules';
import { describeRules } from './ruleTexts';
import { SegmentCustomersSheet, type SegmentView } from './SegmentCustomersSheet';
import { SegmentEditor } from './SegmentEditor';
import { useSegmentOptions } from './useSegmentOptions';

export function CustomerSegmentsScreen() {
  const t = useT();
  const locale = useLocale();
  const router = useRouter();
  const navigation = useNavigation();
  const form = useRecordForm(segmentRecord);
  const remove = useDeleteCustomerSegmentMutation();
  // Undefined means that the sheet is closed. The menu opens it at page 1, and the sheet itself
  // sets the later pages.
  const [view, setView] = useState<SegmentView>();
  // Load the choices for the rules now, because the rows and the editor need them.
  useSegmentOptions();

  function openBroadcasts(path: Href) {
    // The fallback covers a navigator without state. There, and on the first route of a stack,
    // `routes[-1]` is undefined, so the code below pushes a new page.
    const { routes, index } = navigation.getState() ?? { routes: [], index: 0 };
    // If the user came from the broadcasts page, go back to that page, because it keeps an unfinished message.
    if (routes[index - 1]?.name === 'whatsapp-broadcasts') router.dismissTo(path);
    else router.push(path);
  }

  return (
    <RecordsPage
      useList={useCustomerSegmentsQuery}
      icon="users"
      words={{
        add: t('segments.add'),
        search: t('segments.searchPlaceholder'),
        loadFailed: t('segments.loadFailed'),
        empty: t('segments.emptyTitle'),
        emptyHint: t('segments.emptyHint'),
      }}
      summary={(total, loading) => (
        <LoyaltySummary
          icon="grid"
          label={getRouteText('/customer-segments', locale)?.label ?? 'Customer Segments'}
          value={total ?? '–'}
          caption={t('segments.subtitle')}
          loading={loading}
          secondaryLabel={t('segments.goBroadcasts')}
          onSecondary={() => openBroadcasts('/whatsapp-broadcasts')}
        />
      )}
      Row={SegmentRow}
      onAdd={() => form.open()}
      menu={{
        kind: 'segment',
        nameOf: (segment) => segment.name,
        onEdit: form.edit,
        onDelete: remove,
        deletedMessage: t('segments.deleted'),
        // These entries are added to edit and delete. Both work on the segment of the pressed row,
        // so neither depends on what the editor or the sheet shows.
        more: (segment) => [
          { key: 'members', icon: 'users', label: t('segments.viewCustomers'), onPress: () => setView({ segment, page: 1 }) },
          {
            key: 'broadcast',
            icon: 'volume-2',
            label: t('segments.sendBroadcast'),
            // The segment ID travels in the path, so it reaches the broadcasts page both when that
            // page is pushed and when the user returns to it.
            onPress: () => openBroadcasts(`/whatsapp-broadcasts?segment_id=${segment.id}`),
          },
        ],
      }}
    >
      {() => (
        <>
          <SegmentEditor form={form} />
          <SegmentCustomersSheet view={view} onChange={setView} />
        </>
      )}
    </RecordsPage>
  );
}

function SegmentRow(props: MenuRowProps<CustomerSegment>) {
  const t = useT();
  const locale = useLocale();
  // The rules store only the IDs of products, categories and levels; the loaded choices supply
  // their names.
  const { options } = useSegmentOptions();
  // A segment without rules has no description, so the default for `first` names it as all
  // customers.
  const [first = t('segments.allCustomers'), second, ...rest] = describeRules(
    parseSegmentRules(props.row.rules),
    locale,
    options,
  );
  // Keeps a row to two lines however many rules there are. With five rules, the first line holds
  // rule one, and the second holds rule two and a count of 3. With one rule, nothing is left for
  // the second line, and `filter(Boolean)` below drops an empty one.
  const lines = [first, joinWithDots(second, rest.length > 0 && t('segments.moreConditions', { count: rest.length }))];
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="users" />}
      title={props.row.name || '-'}
      // Let the lines wrap, because the value of a rule is at the end of its line and must not be cut off.
      lines={lines.filter(Boolean).map((line) => (
        <Txt key={line} v="small">
          {line}
        </Txt>
      ))}
    />
  );
}
