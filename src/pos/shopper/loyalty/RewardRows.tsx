import { StyleSheet, View } from 'react-native';
import { Card } from '@/kit/Card';
import { ListRow } from '@/kit/ListRow';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { StubAction } from '@/pos/checkout/coupons/CouponChoices';
import { CouponTicket } from '@/pos/checkout/coupons/CouponTicket';
import { OutsidePicture } from '@/pos/kit/OutsidePicture';
import { useTranslate } from '@/pos/language/useTranslate';
import { type MembershipReward, pointsText, type RewardChallenge } from './records';

export function RewardRow({ reward, claimable, onClaim }: { reward: MembershipReward; claimable: boolean; onClaim: () => void }) {
  const t = useTranslate();
  const claimed = isOn(reward.is_claimed);
  const onPress = claimable && !claimed ? onClaim : undefined;
  const action = <StubAction open={!!onPress} label={claimed ? 'Claimed' : 'Claim'} />;
  if (reward.reward_type === 'COUPON') return <CouponTicket coupon={reward.coupons ?? {}} stub={action} onPress={onPress} />;
  return (
    <ListRow
      icon="award"
      title={pointsText(reward.qty, t)}
      right={action}
      chevron={false}
      onPress={onPress}
      style={styles.apart}
    />
  );
}

export function ChallengeCard({ challenge }: { challenge: RewardChallenge }) {
  const t = useTranslate();
  const { mst_reward_challenges: task, reward_type, coupons, qty, is_qty_percent, max_amount } = challenge;
  const points = isOn(is_qty_percent)
    ? `${Number(qty)}% ${formatTemplate(t('(Max: {points} Points)'), { points: Number(max_amount) })}`
    : pointsText(qty, t);
  return (
    <Card style={[styles.challenge, styles.apart]}>
      <View style={styles.title}>
        {!!task?.url && <OutsidePicture uri={task.url} width={36} height={30} />}
        <Txt v="heading" style={styles.grow}>
          {task?.title}
        </Txt>
      </View>
      <Txt v="muted">{task?.description}</Txt>
      {reward_type === 'COUPON' ? <CouponTicket coupon={coupons ?? {}} /> : <ListRow boxed={false} icon="award" title={points} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  apart: { marginBottom: 10 },
  challenge: { gap: 6, paddingBottom: 6 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
});
