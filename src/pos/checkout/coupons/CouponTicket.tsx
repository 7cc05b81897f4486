import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconWell } from '@/kit/Badges';
import { useUi } from '@/kit/KitProvider';
import { raised } from '@/kit/surface';
import { Tap } from '@/kit/Tap';
import { Txt } from '@/kit/Txt';
import { markedImage } from '@/lib/links/mainImage';
import { money } from '@/lib/numbers/money';
import { formatTemplate } from '@/lib/text/fillTemplate';
import type { CouponRecord } from '@/pos/data/couponRecord';
import { useCurrency } from '@/pos/data/shopFacts';
import { AppImage } from '@/pos/kit/AppImage';
import { sayPercent, verbatim } from '@/pos/language/current';
import { useTranslate } from '@/pos/language/useTranslate';
import { COUPON_TYPE_PERCENT, couponRuleLabels, hasCouponCap } from './couponRules';

type Props = {
  coupon: CouponRecord;
  /** The content on the right of the dashed line. */
  stub?: ReactNode;
  selected?: boolean;
  dimmed?: boolean;
  onPress?: () => void;
};

export function CouponTicket({ coupon, stub, selected, dimmed, onPress }: Props) {
  const ui = useUi();
  const { color, radius } = ui;
  const t = useTranslate();
  const currency = useCurrency();
  const product = coupon.product_id ? coupon.products : null;
  const picture = markedImage(product?.product_images)?.url;
  const amount =
    Number(coupon.type) === COUPON_TYPE_PERCENT ? sayPercent(Number(coupon.amount) || 0) : money(currency, coupon.amount);
  const title = product ? verbatim(coupon.coupon_name ?? '') : formatTemplate(t('{amount} Off'), { amount });
  const terms = product
    ? [verbatim(product.product_name)]
    : [
        `${t('Minimum transaction:')} ${money(currency, coupon.minimum_transaction)}`,
        hasCouponCap(coupon) && `${t('Maximum discount:')} ${money(currency, coupon.max_amount)}`,
      ];
  const limits = couponRuleLabels(coupon, t).join(' · ');
  return (
    <Tap
      accessibilityLabel={title}
      accessibilityState={{ selected: !!selected }}
      disabled={!onPress}
      onPress={onPress}
      style={[
        styles.ticket,
        { borderRadius: radius.tile },
        raised(ui),
        selected && { backgroundColor: color.primarySoft, borderWidth: 2, borderColor: color.primary },
        dimmed && styles.dimmed,
      ]}
    >
      {product ? (
        <View style={[styles.picture, { borderRadius: radius.icon, backgroundColor: color.subtle }]}>
          {!!picture && <AppImage source={{ uri: picture }} displayWidth={44} alt="" style={StyleSheet.absoluteFill} />}
        </View>
      ) : (
        <IconWell icon="tag" tone="primary" size={44} />
      )}
      <View style={styles.texts}>
        <Txt v="heading">{title}</Txt>
        <Txt v="small">{terms.filter(Boolean).join('\n')}</Txt>
        {!!limits && (
          <Txt v="tiny" numberOfLines={2}>
            {limits}
          </Txt>
        )}
      </View>
      {stub && <View style={[styles.stub, { borderLeftColor: color.line }]}>{stub}</View>}
    </Tap>
  );
}

const styles = StyleSheet.create({
  ticket: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 12, marginBottom: 10 },
  dimmed: { opacity: 0.45 },
  picture: { width: 44, height: 44, overflow: 'hidden' },
  texts: { flex: 1, minWidth: 0, gap: 2, paddingVertical: 12 },
  stub: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    width: 88,
    borderLeftWidth: 1.5,
    borderStyle: 'dashed',
  },
});
