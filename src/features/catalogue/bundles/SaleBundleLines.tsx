import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { Txt } from '@/kit/Txt';
import '@/texts/catalogue/bundleSale';
import { useSaleBundleLinesQuery } from './api';
import { componentText } from './bundleRecord';

/** Lists the components of the bundles that an order contains. */
export function SaleBundleLines({ salesId, hasBundle }: { salesId: number | null; hasBundle: boolean }) {
  const t = useT();
  const isVisible = useIsOwnerOrAdmin() && hasBundle;
  const { data: lines, isError } = useSaleBundleLinesQuery(salesId, isVisible);
  if (!isVisible || isError || !lines?.length) return null;
  return (
    <View style={styles.lines}>
      <Txt v="smallBold">{t('bundles.sale.includes')}</Txt>
      {lines.map(({ sales_detail_id, items }) => (
        <View key={sales_detail_id}>
          {items.map((item, i) => (
            <Txt key={i} v="small">
              {componentText(item)}
              {item.qty_restored > 0 && ` · ${t('bundles.sale.restored', { qty: item.qty_restored })}`}
            </Txt>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ lines: { gap: 6 } });
