/*
 * Draws the price ladder: a line for the regular price, then a line for each tier in the order
 * given. It calculates no prices. Unit prices, savings and margins come ready in the tiers, and
 * the code here only decides which of them to show and which tiers to mark as below cost.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { fmtNum } from '@/lib/numbers/quantity';
import { StatusChip } from '@/ui/bento/StatusChip';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/catalogue/wholesale';
import type { WholesaleWarning } from './api';

export type TierLadderRow = {
  min_qty: number;
  /**
   * May be text, so it goes through `Number` before it is formatted.
   */
  price: number | string;
  savings_percent?: number | null;
  margin_percent?: number | null;
  below_cost?: boolean;
};

type Props = { regularPrice: number; tiers: TierLadderRow[]; warnings?: WholesaleWarning[] };

/** The price per piece for each quantity, starting with the regular price. */
export function TierLadder({ regularPrice, tiers, warnings = [] }: Props) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  // Without tiers even the regular price is left out, so callers can pass an empty list. The
  // return stands after the hooks because React needs them to run in the same order at each
  // render.
  if (tiers.length === 0) return null;
  // The tier's own flag is enough; otherwise a warning is matched by its minimum quantity. A
  // BELOW_COST warning with `min_qty` 10 marks the tier from 10 pieces but not the one from 20,
  // and a warning without a quantity marks no tier.
  const isBelowCost = (tier: TierLadderRow) =>
    tier.below_cost || warnings.some(({ code, min_qty }) => code === 'BELOW_COST' && min_qty === tier.min_qty);

  // A margin is shown whenever it is present, including 0 and negative values. Savings must be
  // above 0: `Number` turns null into 0 and undefined into NaN, and both fail the comparison.
  // `min_qty` is also the React key, so two tiers must not share a quantity.
  return (
    <View style={styles.ladder}>
      <Txt v="bodyBold">{t('wholesale.ladderTitle')}</Txt>
      <Inset radius="inner" style={styles.ladder}>
        {regularPrice > 0 && (
          <View style={styles.line}>
            <Txt style={styles.from}>{t('wholesale.ladderRegular')}</Txt>
            <Txt v="bodyBold">{formatIdr(regularPrice)}</Txt>
          </View>
        )}
        {tiers.map((tier) => (
          <View key={tier.min_qty} style={styles.line}>
            <View style={styles.from}>
              <Txt>{t('wholesale.ladderFrom', { qty: tier.min_qty })}</Txt>
              {tier.margin_percent != null && (
                <Txt v="small">{t('wholesale.margin', { pct: fmtNum(tier.margin_percent, locale) })}</Txt>
              )}
            </View>
            {isBelowCost(tier) && <StatusChip tone="warning" label={t('wholesale.belowCost')} />}
            <View style={styles.price}>
              <Txt v="bodyBold">{formatIdr(Number(tier.price))}</Txt>
              {Number(tier.savings_percent) > 0 && (
                <Txt v="small" color={color.success}>
                  {t('wholesale.savings', { pct: fmtNum(tier.savings_percent, locale) })}
                </Txt>
              )}
            </View>
          </View>
        ))}
      </Inset>
    </View>
  );
}

const styles = StyleSheet.create({
  ladder: { gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  from: { flex: 1 },
  price: { alignItems: 'flex-end' },
});
