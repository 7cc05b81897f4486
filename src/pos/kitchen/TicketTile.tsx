import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useTick } from '@/kit/hooks/useTick';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { SlipGuard } from '@/kit/SlipGuard';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { type ButtonVariant, buttonColors } from '@/kit/tones';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { TicketItemRow } from './TicketItemRow';
import {
  formatElapsed,
  type KitchenTicket,
  liveElapsedSeconds,
  nextTicketStatus,
  type TicketTone,
  ticketHeader,
} from './ticketModel';
import { Tag } from './ticketParts';
import type { TicketActions } from './useTicketActions';

const BUMPS: Record<string, { label: string; variant: ButtonVariant }> = {
  PREPARING: { label: 'Start', variant: 'primary' },
  READY: { label: 'Ready', variant: 'success' },
  SERVED: { label: 'Served', variant: 'ink' },
};
const TONE_COLORS = { rush: 'danger', late: 'danger', warn: 'warning', ok: 'neutral' } as const;

type Props = { ticket: KitchenTicket; tone: TicketTone; loadedAt: number; served: boolean; actions: TicketActions };

/** A ticket lists the dishes of one order for one kitchen station. */
export const TicketTile = memo(function TicketTile({ ticket, tone, loadedAt, served, actions }: Props) {
  const { color } = useUi();
  const t = useTranslate();
  const urgency = TONE_COLORS[tone];
  const stationFill = { backgroundColor: ticket.station_color || color.primary };
  const guests = Number(ticket.guest_count) > 0 && `${ticket.guest_count} ${t('guests')}`;
  const solidColors = { bg: color.danger, fg: color.onDanger };
  return (
    <Card padded={false} style={[styles.tile, urgency !== 'neutral' && { borderWidth: 2, borderColor: color[urgency] }]}>
      <View style={[styles.strip, stationFill]} />
      <View style={styles.body}>
        <View style={styles.row}>
          <View style={styles.grow}>
            <Txt v="heading" accessibilityRole="header">
              {ticketHeader(ticket, t)}
            </Txt>
            <View style={styles.row}>
              <View style={[styles.dot, stationFill]} />
              <Txt v="small" numberOfLines={1} style={styles.grow}>
                {verbatim([ticket.station_name, guests].filter(Boolean).join(' · '))}
              </Txt>
            </View>
          </View>
          <ElapsedTimer ticket={ticket} loadedAt={loadedAt} tone={tone} />
        </View>
        {(urgency === 'danger' || !!ticket.unpaid) && (
          <View style={styles.row}>
            {tone === 'rush' && <Tag icon="zap" label="RUSH" tone={solidColors} />}
            {tone === 'late' && <Tag icon="alert-triangle" label="LATE" tone={solidColors} />}
            {!!ticket.unpaid && <Tag label="Unpaid" tone="warning" />}
          </View>
        )}
        {ticket.items?.map((item) => (
          <TicketItemRow key={item.id} item={item} onStep={served ? undefined : actions.advanceItem} />
        ))}
        {served ? (
          <Button variant="soft" icon="rotate-ccw" label="Recall" onPress={() => actions.recall(ticket)} />
        ) : (
          <TicketButtons ticket={ticket} actions={actions} />
        )}
      </View>
    </Card>
  );
});

/** A separate component, so that only the time re-renders each second, not the whole ticket. */
function ElapsedTimer({ ticket, loadedAt, tone }: Pick<Props, 'ticket' | 'loadedAt' | 'tone'>) {
  const t = useTranslate();
  const now = useTick(1000);
  const waitingTime = formatElapsed(liveElapsedSeconds(ticket, loadedAt, now), t);
  return <Tag large icon="clock" label={waitingTime} tone={TONE_COLORS[tone]} />;
}

function TicketButtons({ ticket, actions }: Pick<Props, 'ticket' | 'actions'>) {
  const ui = useUi();
  const t = useTranslate();
  const next = nextTicketStatus(ticket);
  const { bg, fg } = buttonColors(ui, ticket.rush ? 'dangerSolid' : 'danger');
  return (
    <View style={[styles.row, styles.buttons]}>
      {!!next && (
        <Button
          size="lg"
          variant={BUMPS[next].variant}
          icon="arrow-right"
          label={`${t('Bump')} · ${t(BUMPS[next].label)}`}
          onPress={() => actions.bump(ticket)}
          style={styles.bump}
          textStyle={{ fontSize: ui.size.body }}
        />
      )}
      <Tap
        onPress={() => actions.toggleRush(ticket)}
        accessibilityLabel="Rush"
        accessibilityState={{ selected: !!ticket.rush }}
        style={[styles.rush, { backgroundColor: bg, borderRadius: ui.radius.icon }]}
      >
        <Icon name="zap" size={17} color={fg} />
        <Txt v="tiny" color={fg} style={ui.face.bold}>
          Rush
        </Txt>
      </Tap>
      <IconButton icon="printer" label="Print" variant="soft" onPress={() => actions.print(ticket)} style={styles.print} />
      {/* The button for the next step appears under the finger, so ignore a second tap. */}
      {next !== 'PREPARING' && <SlipGuard key={next} />}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { overflow: 'hidden' },
  strip: { height: 5 },
  body: { padding: 12, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  grow: { flex: 1, minWidth: 0 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  buttons: { justifyContent: 'flex-end', marginTop: 2 },
  bump: { flex: 1, paddingHorizontal: 8 },
  rush: { width: 60, height: 56, alignItems: 'center', justifyContent: 'center' },
  print: { height: 56 },
});
