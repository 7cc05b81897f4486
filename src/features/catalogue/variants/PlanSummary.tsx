import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { rowsOf } from '@/lib/net/responseBody';
import { formatIdr } from '@/lib/numbers/money';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import '@/texts/catalogue/variants';
import type { ChangeKind, VariantMatrixPlan } from './api';

const KINDS: [ChangeKind, StatusTone][] = [
  ['add', 'success'],
  ['keep', 'neutral'],
  ['reactivate', 'info'],
  ['rename', 'info'],
  ['adopt', 'info'],
  ['deactivate', 'warning'],
  ['remove', 'danger'],
];
const NEW_ROWS_SHOWN = 8;

/** Says what applying the options will do, and names each variant that will disappear. */
export function PlanSummary({ plan }: { plan: VariantMatrixPlan }) {
  const t = useT();
  const { color } = useUi();
  if (plan.summary.unchanged) return <Txt v="small">{t('variants.previewUnchanged')}</Txt>;

  const added = rowsOf(plan.add);
  const renderLines = (texts: string[], textColor?: string) =>
    texts.map((text, i) => (
      <Txt key={i} v="small" color={textColor}>
        {text}
      </Txt>
    ));
  const newRows = added
    .slice(0, NEW_ROWS_SHOWN)
    .map(({ name, sku, price }) => t('variants.plan.newRow', { name, sku: sku || '-', price: formatIdr(Number(price) || 0) }));
  if (added.length > NEW_ROWS_SHOWN) newRows.push(t('variants.plan.more', { count: added.length - NEW_ROWS_SHOWN }));
  const deactivated = rowsOf(plan.deactivate).map(({ name }) => t('variants.plan.deactivateRow', { name }));
  const removed = rowsOf(plan.remove).map(({ name }) => t('variants.plan.removeRow', { name }));
  const warnings = rowsOf(plan.warnings).map(({ code, message }) =>
    code === 'LEGACY_VARIANTS_REMAIN' ? t('variants.plan.legacyRemain') : message || code,
  );

  return (
    <>
      <View style={styles.chips}>
        {KINDS.map(([kind, tone]) => {
          const count = Number(plan.summary[kind]);
          return count > 0 && <StatusChip key={kind} tone={tone} label={t(`variants.plan.${kind}`, { count })} />;
        })}
      </View>
      {renderLines(newRows)}
      {renderLines(deactivated, color.warning)}
      {renderLines(removed, color.danger)}
      {renderLines(warnings, color.warning)}
    </>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 } });
