import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { minutesToHm } from '@/lib/time/timeOfDay';
import type { BookingCalendarEvent, BookingCalendarFeed } from '../records/bookingRecord';
import { StaffLane } from './StaffLane';
import { AXIS_WIDTH, HEADER_HEIGHT, laneWidths, staffDayLayout } from './staffDayLayout';

type Props = {
  feed: BookingCalendarFeed;
  day: string;
  isToday: boolean;
  onOpen: (event: BookingCalendarEvent) => void;
  /** Called when the user touches lanes that scroll sideways. The page must then not treat the drag as a change of the day. */
  onTouchScroller?: () => void;
};

/** Shows the bookings of a day, with the hours from top to bottom. The column of a staff member is called a lane. */
export function StaffDayGrid({ feed, day, isToday, onOpen, onTouchScroller }: Props) {
  const { color } = useUi();
  const [gridWidth, setGridWidth] = useState(0);
  const { from: firstMinute, height, lanes, nowTop } = staffDayLayout(feed, day, isToday);
  const { visibleWidth, widths, scrolls } = laneWidths(gridWidth, lanes);
  const hourTops = Array.from({ length: height / 60 }, (_, hour) => hour * 60);

  function noteTouch() {
    if (scrolls) onTouchScroller?.();
    return false;
  }

  return (
    <View style={styles.grid} onLayout={({ nativeEvent }) => setGridWidth(nativeEvent.layout.width)}>
      <View style={styles.axis}>
        {/* Show the number of lanes, because the user may not notice the lanes outside the screen. */}
        {scrolls && (
          <View style={styles.more}>
            {lanes.length > 1 && (
              <Txt v="smallBold" color={color.muted}>
                {lanes.length}
              </Txt>
            )}
            <Icon name="chevrons-right" size={16} color={color.muted} />
          </View>
        )}
        {hourTops.map((top) => (
          <Txt key={top} v="small" style={[styles.hour, { top: HEADER_HEIGHT + top - 8 }]}>
            {minutesToHm(firstMinute + top)}
          </Txt>
        ))}
      </View>
      <View style={styles.lanes} onStartShouldSetResponderCapture={noteTouch}>
        <ScrollView horizontal nestedScrollEnabled scrollEnabled={scrolls} showsHorizontalScrollIndicator={false}>
          {lanes.map((lane, i) => (
            <StaffLane
              key={lane.key}
              lane={lane}
              width={widths[i]!}
              visibleWidth={visibleWidth}
              height={height}
              hourTops={hourTops}
              onOpen={onOpen}
            />
          ))}
        </ScrollView>
        {nowTop !== null && <View style={[styles.now, { top: HEADER_HEIGHT + nowTop, backgroundColor: color.danger }]} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row' },
  axis: { width: AXIS_WIDTH },
  more: { flexDirection: 'row', alignItems: 'center', gap: 2, paddingTop: 10 },
  hour: { position: 'absolute', fontSize: 11, lineHeight: 16 },
  lanes: { flex: 1, minWidth: 0 },
  now: { position: 'absolute', left: 0, right: 0, height: 2, pointerEvents: 'none' },
});
