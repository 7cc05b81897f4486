import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { readableOn } from '@/lib/look/colour';
import { joinWithDots } from '@/lib/text/joinWithDots';
import '@/texts/bookings/bookings';
import type { BookingCalendarEvent } from '../records/bookingRecord';
import { blockWidth, type EventBlock, HEADER_HEIGHT, type Lane } from './staffDayLayout';

type OpenProps = { onOpen: (event: BookingCalendarEvent) => void };
type Props = OpenProps & { lane: Lane; width: number; visibleWidth: number; height: number; hourTops: number[] };

const NAME_EVERY = 4 * 60;
const NAME_HEIGHT = 20;

/** Shows the day of one staff member, or the bookings without staff. Non-working hours are shaded. */
export function StaffLane({ lane, width, visibleWidth, height, hourTops, onOpen }: Props) {
  const t = useT();
  const { color } = useUi();
  const name = lane.name ?? t('booking.cal.unassigned');
  /** Repeat the name every few hours, because the header scrolls out of view. Skip places that a booking would cover. */
  const nameTops = hourTops.filter(
    (nameTop) =>
      nameTop > 0 &&
      nameTop % NAME_EVERY === 0 &&
      !lane.blocks.some(({ top, height }) => top < nameTop + NAME_HEIGHT && nameTop < top + height),
  );
  return (
    <View style={[styles.lane, { width, borderColor: color.line }]}>
      <View style={styles.header}>
        <View style={[styles.dot, { backgroundColor: lane.color || color.faint }]} />
        <Txt v="smallBold" accessibilityRole="header" numberOfLines={1} style={styles.name}>
          {name}
        </Txt>
      </View>
      <View style={[styles.body, { height, backgroundColor: lane.working ? color.subtle : color.surface }]}>
        {lane.working?.map((strip, i) => (
          <View key={i} style={[styles.across, strip, { backgroundColor: color.surface }]} />
        ))}
        {hourTops.map((top) => (
          <View key={top} style={[styles.across, { top, height: StyleSheet.hairlineWidth, backgroundColor: color.line }]} />
        ))}
        {nameTops.map((top) => (
          <Txt key={top} aria-hidden v="tiny" numberOfLines={1} style={[styles.across, styles.nameAgain, { top }]}>
            {name}
          </Txt>
        ))}
        {lane.isDayOff && (
          <Txt v="small" style={styles.dayOff}>
            {t('booking.cal.dayOff')}
          </Txt>
        )}
        {lane.timeOff.map(({ reason, ...strip }, i) => (
          <View
            key={i}
            style={[styles.across, styles.timeOff, strip, { backgroundColor: color.warningSoft, borderColor: color.warning }]}
          >
            <Txt v="small" color={color.warning} numberOfLines={1}>
              {joinWithDots(t('booking.cal.timeOff'), reason)}
            </Txt>
          </View>
        ))}
        {lane.blocks.map((block) => (
          <Block key={block.event.id} {...block} width={blockWidth(width, visibleWidth, block.columns)} onOpen={onOpen} />
        ))}
      </View>
    </View>
  );
}

/** The height, in points, from which a booking has room for two lines of the service name and one for the customer. */
const THREE_LINES = 58;

type BlockProps = EventBlock & OpenProps & { width: number };

function Block({ event, top, height, column, width, color: blockColor, isDone, isFaded, onOpen }: BlockProps) {
  const { color } = useUi();
  const { product_name, start, end, customer, attendee_name } = event;
  const tint = blockColor || color.accent;
  const backgroundColor = /^#[\da-f]{6}$/i.test(tint) ? tint + (isFaded ? '55' : 'E6') : tint;
  const textColor = readableOn(tint);
  return (
    <Tap
      accessibilityRole="button"
      accessibilityLabel={`${product_name} ${start ?? ''}-${end ?? ''}`}
      onPress={() => onOpen(event)}
      style={[
        styles.block,
        { top, height, left: column * width + 3, width: width - 6, backgroundColor, borderLeftColor: tint },
        isDone && styles.done,
      ]}
    >
      <Txt v="smallBold" numberOfLines={height >= THREE_LINES ? 2 : 1} color={isFaded ? color.text : textColor}>
        {[isDone && '✓', start, product_name].filter(Boolean).join(' ')}
      </Txt>
      {height >= 44 && (
        <Txt v="small" numberOfLines={1} color={isFaded ? color.muted : textColor}>
          {[customer?.name, attendee_name && `→ ${attendee_name}`].filter(Boolean).join(' ')}
        </Txt>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  lane: { borderLeftWidth: StyleSheet.hairlineWidth },
  header: { height: HEADER_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 8 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  name: { flex: 1 },
  body: { overflow: 'hidden' },
  across: { position: 'absolute', left: 0, right: 0 },
  nameAgain: { paddingHorizontal: 8, paddingTop: 4 },
  dayOff: { position: 'absolute', top: 8, left: 8 },
  timeOff: { borderWidth: 1, borderStyle: 'dashed', opacity: 0.9, paddingHorizontal: 6, paddingVertical: 4, overflow: 'hidden' },
  block: {
    position: 'absolute',
    borderLeftWidth: 4,
    borderRadius: 8,
    paddingHorizontal: 5,
    paddingVertical: 3,
    overflow: 'hidden',
  },
  done: { opacity: 0.8 },
});
