/*
 * Sums up a recipe below its lines: cost, price, margin and the number of portions that the stock
 * allows. It calculates none of these figures itself, so the same footer serves a saved recipe and
 * an unsaved draft. Unknown figures are null and must stay distinct from 0.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { fmtNum } from '@/lib/numbers/quantity';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MoneyRow } from '@/ui/InfoRow';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/recipes';
import { Warning } from '../CostChange';
import type { Figures } from '../recipeDraft';
import { FEW_PORTIONS, percentOrDash, portionsTone, rupiahOrDash } from '../recipeTexts';

/**
 * The keys are the tones that `portionsTone` returns, so a new tone there needs a chip text here.
 */
const CHIPS = { danger: 'recipes.chip.out', warning: 'recipes.chip.low', success: 'recipes.chip.ok' };

type Props = { figures: Figures; price: number | null; isEstimate: boolean };

export function CostFooter({ figures, price, isEstimate }: Props) {
  const t = useT();
  const locale = useLocale();
  const { cost, complete, margin, marginPct, servings, limiting } = figures;
  // The percentage is added only if both the amount and the percentage are known, so a dash for
  // the margin is never followed by a number in brackets.
  const marginPercent = margin != null && marginPct != null ? ` (${percentOrDash(marginPct, locale)})` : '';
  // The test is against null, not for truthiness, because 0 portions must still get a chip. An
  // unknown number gives false and no chip.
  const tone = servings != null && portionsTone(servings);

  function portions() {
    if (servings == null) return t('recipes.canMakeUnknown');
    const count = fmtNum(servings, locale, 0);
    // The limiting ingredient is named only when fewer than `FEW_PORTIONS` can be made. At exactly
    // that number the plain text appears.
    return limiting && servings < FEW_PORTIONS
      ? t('recipes.canMakeLimited', { count, name: limiting })
      : t('recipes.canMake', { count });
  }

  return (
    <Inset style={styles.footer}>
      <MoneyRow label={t('recipes.cost')} value={rupiahOrDash(cost)} />
      <MoneyRow label={t('recipes.price')} value={rupiahOrDash(price)} />
      <MoneyRow label={t('recipes.margin')} value={rupiahOrDash(margin) + marginPercent} danger={Number(margin) < 0} />
      {!complete && <Warning>{t('recipes.costIncomplete')}</Warning>}
      <View style={styles.row}>
        <Txt v="small" style={styles.grow}>
          {portions()}
        </Txt>
        {tone && <StatusChip tone={tone} label={t(CHIPS[tone])} />}
      </View>
      {isEstimate && <Txt v="small">{t('recipes.liveEstimate')}</Txt>}
    </Inset>
  );
}

const styles = StyleSheet.create({
  footer: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
});
