import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { getRouteText } from '@/core/i18n/routeTable';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { ActiveChip } from '@/ui/bento/ActiveChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordChange, useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/customers/loyalty';
import { RecordsPage } from '@/ui/crud/RecordsPage';
import { LoyaltySummary } from '../LoyaltySummary';
import { PointRewardForm } from './PointRewardForm';
import { type PointReward, pointRewardRecord, useDeletePointRewardMutation, usePointRewardsQuery } from './rewardsApi';
import { getRewardStatus, pointRewardTitle } from './rules';

export function PointRewardsScreen() {
  const t = useT();
  const locale = useLocale();
  const form = useRecordForm(pointRewardRecord);
  const change = useRecordChange(pointRewardRecord);
  const remove = useDeletePointRewardMutation();
  const oneTap = useOneTap();

  const toggleStatus = (reward: PointReward) =>
    oneTap.run(reward.id, () => change(reward.id, { status: getRewardStatus(reward) ? 0 : 1 }), t('pointRewards.updated'));

  return (
    <RecordsPage
      useList={usePointRewardsQuery}
      icon="star"
      words={{
        add: t('pointRewards.add'),
        search: t('pointRewards.search'),
        loadFailed: t('pointRewards.loadFailed'),
        empty: t('pointRewards.empty'),
        emptyHint: t('pointRewards.emptyHint'),
      }}
      summary={(total, loading) => (
        <LoyaltySummary
          icon="star"
          label={getRouteText('/point-rewards', locale)?.label ?? t('pointRewards.title')}
          value={total ?? '–'}
          caption={t('pointRewards.caption')}
          loading={loading}
        />
      )}
      Row={RewardRow}
      onAdd={() => form.open()}
      menu={{
        nameOf: (reward) => pointRewardTitle(reward, locale),
        onEdit: form.edit,
        onDelete: remove,
        deletedMessage: t('pointRewards.deleted'),
        more: (reward) => [
          {
            key: 'toggle',
            icon: getRewardStatus(reward) ? 'pause-circle' : 'play-circle',
            label: t(getRewardStatus(reward) ? 'rewards.deactivate' : 'rewards.activate'),
            onPress: () => toggleStatus(reward),
          },
        ],
      }}
    >
      {(page, optionsQuery) => <PointRewardForm form={form} coupons={page?.coupons} optionsQuery={optionsQuery} />}
    </RecordsPage>
  );
}

function RewardRow(props: MenuRowProps<PointReward>) {
  const t = useT();
  const locale = useLocale();
  const { row } = props;
  const active = getRewardStatus(row);
  const days = num(row.expired_period);
  const validity = days > 0 ? t('pointRewards.days', { days }) : t('pointRewards.noExpiry');
  return (
    <MenuRow
      {...props}
      leading={<PointsBadge points={num(row.points_required ?? row.price_point)} active={active} />}
      title={pointRewardTitle(row, locale)}
      lines={[
        t('pointRewards.line', { qty: num(row.qty), validity }),
        row.notes,
        !active && <ActiveChip key="status" active={false} />,
      ]}
    />
  );
}

function PointsBadge({ points, active }: { points: number; active: boolean }) {
  const t = useT();
  const { color, radius, tabular } = useUi();
  const textColor = active ? color.success : color.muted;
  // Calculate the font size, because browsers ignore `adjustsFontSizeToFit`.
  const fontSize = Math.min(15, 72 / String(points).length);
  return (
    <View style={[styles.badge, { borderRadius: radius.inner, backgroundColor: active ? color.successSoft : color.subtle }]}>
      <Txt v="bodyBold" color={textColor} numberOfLines={1} adjustsFontSizeToFit style={[tabular, { fontSize }]}>
        {points}
      </Txt>
      <Txt v="small" color={textColor} style={styles.unit}>
        {t('pointRewards.pts')}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
  unit: { fontSize: 11, lineHeight: 13 },
});
