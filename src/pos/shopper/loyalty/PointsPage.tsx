import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { ListRow } from '@/kit/ListRow';
import { Segmented } from '@/kit/Segmented';
import { Txt } from '@/kit/Txt';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { ChoiceSheet } from '@/pos/checkout/ChoiceSheet';
import { StubAction } from '@/pos/checkout/coupons/CouponChoices';
import { CouponTicket } from '@/pos/checkout/coupons/CouponTicket';
import { posDateFormat } from '@/pos/data/posDate';
import { useShopperProfile } from '@/pos/data/shopperSession';
import { useTranslate } from '@/pos/language/useTranslate';
import { ListRows, ShopperOnly, ShopperPage } from '../ShopperPage';
import { exchangePoints, getPointHistories, getPointRewardList } from '../shopperCalls';
import { useShopperList } from '../useShopperList';
import { Question } from './Question';
import { type PointHistoryEntry, type PointReward, pointsText, referenceOf } from './records';
import { useClaim } from './useClaim';

const TABS = [
  { key: 'usages', label: 'Point Usages', icon: 'repeat' },
  { key: 'rewards', label: 'Exchange Points', icon: 'gift' },
] as const;

export const PointsPage = () => (
  <ShopperOnly withoutHeader>
    <Points />
  </ShopperOnly>
);

function Points() {
  const t = useTranslate();
  const balance = Number(useShopperProfile().points) || 0;
  const usages = useShopperList<PointHistoryEntry>(getPointHistories);
  const rewards = useShopperList<PointReward>(getPointRewardList);
  const { claiming, claim: submitExchange } = useClaim(exchangePoints, usages);
  const [tab, setTab] = useState<(typeof TABS)[number]['key']>('usages');
  const [chosen, setChosen] = useState<PointReward | null>(null);

  function rewardTicket(reward: PointReward) {
    const affordable = balance >= Number(reward.price_point);
    const stub = (
      <>
        <Txt v="smallBold">{pointsText(reward.price_point, t)}</Txt>
        <StubAction open={affordable} label="Exchange" />
      </>
    );
    return (
      <CouponTicket
        key={reward.id}
        coupon={reward.coupons ?? {}}
        stub={stub}
        onPress={affordable ? () => setChosen(reward) : undefined}
      />
    );
  }

  return (
    <ShopperPage busy={claiming || (usages.loading && rewards.loading)}>
      <Card style={styles.balance}>
        <IconWell icon="award" tone="primary" size={52} />
        <Txt v="display">{pointsText(balance, t)}</Txt>
      </Card>
      <Segmented options={TABS} value={tab} onChange={setTab} />
      <View>
        {tab === 'usages' ? (
          <ListRows list={usages}>{(row) => <Usage key={row.id} row={row} />}</ListRows>
        ) : (
          <ListRows list={rewards}>{rewardTicket}</ListRows>
        )}
      </View>
      <ChoiceSheet
        visible={!!chosen}
        title="Exchange Points"
        maxWidth={400}
        label="Proceed"
        onClose={() => setChosen(null)}
        onConfirm={() => chosen && submitExchange(chosen.id)}
      >
        <Question
          template="Do you want to exchange {coupon} using {points}?"
          values={{
            coupon: `'${chosen?.coupons?.coupon_name ?? ''}'`,
            points: formatTemplate(t('{points} points'), { points: Number(chosen?.price_point) || 0 }),
          }}
        />
      </ChoiceSheet>
    </ShopperPage>
  );
}

function Usage({ row }: { row: PointHistoryEntry }) {
  const { color } = useUi();
  const t = useTranslate();
  const earned = row.type === 'EARN';
  return (
    <ListRow
      icon={earned ? 'plus' : 'minus'}
      tone={earned ? 'success' : 'danger'}
      title={pointsText(row.amount, t)}
      titleColor={earned ? color.success : color.danger}
      subtitle={`${row.source ?? ''} : ${referenceOf(row, t)}`}
      right={<Txt v="tiny">{posDateFormat(row.created_at, 'DD-MMM-YYYY')}</Txt>}
      style={styles.usage}
    />
  );
}

const styles = StyleSheet.create({ balance: { alignItems: 'center', gap: 8 }, usage: { marginBottom: 8 } });
