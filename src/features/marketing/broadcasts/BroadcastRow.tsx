import { StyleSheet, View } from 'react-native';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import type { WaBroadcast } from './api';
import { BroadcastProgress } from './BroadcastProgress';
import { BroadcastChip, PausedLine, ScheduleLine, SegmentLine, statusTone } from './BroadcastStatus';
import { isDraft } from './rules';

export function BroadcastRow(props: MenuRowProps<WaBroadcast>) {
  const { row } = props;
  const tone = statusTone(row);
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="volume-2" tone={tone === 'neutral' || tone === 'lavender' ? 'soft' : tone} />}
      title={row.name || '-'}
      lines={[
        <View key="status" style={styles.status}>
          <BroadcastChip broadcast={row} />
          <SegmentLine broadcast={row} lines={1} />
        </View>,
        row.status === 'SCHEDULED' && <ScheduleLine key="when" broadcast={row} lines={2} />,
        row.status === 'PAUSED_QUOTA' && <PausedLine key="paused" lines={2} />,
        isDraft(row) ? row.message?.replace(/\s+/g, ' ') : <BroadcastProgress key="progress" broadcast={row} />,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  status: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2, marginVertical: 2 },
});
