import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { useMoney } from '@/pos/data/shopFacts';
import { bundleBlock, bundleItems, bundleSavings } from '@/pos/goods/bundles';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { say, sayPercent } from '@/pos/language/current';
import { textInLanguage } from '@/pos/language/textInLanguage';

export const BundleContents = memo(function BundleContents({ product }: { product: PosCatalogProduct }) {
  const { color, radius, tabular } = useUi();
  const money = useMoney();
  const items = bundleItems(product);
  if (items.length === 0) return null;
  const savings = bundleSavings(product);
  const separateTotal = Number(bundleBlock(product)?.components_total);
  return (
    <View style={[styles.box, { borderColor: color.divider, borderRadius: radius.inner }]}>
      <Txt v="smallBold">Bundle includes</Txt>
      {items.map(({ qty, name, variant_name, line_total }, i) => (
        <View key={i} style={styles.row}>
          <Txt v="small" numberOfLines={2} style={styles.name}>
            {`${qty} x ${name}${variant_name && ` (${variant_name})`}`}
          </Txt>
          {line_total > 0 && (
            <Txt v="small" style={tabular}>
              {money(line_total)}
            </Txt>
          )}
        </View>
      ))}
      {savings && (
        <Txt v="tiny" color={color.success} style={[styles.pill, { backgroundColor: color.successSoft }]}>
          {`${textInLanguage({ id: 'Hemat', en: 'Save' })} ${money(savings.amount)}`}
          {savings.percent !== 0 && ` (${sayPercent(savings.percent)})`}
          {separateTotal > 0 && `  ·  ${say('Items separately')} ${money(separateTotal)}`}
        </Txt>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { borderWidth: 1, padding: 12, gap: 6 },
  row: { flexDirection: 'row', gap: 12 },
  name: { flex: 1 },
  pill: { alignSelf: 'flex-start', marginTop: 2, paddingHorizontal: 10, paddingVertical: 4, borderRadius: 12 },
});
