import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { BentoTile } from '@/ui/bento/BentoTile';
import { TileTitle } from '@/ui/charts/TileTitle';
import '@/texts/reports/profitLoss';
import { figureOf } from './overviewApi';
import type { ProfitLossReport } from './profitLossApi';

type Line = [text: string, amount: number, kind?: 'total'];

function linesOf(report: ProfitLossReport): Line[] {
  const amount = (name: keyof ProfitLossReport) => figureOf(report[name]);
  return [
    ['line.collected', amount('collected')],
    ['line.tax', -amount('tax')],
    ['line.delivery', -amount('delivery')],
    ['line.paymentFees', -amount('payment_fees')],
    ['netSales', amount('net_sales'), 'total'],
    ['line.cogs', -amount('cogs')],
    ['grossProfit', amount('gross_profit'), 'total'],
    ['line.expenses', -amount('total_expenses')],
    ['netProfit', amount('net_profit'), 'total'],
  ];
}

/** A table from the total sales down to the net profit. */
export function Statement({ report }: { report: ProfitLossReport }) {
  const t = useT();
  const { color } = useUi();
  return (
    <BentoTile>
      <TileTitle title={t('profitLoss.statementTitle')} />
      {linesOf(report).map(([text, amount, kind], i) => {
        const v = kind === 'total' ? 'smallBold' : 'small';
        return (
          <View key={text} style={[styles.line, i > 0 && [styles.divided, { borderTopColor: color.divider }]]}>
            <Txt v={v} style={styles.label}>
              {t(`profitLoss.${text}`)}
            </Txt>
            <Txt
              v={v}
              color={kind === 'total' && amount < 0 ? color.danger : undefined}
              numberOfLines={1}
              adjustsFontSizeToFit
              style={styles.amount}
            >
              {formatIdr(amount)}
            </Txt>
          </View>
        );
      })}
    </BentoTile>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth },
  label: { flex: 1 },
  amount: { maxWidth: '55%', textAlign: 'right' },
});
