import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatCurrency } from '@/lib/numbers/money';
import { formatCount, num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { formatShopDateTime } from '@/lib/time/dates';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/customers/referral';
import type { ActionTarget } from './ActionSheet';
import { actionsFor, codeLabel } from './codes';
import { NameAndStatus } from './NameAndStatus';
import type { Party, ReferralRecord, Reward } from './records';

const HIGH_RISK = 50;

const partyText = (party?: Party | null) => joinWithDots(party?.name, party?.phone) || '-';

export function ReferralCard({ row, onAction }: { row: ReferralRecord; onAction: (target: ActionTarget) => void }) {
  const t = useT();
  const { color } = useUi();
  const locale = useLocale();
  const zone = useShopTimezone();

  const stepText = (name: string, time?: string | null) =>
    time && t(`referral.timeline.${name}`, { when: formatShopDateTime(time, zone, locale) });
  const timeline = joinWithDots(
    stepText('attributed', row.attributed_at),
    stepText('rewarded', row.rewarded_at) || stepText('hold', row.hold_until),
  );

  function rewardLine({ side, reward_type, points, status }: Reward) {
    const sideText = t(side === 'REFERRER' ? 'referral.side.referrer' : 'referral.side.friend');
    const rewardText =
      reward_type === 'POINTS'
        ? t('referral.reward.points', { points: formatCount(num(points), locale) })
        : t('referral.reward.aCoupon');
    return `${sideText}: ${rewardText}${status === 'REVERSED' ? ` (${t('referral.reversedTag')})` : ''}`;
  }
  const rewards = joinWithDots(...rowsOf(row.rewards).map(rewardLine));
  const actions = actionsFor(row.status);

  return (
    <Card style={styles.card}>
      <NameAndStatus status={row.status}>{partyText(row.referrer)}</NameAndStatus>
      <Txt v="small" numberOfLines={2}>
        {t('referral.invited', { name: partyText(row.referred), code: row.code || '-' })}
      </Txt>
      {row.order_amount != null && (
        <Txt v="smallBold">{t('referral.orderAmount', { amount: formatCurrency(row.order_amount) })}</Txt>
      )}
      <FraudChips referral={row} />
      {!!row.blocked_reason && (
        <Txt v="smallBold" color={color.warning}>
          {codeLabel(locale, 'blocked', row.blocked_reason)}
        </Txt>
      )}
      {!!row.status_reason && <Txt v="small">{codeLabel(locale, 'reason', row.status_reason)}</Txt>}
      {!!timeline && (
        <Txt v="small" color={color.muted}>
          {timeline}
        </Txt>
      )}
      {!!rewards && <Txt v="small">{rewards}</Txt>}
      {actions.length > 0 && (
        <View style={[styles.wrap, styles.actions]}>
          {actions.map((action) => (
            <Button
              key={action}
              size="sm"
              variant={action === 'approve' ? 'primary' : 'soft'}
              label={t(`referral.action.${action}`)}
              accessibilityLabel={`${t(`referral.action.${action}`)}: ${row.referred?.name || partyText(row.referred)}`}
              onPress={() => onAction({ referral: row, action })}
            />
          ))}
        </View>
      )}
    </Card>
  );
}

function FraudChips({ referral }: { referral: ReferralRecord }) {
  const t = useT();
  const locale = useLocale();
  const score = num(referral.fraud_score);
  const flags = rowsOf(referral.fraud_flags);
  if (score <= 0 && flags.length === 0) return null;
  return (
    <View style={styles.wrap}>
      {score > 0 && <StatusChip label={t('referral.risk', { score })} tone={score >= HIGH_RISK ? 'danger' : 'warning'} />}
      {flags.map(({ code }, i) => (
        <StatusChip key={i} label={codeLabel(locale, 'fraud', code)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6 },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  actions: { marginTop: 6 },
});
