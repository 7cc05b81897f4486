import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { formatRuleDate } from '@/features/catalogue/products/priceRuleSummary';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/catalogue/products';
import { pricesOf, stockStateOf } from './productPrices';
import type { ProductRecord } from './productRecord';
import { useProductFacts } from './useProductFacts';

type Props = { product: ProductRecord };

export function ShownPrice({ product }: Props) {
  const { color, tabular } = useUi();
  return (
    <Txt v="bodyBold" color={color.accent} style={tabular}>
      {formatIdr(pricesOf(product).currentPrice)}
    </Txt>
  );
}

export function PriceLine({ product }: Props) {
  const t = useT();
  const locale = useLocale();
  const { listPrice, hasPriceRule, isDiscounted } = pricesOf(product);
  const name = product.price_rule?.name || t('products.seasonalPrice');
  const endDate = product.price_rule?.end_date;
  return (
    <View style={styles.line}>
      <ShownPrice product={product} />
      {hasPriceRule && (
        <Txt v="small" numberOfLines={1} style={styles.reason}>
          {endDate ? t('products.seasonalUntil', { name, date: formatRuleDate(endDate, locale) }) : name}
        </Txt>
      )}
      {!hasPriceRule && isDiscounted && (
        <Txt v="small" style={styles.struck}>
          {formatIdr(listPrice)}
        </Txt>
      )}
    </View>
  );
}

/** Shows the current price. The last line shows the price without the price rule, or the list price if no rule applies. */
export function CompactPrice({ product }: Props) {
  const t = useT();
  const { listPrice, regularPrice, hasPriceRule } = pricesOf(product);
  return (
    <View style={styles.cell}>
      <ShownPrice product={product} />
      {hasPriceRule && <StatusChip tone="lavender" label={t('products.seasonalPrice')} />}
      <Txt v="small">
        {hasPriceRule ? t('products.regularPrice', { price: formatIdr(regularPrice) }) : `Base ${formatIdr(listPrice)}`}
      </Txt>
    </View>
  );
}

/** Shows the stock and a note. If the shop does not count its stock, shows only the note. */
export function StockLine({ product, isLow, note }: Props & { isLow: boolean; note?: string }) {
  const t = useT();
  const { color } = useUi();
  const hasStock = useProductFacts().stockPlace !== 'none';
  const state = stockStateOf(product, isLow);
  const stockText = hasStock && t(`products.stock.${state}`, { n: Math.round(num(product.stock)) });
  const text = joinWithDots(stockText, note);
  const stockColor = { out: color.danger, low: color.warning, ok: undefined }[state];
  return (
    !!text && (
      <Txt v="small" numberOfLines={1} color={stockText ? stockColor : undefined}>
        {text}
      </Txt>
    )
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  reason: { maxWidth: '100%' },
  struck: { textDecorationLine: 'line-through' },
  cell: { gap: 2, alignItems: 'flex-start' },
});
