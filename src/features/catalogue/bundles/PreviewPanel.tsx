/*
 * Shows the calculated availability, prices, cost and margin of the bundle being edited. The panel
 * first picks one of four contents: a waiting text, the figures, an error or a skeleton. The
 * figures are then formatted from the preview alone, without looking at the form, and the warnings
 * follow at the end.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { percentText } from '@/lib/numbers/quantity';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MoneyRow } from '@/ui/InfoRow';
import { SkeletonRows } from '@/ui/skeleton/layouts';
import { FieldError, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/bundles';
import type { BundlePreview } from './bundleRecord';

type Props = { ready: boolean; preview?: BundlePreview; failure?: string | null };

/** Shows what the back end calculates for the current form. */
export function PreviewPanel({ ready, preview, failure }: Props) {
  const t = useT();
  function content() {
    if (!ready) return <Txt v="small">{t('bundles.preview.waiting')}</Txt>;
    // Figures take precedence over a failure: the error line appears only if there is no preview
    // to show, and the skeleton only if there is neither.
    if (preview) return <Figures {...preview} />;
    return failure ? <FieldError message={failure} /> : <SkeletonRows count={3} withIcon={false} />;
  }
  return <FormTile title={t('bundles.preview.title')}>{content()}</FormTile>;
}

function Figures({
  stock_mode,
  available,
  limiting_component,
  price,
  components_total,
  savings,
  cost,
  margin,
  warnings,
}: BundlePreview) {
  const t = useT();
  const locale = useLocale();
  // Puts the percentage in brackets after the amount; a percentage of null is shown as 0.
  const withPercent = (amount: number, percent: number | null) => `${formatIdr(amount)} (${percentText(percent ?? 0, locale)})`;
  const isVirtual = stock_mode === 'VIRTUAL';
  // Savings that are missing, zero or negative are shown as an amount of 0. A missing cost or
  // margin is shown as '-' instead, so that it cannot be mistaken for a real 0, and a negative
  // margin stays visible. A warning code without a text of its own shows the message from the back
  // end. The index serves as key, so two warnings with the same code do not clash.
  return (
    <View style={styles.figures}>
      <View>
        <MoneyRow
          strong
          label={t(isVirtual ? 'bundles.preview.available' : 'bundles.preview.assembledStock')}
          value={String(available)}
        />
        {isVirtual && !!limiting_component && <Txt v="small">{t('bundles.limitedBy', { name: limiting_component.name })}</Txt>}
      </View>
      <MoneyRow label={t('bundles.preview.price')} value={formatIdr(price)} />
      <MoneyRow label={t('bundles.preview.componentsTotal')} value={formatIdr(components_total)} />
      <MoneyRow
        label={t('bundles.preview.savings')}
        value={savings && savings.amount > 0 ? withPercent(savings.amount, savings.percent) : formatIdr(0)}
      />
      <MoneyRow label={t('bundles.preview.cost')} value={cost == null ? '-' : formatIdr(cost)} />
      <MoneyRow label={t('bundles.preview.margin')} value={margin ? withPercent(margin.margin, margin.margin_pct) : '-'} />
      {warnings.map(({ code, message }, i) => (
        <StatusChip
          key={i}
          tone={code === 'SELLING_BELOW_COST' ? 'danger' : 'warning'}
          label={t(`bundles.warning.${code}`) || message}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ figures: { gap: 8 } });
