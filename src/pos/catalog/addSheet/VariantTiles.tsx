import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { CENTER_TEXT, Txt } from '@/kit/Txt';
import type { PosCatalogProduct, ProductVariantRecord } from '@/pos/goods/types';
import { verbatim } from '@/pos/language/current';
import { PhotoWell } from '../productPills';
import { SheetCard, tileOutline } from './SheetCard';

type Props = {
  product: PosCatalogProduct;
  /** Null means the product itself. */
  chosen: ProductVariantRecord | null;
  onChoose: (variant: ProductVariantRecord | null) => void;
  narrow: boolean;
  withPictures: boolean;
};

/** The variants of a product as tiles. The first tile is the product itself. */
export function VariantTiles({ product, chosen, onChoose, narrow, withPictures }: Props) {
  const ui = useUi();
  const { color, radius } = ui;
  const variants = product.product_variants ?? [];
  const hasPhotos = withPictures && variants.some(({ url }) => url);
  return (
    <SheetCard title="Variants">
      <View style={styles.tiles}>
        {[null, ...variants].map((variant) => {
          const selected = variant === chosen;
          const name = variant ? verbatim(variant.product_variant_name) || '-' : 'Default';
          return (
            <Tap
              key={variant?.id ?? 0}
              accessibilityLabel={name}
              accessibilityState={{ selected }}
              onPress={() => onChoose(variant)}
              style={[
                styles.tile,
                narrow ? styles.third : styles.fixed,
                { borderRadius: radius.inner, backgroundColor: selected ? color.ink : color.subtle },
                tileOutline(ui, selected),
              ]}
            >
              {hasPhotos && <PhotoWell uri={variant ? variant.url : product.product_images?.[0]?.url} alt={name} height={60} />}
              <Txt v="smallBold" numberOfLines={2} color={selected ? color.onInk : undefined} style={CENTER_TEXT}>
                {name}
              </Txt>
            </Tap>
          );
        })}
      </View>
    </SheetCard>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  tile: { minHeight: 56, padding: 6, gap: 6, justifyContent: 'center' },
  third: { width: '31.5%' },
  fixed: { width: 120 },
});
