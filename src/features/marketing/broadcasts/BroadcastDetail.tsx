import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { CrudModal } from '@/ui/crud/CrudModal';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonText } from '@/ui/skeleton/layouts';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { Inset } from '@/ui/tiles/Inset';
import { Wrap } from '@/ui/Wrap';
import '@/texts/marketing/waBroadcasts';
import { SmallButton } from '../CardContent';
import { useWaBroadcastQuery, type WaBroadcast } from './api';
import { BroadcastProgress } from './BroadcastProgress';
import { BroadcastChip, PausedLine, ScheduleLine, SegmentLine, statusLabel } from './BroadcastStatus';
import { canCancel } from './rules';

type Props = {
  id: number | undefined;
  /** The row of the list, shown until the details have loaded. */
  row: WaBroadcast | undefined;
  onCancel: (broadcast: WaBroadcast) => void;
  onClose: () => void;
};

export function BroadcastDetail({ id, row, onCancel, onClose }: Props) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const { data, isFetching } = useWaBroadcastQuery(id);
  const broadcast = data ?? row;

  return (
    <CrudModal
      open={id !== undefined}
      title={broadcast?.name || t('waBroadcasts.details')}
      description={broadcast && statusLabel(broadcast.status, locale)}
      cancelLabel={t('waBroadcasts.close')}
      onClose={onClose}
    >
      {broadcast ? (
        <FadeInContent style={styles.body}>
          <Wrap>
            <BroadcastChip broadcast={broadcast} />
            {isFetching && <ActivityIndicator aria-hidden size="small" color={color.accent} />}
          </Wrap>
          <SegmentLine broadcast={broadcast} />
          {!!broadcast.scheduled_at && <ScheduleLine broadcast={broadcast} />}
          {broadcast.status === 'PAUSED_QUOTA' && <PausedLine />}
          <BroadcastProgress broadcast={broadcast} />
          <Inset>
            <Txt selectable>{broadcast.message || '-'}</Txt>
          </Inset>
          {canCancel(broadcast) && <SmallButton label={t('waBroadcasts.cancelTitle')} onPress={() => onCancel(broadcast)} />}
        </FadeInContent>
      ) : (
        <View style={styles.body}>
          <Skeleton width={88} height={24} radius={12} />
          <SkeletonText />
          <Skeleton height={8} />
          <Skeleton height={96} />
        </View>
      )}
    </CrudModal>
  );
}

const styles = StyleSheet.create({ body: { gap: 10 } });
