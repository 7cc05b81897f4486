import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatCurrency, formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatShopDateTime, formatShopDay } from '@/lib/time/dates';
import { SectionCard } from '@/ui/tiles/SectionCard';
import '@/texts/orders/credit';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { CreditReceivable } from './records';

export function InvoiceHistory({ invoice, withLedger }: { invoice: CreditReceivable; withLedger: boolean }) {
  const t = useT();
  const { color, tabular } = useUi();
  const locale = useLocale();
  const zone = useShopTimezone();

  const payments = rowsOf(invoice.payments).map(({ amount, method, reference, received_at }) =>
    joinWithDots(
      formatCurrency(amount),
      method && (t(`credit.method.${method}`) || method),
      reference,
      received_at && formatShopDay(received_at, zone, locale),
    ),
  );
  const notes = rowsOf(invoice.credit_notes).map(({ amount, credit_note_amount, refund_due }) =>
    joinWithDots(
      formatCurrency(amount ?? credit_note_amount),
      num(refund_due) !== 0 && t('credit.invoice.refundDue', { amount: formatCurrency(refund_due) }),
    ),
  );
  const ledger = withLedger ? rowsOf(invoice.ledger) : [];

  return (
    <>
      <Lines title={t('credit.invoice.payments')} lines={payments} />
      <Lines title={t('credit.invoice.creditNotes')} lines={notes} />
      {ledger.length > 0 && (
        <SectionCard title={t('credit.invoice.ledger')} subtitle={t('credit.invoice.ledgerHelp')}>
          {ledger.map(({ id, entry_type, amount, balance_before, balance_after, created_at, note }) => (
            <View key={id} style={styles.entry}>
              <View style={styles.head}>
                <Txt v="smallBold">{t(`credit.entry.${entry_type}`) || entry_type}</Txt>
                <Txt v="smallBold" color={amount < 0 ? color.success : undefined} style={tabular}>
                  {formatIdr(amount)}
                </Txt>
              </View>
              <Txt v="small">
                {joinWithDots(
                  formatShopDateTime(created_at, zone, locale),
                  t('credit.invoice.balanceFlow', { before: formatIdr(balance_before), after: formatIdr(balance_after) }),
                )}
              </Txt>
              {!!note && <Txt v="small">{note}</Txt>}
            </View>
          ))}
        </SectionCard>
      )}
    </>
  );
}

function Lines({ title, lines }: { title: string; lines: string[] }) {
  const { color } = useUi();
  if (lines.length === 0) return null;
  return (
    <SectionCard title={title}>
      {lines.map((line, i) => (
        <Txt key={i} v="small" color={color.text}>
          {line}
        </Txt>
      ))}
    </SectionCard>
  );
}

const styles = StyleSheet.create({ entry: { gap: 2 }, head: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 } });
