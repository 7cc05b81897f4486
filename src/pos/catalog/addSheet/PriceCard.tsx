import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { fmtNum } from '@/lib/numbers/quantity';
import { formatTemplate } from '@/lib/text/fillTemplate';
import { posDateFormat } from '@/pos/data/posDate';
import { useMoney } from '@/pos/data/shopFacts';
import { effectiveStock } from '@/pos/goods/bundles';
import { getPriceDisplay } from '@/pos/goods/prices';
import { getTierLadder } from '@/pos/goods/tierLadder';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';
import { currentLanguage, say, sayPercent } from '@/pos/language/current';
import { isPassProduct } from '@/pos/passes/passRules';
import { normalizeLanguage } from '@/pos/phrases/translate';
import { Photo } from '../productFacts';
import { PriceRuleTag, StockPill } from '../productPills';
import { BundleContents } from './BundleContents';
import { SheetCard } from './SheetCard';

type Props = {
  product: PosCatalogProduct;
  variant: ProductVariantRecord | null;
  /** The price of the chosen add-ons. It is shown as the price if the product itself costs nothing. */
  addonAmount: number;
  size: number;
  withThumbnail: boolean;
};

export function PriceCard({ product, variant, addonAmount, size, withThumbnail }: Props) {
  const { color, radius, tabular, k } = useUi();
  const money = useMoney();
  const language = normalizeLanguage(currentLanguage());
  const { price, originalPrice, percentOff, priceRule, isMarkup } = getPriceDisplay(variant ?? product, { isVariant: !!variant });
  const lastDay = posDateFormat(priceRule?.end_date, 'DD MMM YYYY');
  const ladder = getTierLadder(product, variant);
  return (
    <SheetCard>
      <View style={styles.row}>
        {withThumbnail && <Photo product={product} width={56} height={56} />}
        <View style={styles.price}>
          <Txt v="label">Price</Txt>
          <Txt
            v="display"
            numberOfLines={1}
            adjustsFontSizeToFit
            style={[tabular, { fontSize: k(size), lineHeight: k(size + 8) }]}
          >
            {money(price || addonAmount)}
          </Txt>
        </View>
        {!isPassProduct(product) && <StockPill stock={variant ? variant.stock : effectiveStock(product)} />}
      </View>

      <View style={[styles.row, styles.wraps]}>
        {originalPrice !== null && (
          <>
            <StatusPill tone="danger" label={formatTemplate(say('{percent}% OFF'), { percent: fmtNum(percentOff, language) })} />
            <Txt v="small" style={styles.struck}>
              {money(originalPrice)}
            </Txt>
          </>
        )}
        {originalPrice === null && !priceRule && <Txt v="small">Regular price</Txt>}
        <PriceRuleTag priceRule={priceRule} isMarkup={isMarkup} />
        {!!lastDay && <Txt v="small">{formatTemplate(say('Valid until {date}'), { date: lastDay })}</Txt>}
      </View>

      {ladder.length > 0 && (
        <View style={[styles.ladder, { backgroundColor: color.subtle, borderRadius: radius.inner }]}>
          <Txt v="smallBold">Beli banyak, lebih hemat</Txt>
          {ladder.map((tier) => (
            <KeyValue
              key={tier.minQty}
              label={`${tier.minQty}+`}
              value={`${money(tier.price)}${(tier.savingsPercent ?? 0) > 0 ? `  (-${sayPercent(tier.savingsPercent)})` : ''}`}
            />
          ))}
        </View>
      )}
      <BundleContents product={product} />
    </SheetCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  // Reserve the height of the thumbnail, which appears a moment later.
  price: { flex: 1, minHeight: 56, justifyContent: 'center' },
  wraps: { flexWrap: 'wrap', rowGap: 6, marginTop: -6 },
  struck: { textDecorationLine: 'line-through' },
  ladder: { padding: 12, gap: 2 },
});
