import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { formatIdr } from '@/lib/numbers/money';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MoneyRow } from '@/ui/InfoRow';
import '@/texts/orders/credit';
import { statusLabel, statusTone } from './messages';

export function InvoiceStatus({ status }: { status: string }) {
  const locale = useLocale();
  return <StatusChip label={statusLabel(locale, status)} tone={statusTone(status)} />;
}

export const ChipLine = ({ children }: { children: ReactNode }) => <View style={styles.chips}>{children}</View>;

export function Deductions({ paid, credited, writtenOff }: Record<'paid' | 'credited' | 'writtenOff', number>) {
  const t = useT();
  return (
    <>
      <MoneyRow label={t('credit.statement.paid')} value={`-${formatIdr(paid)}`} />
      <MoneyRow label={t('credit.statement.creditNotes')} value={`-${formatIdr(credited)}`} />
      <MoneyRow label={t('credit.statement.writtenOff')} value={`-${formatIdr(writtenOff)}`} />
    </>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginVertical: 2 } });
