import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { formatUtcInZone } from '@/lib/time/dates';
import '@/texts/bookings/bookings';
import { MoneyRow } from '@/ui/InfoRow';
import { Inset } from '@/ui/tiles/Inset';
import { SectionCard } from '@/ui/tiles/SectionCard';
import { BookingAction } from '../records/BookingAction';
import type { BookingRecord } from '../records/bookingRecord';
import { completePolicyText, providerPolicyText, whenText } from '../records/bookingTexts';
import { ACTIONS, type ActionKey, offeredActions, useViewer } from '../records/offeredActions';
import { Remark } from '../records/Remark';

export type CardProps = { booking: BookingRecord; locale: AppLocale };

export function MoneyCard({ booking: { money, status, policy }, locale }: CardProps) {
  const row = (name: string, amount: unknown, rowStyle?: { strong?: boolean; danger: boolean }) => (
    <MoneyRow label={t(locale, `booking.d.${name}`)} value={formatCurrency(amount)} {...rowStyle} />
  );
  return (
    <SectionCard title={t(locale, 'booking.d.money')}>
      {row('total', money.total_price)}
      {num(money.deposit_amount) > 0 && row('depositPaid', money.deposit_amount)}
      {num(money.pay_now) !== 0 && row('payNow', money.pay_now, { danger: true })}
      {num(money.refunded_amount) !== 0 && row('refunded', money.refunded_amount)}
      {num(money.balance_written_off) !== 0 && row('writtenOff', money.balance_written_off)}
      {row('collected', money.collected)}
      {num(money.balance_due) > 0 && row('balance', money.balance_due, { strong: true, danger: status === 'BOOKED' })}
      <Remark text={policy?.completion_blocked} />
    </SectionCard>
  );
}

export function ActionsCard({ booking, locale, onAction }: CardProps & { onAction: (key: ActionKey) => void }) {
  const actions = offeredActions(booking, useViewer(), 'detail');
  if (actions.length === 0) return null;
  const disabledReason = (key: ActionKey) =>
    key === 'complete'
      ? completePolicyText(booking, locale)
      : providerPolicyText(booking.policy?.provider_no_show, 'no-show', locale);
  return (
    <SectionCard title={t(locale, 'booking.d.actions')}>
      <View style={styles.actions}>
        {actions.map(({ key, disabled }, index) => (
          <Fragment key={key}>
            <BookingAction
              block
              label={t(locale, ACTIONS[key].label)}
              primary={index === 0 && (key === 'complete' || key === 'reschedule')}
              danger={ACTIONS[key].danger}
              disabled={disabled}
              onPress={() => onAction(key)}
            />
            {disabled && <Remark text={disabledReason(key)} />}
          </Fragment>
        ))}
      </View>
    </SectionCard>
  );
}

export function HistoryCard({ booking, locale }: CardProps) {
  const zone = useShopTimezone();
  const reschedules = rowsOf(booking.reschedules);
  return (
    <SectionCard title={t(locale, 'booking.d.history')}>
      {reschedules.length === 0 && <Txt v="small">{t(locale, 'booking.d.historyEmpty')}</Txt>}
      {reschedules.map(({ id, from, to, actor_type, created_at, reason }) => (
        <Inset key={id}>
          <Txt v="smallBold">{t(locale, 'booking.d.fromTo', { from: whenText(from, locale), to: whenText(to, locale) })}</Txt>
          <Txt v="small">
            {joinWithDots(
              t(locale, 'booking.d.historyBy', { actor: t(locale, `booking.d.actor.${actor_type}`) || actor_type }),
              created_at && formatUtcInZone(created_at, locale, zone),
              reason,
            )}
          </Txt>
        </Inset>
      ))}
    </SectionCard>
  );
}

const styles = StyleSheet.create({ actions: { gap: 8 } });
