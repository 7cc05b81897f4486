import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { fmtNum, withUnit } from '@/lib/numbers/quantity';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MoneyRow } from '@/ui/InfoRow';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/recipes';
import type { UsageReportRow } from '@/features/stock/recipeRecords';

export function UsageCard({ row }: { row: UsageReportRow }) {
  const t = useT();
  const locale = useLocale();
  const wholeQty = (qty: number) => fmtNum(qty, locale, 0);
  const qtyText = (qty: number) => withUnit(wholeQty(qty), row.unit);
  const [addedQty, removedQty, countDifference] = [row.adjusted_in, row.adjusted_out, row.opname_delta].map(num);

  return (
    <Inset style={styles.card}>
      <View style={styles.head}>
        <Txt v="bodyBold" numberOfLines={1} style={styles.name}>
          {row.name}
        </Txt>
        {!!row.is_low && <StatusChip tone="warning" label={t('recipes.chip.lowStock')} />}
      </View>
      <MoneyRow label={t('recipes.usage.used')} value={`${qtyText(row.used)} (${formatIdr(row.used_cost)})`} />
      <MoneyRow label={t('recipes.usage.purchased')} value={qtyText(row.purchased)} />
      {!!(addedQty || removedQty) && (
        <MoneyRow label={t('recipes.usage.adjusted')} value={`+${wholeQty(addedQty)} / -${qtyText(removedQty)}`} />
      )}
      {countDifference !== 0 && (
        <MoneyRow
          label={t('recipes.usage.opname')}
          value={(countDifference > 0 ? '+' : '') + qtyText(countDifference)}
          danger={countDifference < 0}
        />
      )}
      {row.shortfall > 0 && (
        <MoneyRow
          danger
          label={t('recipes.usage.shortfall')}
          value={t('recipes.usage.shortfallValue', { qty: qtyText(row.shortfall), events: row.shortfall_events })}
        />
      )}
      <MoneyRow label={t('recipes.usage.stockNow')} value={qtyText(row.current_stock)} />
    </Inset>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
