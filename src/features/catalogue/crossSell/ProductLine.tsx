/*
 * Draws a product as a picture, a name, a short note and at most one state chip. The general line
 * takes ready texts, while the variant for related products works out the name and price from the
 * record and then uses the general line.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { resolveMediaUrl } from '@/core/shop/media';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoThumb } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/catalogue/crossSell';
import { type CrossSellProduct, isInactive, type RelatedProduct } from './crossSellRecords';
import { nameOf } from './linksDraft';

/**
 * The product is partial because the chip works with whatever fields are present; the overview
 * passes only the status.
 */
type Props = { picture?: string | null; name: string; note?: string; product?: Partial<CrossSellProduct> | null };

/**
 * The resolved URL only decides between picture and icon. The thumbnail gets the picture value as
 * it was passed in.
 */
const Thumb = ({ picture, name }: Pick<Props, 'picture' | 'name'>) =>
  resolveMediaUrl(picture) ? <BentoThumb uri={picture} name={name} size={40} /> : <BentoIconChip icon="package" size={40} />;

export function ProductLine({ picture, name, note, product }: Props) {
  return (
    <View style={styles.line}>
      <Thumb picture={picture} name={name} />
      <View style={styles.texts}>
        <Txt v="bodyBold" numberOfLines={1}>
          {name}
        </Txt>
        <View style={styles.notes}>
          {!!note && <Txt v="small">{note}</Txt>}
          {product && <StateChip {...product} />}
        </View>
      </View>
    </View>
  );
}

/** A linked or suggested product with its price. */
export function RelatedLine({ related }: { related: RelatedProduct }) {
  const { product } = related;
  // The effective price wins if it is a finite number, otherwise the normal price. Null must
  // become NaN explicitly, because Number(null) is 0 and would show as a price. For example, null
  // and "15000" give 15000; if both are missing, the result is undefined and the note stays empty.
  const price = [product?.effective_price, product?.price].map((value) => Number(value ?? Number.NaN)).find(Number.isFinite);
  return (
    <ProductLine
      picture={product?.main_image}
      name={nameOf(related)}
      note={price === undefined ? '' : formatIdr(price)}
      product={product}
    />
  );
}

/**
 * The first match wins: a product that is both deleted and sold out shows only the deleted chip.
 * Availability must be exactly false, so a record without that field is not marked as sold out.
 */
function StateChip(product: Partial<CrossSellProduct>) {
  const t = useT();
  if (product.deleted) return <StatusChip tone="danger" label={t('crossSell.deleted')} />;
  if (isInactive(product)) return <StatusChip label={t('crossSell.inactive')} />;
  return product.is_available === false && <StatusChip tone="warning" label={t('crossSell.soldOut')} />;
}

const styles = StyleSheet.create({
  line: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  notes: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
});
