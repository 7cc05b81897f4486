import { Fragment, type ReactNode, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Rect } from 'react-native-svg';
import { t } from '@/core/i18n/translate';
import { barsOf } from '@/lib/barcode/bars';
import { layoutOf } from '@/lib/labels/layout';
import { barcodeText, drawingSymbology, isDrawable, type LabelItem, type LabelTemplate } from '@/lib/labels/records';
import type { AppLocale } from '@/lib/texts';
import '@/texts/catalogue/labels';
import { footText, PROBLEM_RED, priceText } from './labelTexts';

type Props = {
  tpl: LabelTemplate;
  item: LabelItem;
  /** How many pixels (dp) of the screen show one millimetre of the label. */
  scale: number;
  shopName?: string | null;
  showPrice: boolean;
  locale: AppLocale;
};

const MM_PER_POINT = 0.3528;

/** A label as it will be printed. The theme and the text size of the phone do not change the preview. */
export function LabelPreview({ tpl, item, scale, shopName, showPrice, locale }: Props) {
  const { label, padding_mm, fonts, zones, name_max_lines, barcode } = layoutOf(tpl);
  const value = isDrawable(item.barcode) ? barcodeText(item.barcode) : '';
  const symbology = drawingSymbology(item.barcode);
  const bars = useMemo(() => barsOf(value, symbology), [value, symbology]);
  const height = barcode.height_mm * scale;
  const footer = footText(item);

  const textLine = (content: ReactNode, points: number, style?: object, lines = 1) => {
    const fontSize = points * MM_PER_POINT * scale;
    return (
      <Text numberOfLines={lines} allowFontScaling={false} style={[styles.ink, { fontSize, lineHeight: fontSize * 1.1 }, style]}>
        {content}
      </Text>
    );
  };

  function barcodeBlock() {
    const problemKey = item.barcode?.status === 'MISSING' ? 'labels.preview.noBarcode' : 'labels.preview.invalidBarcode';
    if (!bars)
      return <View style={[styles.problem, { height }]}>{textLine(t(locale, problemKey), fonts.sku_pt, styles.red)}</View>;
    return (
      <View style={{ paddingHorizontal: barcode.quiet_zone_mm * scale }}>
        <Svg width="100%" height={height} viewBox={`0 0 ${bars.total} 10`} preserveAspectRatio="none">
          {bars.rects.map(([x, width]) => (
            <Rect key={x} x={x} y={0} width={width} height={10} fill="#000" />
          ))}
        </Svg>
        {barcode.show_text && textLine(value, fonts.barcode_text_pt, styles.value)}
      </View>
    );
  }

  function zoneContent(name: string) {
    if (name === 'name') return textLine(item.name, fonts.name_pt, styles.name, name_max_lines);
    if (name === 'variant' && item.variant_name) return textLine(item.variant_name, fonts.variant_pt);
    if (name === 'price' && showPrice && priceText(item)) return textLine(priceText(item), fonts.price_pt, styles.price);
    return name === 'barcode' && barcodeBlock();
  }

  return (
    <View style={[styles.label, { width: label.width_mm * scale, height: label.height_mm * scale, padding: padding_mm * scale }]}>
      {zones.map((name, i) => (
        <Fragment key={i}>{zoneContent(name)}</Fragment>
      ))}
      {!!(footer || shopName) && (
        <View style={styles.foot}>
          {textLine(footer, fonts.sku_pt, styles.rest)}
          {!!shopName && textLine(shopName, fonts.shop_pt)}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  label: {
    backgroundColor: '#fff',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#94a3b8',
    overflow: 'hidden',
    justifyContent: 'space-between',
  },
  ink: { color: '#000' },
  name: { fontWeight: '700' },
  price: { fontWeight: '800' },
  value: { textAlign: 'center', letterSpacing: 1 },
  problem: { borderWidth: 1, borderStyle: 'dashed', borderColor: PROBLEM_RED, alignItems: 'center', justifyContent: 'center' },
  red: { color: PROBLEM_RED },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  rest: { flex: 1 },
});
