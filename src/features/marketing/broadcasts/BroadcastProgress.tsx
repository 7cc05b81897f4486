import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { groupedThousands } from '@/lib/numbers/money';
import '@/texts/marketing/waBroadcasts';
import type { WaBroadcast } from './api';
import { progressOf } from './rules';

export function BroadcastProgress({ broadcast }: { broadcast: WaBroadcast }) {
  const t = useT();
  const { color } = useUi();
  const progress = progressOf(broadcast);
  if (!progress) return null;

  const counts = Object.entries(progress.counts).map(([name, count]) => [name, groupedThousands(count)]);
  return (
    <View style={styles.block}>
      <View aria-hidden style={[styles.track, { backgroundColor: color.track }]}>
        {[color.success, color.danger, color.muted].map((backgroundColor, i) => (
          <View key={i} style={{ backgroundColor, width: `${progress.widths[i]}%` }} />
        ))}
      </View>
      <Txt v="small" numberOfLines={2}>
        {t('waBroadcasts.progress', Object.fromEntries(counts))}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4, marginTop: 4 },
  track: { flexDirection: 'row', height: 8, borderRadius: 4, overflow: 'hidden' },
});
