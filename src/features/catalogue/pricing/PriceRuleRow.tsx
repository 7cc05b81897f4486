import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow } from '@/ui/crud/MenuRow';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import '@/texts/common';
import '@/texts/catalogue/priceRules';
import { summarizePriceRule } from '../products/priceRuleSummary';
import { isRuleActive, isRuleOver, type PriceRule } from './priceRulePayload';
import type { PriceRuleOptions } from './priceRulesApi';

function scopeOf({ product_id, product_variant_id }: PriceRule, options?: PriceRuleOptions): string {
  if (!product_id) return '';
  const product = options?.products.find(({ id }) => Number(id) === Number(product_id))?.product_name || `#${product_id}`;
  if (!product_variant_id) return product;
  const variant = options?.variants.find(({ id }) => Number(id) === Number(product_variant_id));
  return `${product} · ${variant?.product_variant_name || `#${product_variant_id}`}`;
}

type Props = {
  row: PriceRule;
  options?: PriceRuleOptions;
  today: string;
  /** The ids of the rules that are being switched on or off. */
  busyIds: readonly unknown[];
  onEdit: (rule: PriceRule) => void;
  onMenu: (rule: PriceRule) => void;
  onToggle: (rule: PriceRule, active: boolean) => void;
};

export function PriceRuleRow({ row, options, today, busyIds, onEdit, onMenu, onToggle }: Props) {
  const t = useT();
  const locale = useLocale();
  const active = isRuleActive(row);
  const isOver = isRuleOver(row, today);
  const name = row.name || '-';
  const scope = scopeOf(row, options) || t('priceRules.allProducts');
  return (
    <>
      <MenuRow
        row={row}
        onEdit={onEdit}
        onMenu={onMenu}
        leading={<BentoIconChip icon="repeat" tone={active && !isOver ? 'success' : 'soft'} size={40} />}
        title={name}
        // Let both lines wrap, because the price change and the priority are at the end of their lines and must not be cut off.
        lines={[
          <Txt key="summary" v="smallBold">
            {summarizePriceRule(row, locale)}
          </Txt>,
          <Txt key="scope" v="small">
            {`${scope} · ${t('priceRules.priorityShort', { value: Number(row.priority) || 0 })}`}
          </Txt>,
        ]}
      />
      {/* The switch is outside the pressable part of the row, so that screen readers can reach the switch. */}
      <View style={styles.switch}>
        <RowSwitch
          label={`${t('priceRules.fieldActive')}: ${name}`}
          value={active}
          disabled={busyIds.includes(row.id)}
          onValueChange={(on) => onToggle(row, on)}
        />
        <Txt v="small">{isOver ? t('priceRules.over') : t(active ? 'common.active' : 'common.inactive')}</Txt>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  switch: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: -4, paddingLeft: 66, paddingBottom: 12 },
});
