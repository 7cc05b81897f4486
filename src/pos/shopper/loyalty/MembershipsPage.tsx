import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Segmented } from '@/kit/Segmented';
import { ChoiceSheet } from '@/pos/checkout/ChoiceSheet';
import { setLoader } from '@/pos/data/busyLayer';
import { useShopperProfile } from '@/pos/data/shopperSession';
import { useTranslate } from '@/pos/language/useTranslate';
import { ListRows, LoadFailure, ShopperOnly, ShopperPage } from '../ShopperPage';
import { claimReward, getChallengeList, getMembershipList, getMembershipRewards } from '../shopperCalls';
import { useShopperList } from '../useShopperList';
import { LevelRow, OwnLevel } from './LevelRow';
import { Question } from './Question';
import { ChallengeCard, RewardRow } from './RewardRows';
import { type MemberLevel, type MembershipReward, pointsText, type RewardChallenge } from './records';
import { useClaim } from './useClaim';

const TABS = [
  { key: 'rewards', label: 'Rewards', icon: 'gift' },
  { key: 'challenges', label: 'Challenges', icon: 'check-square' },
] as const;

export const MembershipsPage = () => (
  <ShopperOnly withoutHeader>
    <Memberships />
  </ShopperOnly>
);

function Memberships() {
  const t = useTranslate();
  const profile = useShopperProfile();
  const levels = useShopperList<MemberLevel>(getMembershipList);
  const challenges = useShopperList<RewardChallenge>(getChallengeList);
  const [swipedTo, setSwipedTo] = useState<number>();
  const currentLevel = levels.rows.findIndex(({ id }) => String(id) === String(profile.membership_id));
  const selected = swipedTo ?? currentLevel;
  const level: MemberLevel | undefined = levels.rows[selected];
  const rewards = useShopperList<MembershipReward>(getMembershipRewards, level ? `membership_id:eq=${level.id}` : null);
  const { claiming, claim } = useClaim(claimReward, rewards);
  const [tab, setTab] = useState<(typeof TABS)[number]['key']>('rewards');
  const [chosen, setChosen] = useState<MembershipReward | null>(null);

  const busy = claiming || rewards.loading || (levels.loading && challenges.loading);
  useEffect(() => {
    setLoader(busy);
    return () => setLoader(false);
  }, [busy]);

  const spent = Number(profile.total_transaction) || 0;
  const claimable = !!level && spent >= Number(level.minimum_transaction);
  const reward =
    chosen?.reward_type === 'COUPON' ? `Voucher '${chosen.coupons?.coupon_name ?? ''}'` : `'${pointsText(chosen?.qty, t)}'`;

  return (
    <ShopperPage>
      <LoadFailure list={levels} />
      {levels.rows.length > 0 && <LevelRow levels={levels.rows} selected={selected} onSelect={setSwipedTo} />}
      {level && selected === currentLevel && <OwnLevel level={level} next={levels.rows[currentLevel + 1]} spent={spent} />}
      <Segmented options={TABS} value={tab} onChange={setTab} />
      <View>
        {tab === 'rewards' ? (
          <ListRows list={rewards}>
            {(row) => <RewardRow key={row.id} reward={row} claimable={claimable} onClaim={() => setChosen(row)} />}
          </ListRows>
        ) : (
          <ListRows list={challenges}>{(row) => <ChallengeCard key={row.id} challenge={row} />}</ListRows>
        )}
      </View>
      <ChoiceSheet
        visible={!!chosen}
        title="Claim Membership Reward"
        maxWidth={400}
        label="Proceed"
        onClose={() => setChosen(null)}
        onConfirm={() => chosen && claim(chosen.id)}
      >
        <Question template="Do you want claim {reward}?" values={{ reward }} />
      </ChoiceSheet>
    </ShopperPage>
  );
}
