import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { num } from '@/lib/numbers/number';
import { ActiveChip } from '@/ui/bento/ActiveChip';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoTile } from '@/ui/bento/BentoTile';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/customers/loyalty';
import { RecordsPage } from '@/ui/crud/RecordsPage';
import { MembershipRewardForm } from './MembershipRewardForm';
import {
  type MembershipReward,
  membershipRewardRecord,
  useDeleteMembershipRewardMutation,
  useMembershipRewardsQuery,
} from './rewardsApi';
import { givesCoupon, isActive, levelRewardLabel } from './rules';

export function MembershipRewardsScreen() {
  const t = useT();
  const locale = useLocale();
  const form = useRecordForm(membershipRewardRecord);
  const remove = useDeleteMembershipRewardMutation();
  return (
    <RecordsPage
      useList={useMembershipRewardsQuery}
      searchDelay={350}
      icon="gift"
      words={{
        add: t('levelRewards.add'),
        search: t('levelRewards.search'),
        loadFailed: t('levelRewards.loadFailed'),
        empty: t('levelRewards.empty'),
        emptyHint: t('levelRewards.emptyHint'),
        noMatch: t('levelRewards.noMatch'),
      }}
      summary={(total) => (
        <BentoTile
          tone="accent"
          icon="gift"
          label={t('levelRewards.title')}
          value={String(total ?? '–')}
          caption={t('levelRewards.caption')}
        />
      )}
      Row={RewardRow}
      onAdd={() => form.open()}
      menu={{
        nameOf: (reward) => levelRewardLabel(reward, locale),
        onEdit: form.edit,
        onDelete: remove,
      }}
    >
      {(page, optionsQuery) => (
        <MembershipRewardForm form={form} coupons={page?.coupons} levels={page?.memberships} optionsQuery={optionsQuery} />
      )}
    </RecordsPage>
  );
}

function RewardRow(props: MenuRowProps<MembershipReward>) {
  const t = useT();
  const locale = useLocale();
  const { row } = props;
  const rewardName = givesCoupon(row) ? row.coupons?.coupon_name || t('levelRewards.noCoupon') : t('rewards.type.POINT');
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon={givesCoupon(row) ? 'tag' : 'star'} tone={isActive(row) ? 'soft' : 'warning'} />}
      title={levelRewardLabel(row, locale)}
      lines={[
        <Txt key="terms" v="small">
          {t('levelRewards.line', { what: rewardName, qty: num(row.qty), points: num(row.price_point) })}
        </Txt>,
        <ActiveChip key="status" active={isActive(row)} />,
      ]}
    />
  );
}
