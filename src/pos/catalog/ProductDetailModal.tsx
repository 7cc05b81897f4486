import { Fragment, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Card } from '@/kit/Card';
import { useKept } from '@/kit/hooks/useKept';
import { useUi } from '@/kit/KitProvider';
import { Divider, KeyValue } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { countsGoods } from '@/pos/data/shopFacts';
import { getPriceDisplay, getVariantUnitPrice } from '@/pos/goods/prices';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { Sheet } from '@/pos/kit/Sheet';
import { verbatim } from '@/pos/language/current';
import { categoryNameOf, descriptionOf, Photo, rupiah } from './productFacts';
import { PriceRuleTag, StockPill } from './productPills';

/** The maximum number of variants, and also of lines in the description. */
const MAX_SHOWN = 8;

export function ProductDetailModal({ product, onClose }: { product: PosCatalogProduct | null; onClose: () => void }) {
  const shownProduct = useKept(product);
  return (
    <Sheet visible={!!product} onClose={onClose} title="Product Detail" maxWidth={720}>
      {shownProduct && <Details product={shownProduct} />}
    </Sheet>
  );
}

function Details({ product }: { product: PosCatalogProduct }) {
  const { color, radius } = useUi();
  const isMobile = useWindowDimensions().width < 640;
  const { price, priceRule, isMarkup } = getPriceDisplay(product);
  const variants = product.product_variants ?? [];
  const lines = descriptionOf(product)
    .split(/\r?\n/)
    .filter((line) => line.trim());
  return (
    <View style={styles.column}>
      <Photo product={product} height={isMobile ? 190 : 230} radius={radius.card} iconSize={36} />
      <View>
        <Txt v="title">{verbatim(product.product_name)}</Txt>
        <Txt v="small">{categoryNameOf(product)}</Txt>
      </View>
      <View style={styles.figures}>
        <Fact label="Price" flex={1.4}>
          <Txt v="heading" numberOfLines={1} adjustsFontSizeToFit color={color.accent}>
            {rupiah(price)}
          </Txt>
          <PriceRuleTag priceRule={priceRule} isMarkup={isMarkup} />
        </Fact>
        {countsGoods() && (
          <Fact label="Stock" flex={1.2}>
            <Txt v="heading">{product.stock ?? 0}</Txt>
            <StockPill stock={product.stock} short />
          </Fact>
        )}
        <Fact label="Variants" flex={0.9}>
          <Txt v="heading">{variants.length}</Txt>
        </Fact>
      </View>
      <Fact label="Description">
        <Txt v="muted">{lines.slice(0, MAX_SHOWN).join('\n')}</Txt>
      </Fact>
      {variants.length > 0 && (
        <Fact label="Variants">
          {variants.slice(0, MAX_SHOWN).map((variant, i) => (
            <Fragment key={variant.id}>
              {i > 0 && <Divider style={styles.divider} />}
              <KeyValue label={verbatim(variant.product_variant_name) || '-'} value={rupiah(getVariantUnitPrice(variant))} />
            </Fragment>
          ))}
        </Fact>
      )}
    </View>
  );
}

const Fact = ({ label, flex, children }: { label: string; flex?: number; children: ReactNode }) => (
  <Card style={[styles.fact, { flex }]}>
    <Txt v="label">{label}</Txt>
    {children}
  </Card>
);

const styles = StyleSheet.create({
  column: { gap: 12 },
  figures: { flexDirection: 'row', gap: 8 },
  fact: { gap: 6, padding: 12 },
  divider: { marginVertical: 0 },
});
