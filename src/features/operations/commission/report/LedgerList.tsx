import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/operations/commission';
import { useShopTime } from '@/ui/hooks/useShopTime';
import type { CommissionLedgerEntry } from '../records';
import { AmountLine } from './AmountLine';

const TONES: Record<string, StatusTone> = { ACCRUAL: 'success', REVERSAL: 'danger', PAYOUT: 'info' };

export function LedgerList({ rows, showStaff }: { rows: CommissionLedgerEntry[]; showStaff: boolean }) {
  const t = useT();
  const shopTime = useShopTime();
  return (
    <View style={styles.list}>
      {rows.map(({ id, type, staff_name, sales_no, occurred_at, amount, note }) => (
        <Inset key={id} radius="inner" style={styles.entry}>
          <AmountLine amount={amount}>
            <StatusChip tone={TONES[type]} label={t(`commission.type.${type}`) || type} />
          </AmountLine>
          <Txt v="small">{joinWithDots(showStaff && staff_name, sales_no, shopTime(occurred_at))}</Txt>
          {!!note && (
            <Txt v="small" numberOfLines={2}>
              {note}
            </Txt>
          )}
        </Inset>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: 8 }, entry: { gap: 4 } });
