import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useAllCustomerSegmentsQuery, useSegmentPreviewQuery } from '@/features/customers/segments/api';
import { parseSegmentRules } from '@/features/customers/segments/rules';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { groupedThousands } from '@/lib/numbers/money';
import '@/texts/marketing/waBroadcasts';
import type { WaBroadcast } from './api';

export function AudienceLine({ segmentId }: { segmentId: WaBroadcast['segment_id'] }) {
  const t = useT();
  const { color } = useUi();
  const segment = useAllCustomerSegmentsQuery().data?.find(({ id }) => Number(id) === Number(segmentId));
  const { data, isError, isFetching } = useSegmentPreviewQuery(segment ? parseSegmentRules(segment.rules) : null);
  if (!segment) return null;

  const waitingText = t(isError ? 'waBroadcasts.audienceUnknown' : 'waBroadcasts.audienceLoading');
  return (
    <View style={styles.line}>
      <Icon name="users" size={16} color={color.accent} />
      <Txt v="smallBold" style={styles.text}>
        {data ? t('waBroadcasts.audience', { count: groupedThousands(data.count) }) : waitingText}
      </Txt>
      {isFetching && <ActivityIndicator aria-hidden size="small" color={color.accent} />}
    </View>
  );
}

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center', gap: 8 }, text: { flex: 1 } });
