import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { groupedThousands } from '@/lib/numbers/money';
import { getPriceDisplay } from '@/pos/goods/prices';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { verbatim } from '@/pos/language/current';
import { plainDescription } from './addSheet/descriptionText';
import { getMainImageUrl } from './imageAndPrice';
import { PhotoWell, PriceRuleTag } from './productPills';

/** The texts, picture and price of a product, for the Products tab and the add-to-cart sheet. */

export const rupiah = (amount: number) => `Rp ${groupedThousands(amount)}`;

export const categoryNameOf = (product: PosCatalogProduct) => verbatim(product.product_categories?.product_category_name) || '-';

export const descriptionOf = ({ description, product_description, short_description }: PosCatalogProduct): string =>
  [description, product_description, short_description].map((html) => verbatim(plainDescription(html ?? ''))).find(Boolean) ??
  'No description available.';

export const Photo = ({ product, ...photoProps }: { product: PosCatalogProduct } & ComponentProps<typeof PhotoWell>) => (
  <PhotoWell uri={getMainImageUrl(product)} alt={verbatim(product.product_name)} tone={product.id} {...photoProps} />
);

export function PriceBlock({ item, atEnd }: { item: PosCatalogProduct; atEnd?: boolean }) {
  const { color, tabular } = useUi();
  const { price, originalPrice, priceRule, isMarkup } = getPriceDisplay(item);
  return (
    <View style={atEnd && styles.atEnd}>
      <Txt v="bodyBold" numberOfLines={1} color={color.accent} style={tabular}>
        {rupiah(price)}
      </Txt>
      {originalPrice !== null && (
        <Txt v="tiny" style={styles.struck}>
          {rupiah(originalPrice)}
        </Txt>
      )}
      <PriceRuleTag priceRule={priceRule} isMarkup={isMarkup} style={styles.rule} />
    </View>
  );
}

const styles = StyleSheet.create({
  atEnd: { alignItems: 'flex-end' },
  struck: { textDecorationLine: 'line-through' },
  rule: { marginTop: 4 },
});
