import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useTheme } from '@/core/theme/themeColors';
import { formatIdr } from '@/lib/numbers/money';
import { BentoTile } from '@/ui/bento/BentoTile';
import { TileTitle } from '@/ui/charts/TileTitle';
import { ThemedText } from '@/ui/primitives/Themed';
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

/** From the money collected down to the net profit, line by line. */
export function Statement({ report }: { report: ProfitLossReport }) {
  const t = useT();
  const { divider } = useTheme();
  return (
    <BentoTile>
      <TileTitle title={t('profitLoss.statementTitle')} />
      {linesOf(report).map(([text, amount, kind], i) => {
        const type = kind === 'total' ? 'smallBold' : 'small';
        const color = kind === 'total' ? 'textStrong' : 'textSecondary';
        return (
          <View key={text} style={[styles.line, i > 0 && [styles.divided, { borderTopColor: divider }]]}>
            <ThemedText type={type} themeColor={color} style={styles.label}>
              {t(`profitLoss.${text}`)}
            </ThemedText>
            <ThemedText
              type={type}
              themeColor={kind === 'total' && amount < 0 ? 'danger' : color}
              numberOfLines={1}
              style={styles.amount}
            >
              {formatIdr(amount)}
            </ThemedText>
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
