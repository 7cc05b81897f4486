import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { ChipRow } from '@/kit/Chip';
import { EmptyState } from '@/kit/EmptyState';
import { useTick } from '@/kit/hooks/useTick';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Screen } from '@/kit/Screen';
import { Segmented, type SegmentOption } from '@/kit/Segmented';
import { SlipGuard } from '@/kit/SlipGuard';
import { useUserStore } from '@/pos/data/session';
import { Banner } from '@/pos/kit/Banner';
import { useMeasuredWidth } from '@/pos/kit/useMeasuredWidth';
import { verbatim } from '@/pos/language/current';
import { isKitchenRole } from '@/pos/signin/staff';
import { Columns, columnsFor } from './Columns';
import { KdsSkeleton } from './KdsSkeleton';
import { TicketTile } from './TicketTile';
import {
  type KitchenStation,
  liveElapsedSeconds,
  type StationChoice,
  type StationTab,
  sortTickets,
  stationTabs,
  ticketTone,
} from './ticketModel';
import { useTicketActions } from './useTicketActions';
import { type BoardView, useTicketFeed } from './useTicketFeed';

const VIEWS: SegmentOption<BoardView>[] = [
  { key: 'active', label: 'Active', icon: 'activity' },
  { key: 'served', label: 'Recently served', icon: 'rotate-ccw' },
];
/** Shorter labels without icons for phones, because the full English labels do not fit. */
const SHORT_VIEWS: SegmentOption<BoardView>[] = [
  { key: 'active', label: 'Active' },
  { key: 'served', label: 'Served', accessibilityLabel: 'Recently served' },
];
const EMPTY_STATES = {
  active: { icon: 'check-circle', title: 'All clear', subtitle: 'New tickets show up here the moment they are sent.' },
  served: {
    icon: 'rotate-ccw',
    title: 'Nothing served recently',
    subtitle: 'Tickets served in the last 30 minutes appear here.',
  },
};

type Props = { stations?: KitchenStation[]; onLogout?: () => void };

/** Returns how often tickets have moved in the list. A new ticket at the end of the list moves no other ticket. */
function useTicketMoves(tickets: { id: number }[]) {
  const ids = tickets.map(({ id }) => `${id},`).join('');
  const [board, setBoard] = useState({ ids, moves: 0 });
  if (ids !== board.ids) setBoard({ ids, moves: board.moves + (ids.startsWith(board.ids) ? 0 : 1) });
  return board.moves;
}

export function KitchenStationsDisplay({ stations = [], onLogout }: Props) {
  const { space } = useUi();
  const isCook = useUserStore(({ user }) => isKitchenRole(user));
  const [station, setStation] = useState<StationChoice>('ALL');
  const [view, setView] = useState<BoardView>('active');
  const [muted, setMuted] = useState(false);
  const { width, onLayout } = useMeasuredWidth();
  const feed = useTicketFeed(station, view, muted);
  const { actions, notice, deliverableIds } = useTicketActions(feed);
  const { loadedAt } = feed;
  const tick = useTick(15_000);
  const tickets = useMemo(() => sortTickets(feed.tickets, loadedAt, tick), [feed.tickets, loadedAt, tick]);
  const moves = useTicketMoves(tickets);
  const wide = width >= 760;

  const chips = <StationChips tabs={stationTabs(stations, feed.summary)} value={station} onChange={setStation} />;
  const header = (
    <View onLayout={onLayout} style={styles.header}>
      <View style={[styles.row, { paddingRight: space.page, paddingLeft: wide ? 0 : space.page }]}>
        {wide && <View style={styles.grow}>{chips}</View>}
        <Segmented
          options={width < 420 ? SHORT_VIEWS : VIEWS}
          value={view}
          onChange={setView}
          style={wide ? styles.views : styles.grow}
        />
        <IconButton icon={muted ? 'volume-x' : 'volume-2'} label={muted ? 'Unmute' : 'Mute'} onPress={() => setMuted(!muted)} />
        {isCook && onLogout && <IconButton icon="log-out" label="Logout" onPress={onLogout} />}
      </View>
      {!wide && chips}
      {!!notice && <Banner tone="ink" icon="info" message={notice} />}
      {feed.failed && <Banner tone="danger" icon="wifi-off" message="Could not load the kitchen. Retrying..." />}
      {!isCook &&
        deliverableIds.map((salesId) => (
          <Banner key={salesId} tone="success" icon="check" message="All items served.">
            <Button size="sm" variant="success" label="Mark delivered" onPress={() => actions.markDelivered(salesId)} />
            <SlipGuard key={deliverableIds.length} />
          </Banner>
        ))}
    </View>
  );

  return (
    <Screen header={header} contentStyle={styles.board}>
      {tickets.length > 0 ? (
        <Columns items={tickets} count={columnsFor(width, [560, 860, 1300])}>
          {(ticket) => (
            <TicketTile
              ticket={ticket}
              tone={ticketTone(ticket, liveElapsedSeconds(ticket, loadedAt, tick))}
              loadedAt={loadedAt}
              served={feed.hasServedTickets}
              actions={actions}
            />
          )}
        </Columns>
      ) : feed.loaded && !feed.failed ? (
        <EmptyState {...EMPTY_STATES[view]} />
      ) : (
        <KdsSkeleton />
      )}
      {/* When a ticket disappears, the next ticket moves under the finger, so ignore taps for a moment. */}
      <SlipGuard key={`${moves}:${deliverableIds}`} />
    </Screen>
  );
}

type ChipsProps = { tabs: StationTab[]; value: StationChoice; onChange: (station: StationChoice) => void };

function StationChips({ tabs, ...selection }: ChipsProps) {
  const { danger } = useUi().color;
  const chipIcon = ({ rush, late, color }: StationTab) =>
    rush + late > 0 ? (
      <Icon name="alert-circle" size={15} color={danger} />
    ) : (
      color && <View style={[styles.dot, { backgroundColor: color }]} />
    );
  return (
    <ChipRow
      items={tabs.map((tab) => ({
        key: tab.id,
        label: tab.id === 'ALL' ? tab.name : verbatim(tab.name),
        count: tab.open,
        icon: chipIcon(tab),
      }))}
      {...selection}
    />
  );
}

const styles = StyleSheet.create({
  header: { gap: 6, paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
  views: { width: 340 },
  board: { paddingTop: 6 },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
