import { StyleSheet, View } from 'react-native';
import { Txt } from '@/kit/Txt';
import { addonNamesOf } from '@/lib/sale/addonNames';
import { TextHelper } from '@/pos/data/helpers';
import { linePicture } from '@/pos/data/lineTexts';
import { useMoney } from '@/pos/data/shopFacts';
import { verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { OrderThumb } from '@/pos/orderKit/OrderThumb';
import { pieceAmount, type ShopperLine } from './lineAmounts';

const shorten = (name?: string | null) => TextHelper.trimText(name ?? '', 20);

export function LineSummary({ line, withQuantity }: { line: ShopperLine; withQuantity?: boolean }) {
  const t = useTranslate();
  const money = useMoney();
  const addons = addonNamesOf(line.addon_data).join(', ');
  return (
    <View style={styles.row}>
      <OrderThumb uri={linePicture(line)} size={52} />
      <View style={styles.texts}>
        <Txt v="bodyBold">{verbatim(shorten(line.products?.product_name))}</Txt>
        {!!line.product_varian_id && (
          <Txt v="small">{`${t('Varian')}: ${shorten(line.product_variants?.product_variant_name)}`}</Txt>
        )}
        {!!addons && <Txt v="small">{`${t('Addon')}: ${addons}`}</Txt>}
        <Txt>{`${withQuantity ? `${Number(line.qty)} x ` : ''}${money(pieceAmount(line))}`}</Txt>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, minWidth: 0, gap: 1 },
});
