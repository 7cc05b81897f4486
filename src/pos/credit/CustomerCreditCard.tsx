/*
 * Shows a customer's credit account and opens the sheet that takes a payment on it. The account
 * comes from `useCreditAccount`, and the balance shown on the card is also the one passed to the
 * sheet as `owed`, so the two agree. The sheet stays mounted while it is closed; a new opening or
 * another customer changes its key, which discards the old form.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { posDateFormat } from '@/pos/data/posDate';
import { useUserStore } from '@/pos/data/session';
import { useTranslate } from '@/pos/language/useTranslate';
import { CreditPaymentSheet } from './CreditPaymentSheet';
import { useCreditAccount } from './creditAccounts';
import { accountState, termsLabel } from './creditRules';
import { useCreditMoney } from './useCreditMoney';

export function CustomerCreditCard({ customerId }: { customerId: number | string }) {
  const { color } = useUi();
  const t = useTranslate();
  const { money } = useCreditMoney();
  const token = useUserStore(({ user }) => user.token);
  const { account, graceDays, loading } = useCreditAccount({ token, customerId });
  // `opening` counts the openings and is part of the sheet's key, so that each opening starts with a new form.
  const [sheet, setSheet] = useState({ opening: 0, open: false });
  // Covers both a customer without an account and an account that has not been read yet. The hooks
  // must stay above this return, since React needs the same hooks on each render.
  if (!account) return null;

  // A missing or unreadable balance counts as 0, which also hides the due date and the payment
  // button.
  const owed = Number(account.balance) || 0;
  // Grace days do not count here, but they do in `accountState`. With 2 days overdue and 3 grace
  // days, the due date turns red while the card shows no "Overdue" pill.
  const isOverdue = Number(account.overdue_days) > 0;
  const state = accountState(account, graceDays);
  return (
    <Card>
      <View style={styles.head}>
        <Txt v="heading">Credit account</Txt>
        {state !== 'ok' && <StatusPill tone="danger" label={state === 'blocked' ? 'Blocked' : 'Overdue'} />}
      </View>
      <KeyValue label="Owes" value={money(owed)} valueColor={owed > 0 ? color.warning : undefined} />
      <KeyValue label="Credit limit" value={money(account.credit_limit)} />
      <KeyValue label="Available credit" value={money(account.available_credit)} />
      <KeyValue label="Terms" value={termsLabel(account.terms_days, t)} />
      {owed > 0 && !!account.oldest_due_date && (
        <KeyValue
          label="Oldest due date"
          value={
            posDateFormat(account.oldest_due_date, 'DD MMM YYYY') +
            (isOverdue ? ` (${account.overdue_days} ${t('days overdue')})` : '')
          }
          valueColor={isOverdue ? color.danger : undefined}
        />
      )}
      {owed > 0 && (
        <Button
          label="Receive payment"
          onPress={() => setSheet({ opening: sheet.opening + 1, open: true })}
          block
          style={styles.button}
        />
      )}
      <CreditPaymentSheet
        key={`${customerId}:${sheet.opening}`}
        visible={sheet.open}
        onClose={() => setSheet({ ...sheet, open: false })}
        customerId={customerId}
        owed={owed}
        reading={loading}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8, marginBottom: 6 },
  button: { marginTop: 10 },
});
