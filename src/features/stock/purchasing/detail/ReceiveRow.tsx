import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { formatQty, itemName, withUnit } from '@/lib/numbers/quantity';
import { CrudField } from '@/ui/fields/CrudField';
import { MoneyField } from '@/ui/fields/NumberField';
import { QtyStepper } from '@/ui/fields/QtyStepper';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/purchasing';
import { PO_COST_MAX, PO_QTY_MAX, type PurchaseOrderLine } from '../records';
import { receivedOf } from '../status';
import type { ReceiptRow } from './receiptDraft';

type Props = ReceiptRow & {
  line: PurchaseOrderLine;
  allowOver: boolean;
  highlighted: boolean;
  onChange: (change: Partial<ReceiptRow>) => void;
};

export function ReceiveRow({ line, qty, cost, allowOver, highlighted, onChange }: Props) {
  const t = useT();
  const locale = useLocale();
  const remaining = num(line.qty_remaining);
  const ordered = withUnit(formatQty(receivedOf(line).ordered, locale), line.ingredient_unit);
  const skipped = num(qty) === 0;
  return (
    <Inset invalid={highlighted} style={[styles.row, skipped && styles.skipped]}>
      <Txt v="bodyBold" numberOfLines={2}>
        {itemName(line.product_name, line.variant_name)}
      </Txt>
      <Txt v="small" style={styles.remaining}>
        {t('po.receive.remaining', { remaining: formatQty(remaining, locale), ordered })}
      </Txt>
      <CrudField label={t('po.receive.qty')}>
        <QtyStepper
          value={qty}
          onChange={(typed) => onChange({ qty: typed })}
          max={allowOver ? PO_QTY_MAX : remaining}
          tone={num(qty) > remaining ? 'out' : 'default'}
          accessibilityLabel={t('po.receive.qty')}
          selectTextOnFocus
        />
      </CrudField>
      {skipped ? (
        <Txt v="small">{t('po.receive.skipped')}</Txt>
      ) : (
        <MoneyField
          label={t('po.field.unitCost')}
          value={cost}
          onChange={(typed) => onChange({ cost: typed })}
          max={PO_COST_MAX}
          placeholder=""
          helperText={
            cost !== '' && line.unit_cost != null && num(cost) !== num(line.unit_cost)
              ? t('po.receive.costDiffers', { cost: formatIdr(num(line.unit_cost)) })
              : undefined
          }
        />
      )}
    </Inset>
  );
}

const styles = StyleSheet.create({ row: { gap: 10 }, remaining: { marginTop: -8 }, skipped: { opacity: 0.7 } });
