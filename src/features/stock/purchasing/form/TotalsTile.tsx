import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import { CrudField } from '@/ui/fields/CrudField';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { MoneyRow } from '@/ui/InfoRow';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/stock/purchaseOrderForm';
import '@/texts/stock/purchasing';
import { PO_COST_MAX } from '../records';
import { previewTotals } from '../totals';
import type { OrderForm } from './usePoForm';

const TAX_MODES = ['rate', 'amount'] as const;
const VAT_RATE = '11';

export function TotalsTile({ form }: { form: OrderForm }) {
  const t = useT();
  const { taxMode, taxRate } = form.values;
  const { subtotal, discount, tax, shipping, grandTotal } = previewTotals(form.values);

  return (
    <FormTile title={t('po.totalsTitle')}>
      <MoneyField
        {...form.pick('discount')}
        label={t('po.field.discount')}
        error={Number(form.values.discount) > subtotal ? t('po.validation.discount') : form.fieldErrors.discount}
      />
      <CrudField label={t('po.field.tax')} error={form.fieldErrors.taxRate || form.fieldErrors.taxMode}>
        <ChipTabs
          options={TAX_MODES.map((key) => ({ key, label: t(`po.tax.${key}`) }))}
          value={taxMode}
          onChange={(mode) => form.set({ taxMode: mode })}
        />
        <View style={styles.tax}>
          <View style={styles.grow}>
            {taxMode === 'rate' ? (
              <NumberField
                accessibilityLabel={t('po.field.tax')}
                placeholder={VAT_RATE}
                value={taxRate}
                onChange={(text) => form.set({ taxRate: text.slice(0, 6) })}
                decimals={4}
                unit="%"
              />
            ) : (
              <MoneyField {...form.pick('taxAmount')} accessibilityLabel={t('po.field.tax')} max={PO_COST_MAX} />
            )}
          </View>
          {taxMode === 'rate' && (
            <Button variant="soft" size="sm" label={`PPN ${VAT_RATE}%`} onPress={() => form.set({ taxRate: VAT_RATE })} />
          )}
        </View>
      </CrudField>
      <MoneyField {...form.pick('shipping')} label={t('po.field.shipping')} max={PO_COST_MAX} />
      <Inset style={styles.totals}>
        <MoneyRow label={t('po.subtotal')} value={formatIdr(subtotal)} />
        {discount > 0 && <MoneyRow label={t('po.field.discount')} value={`−${formatIdr(discount)}`} />}
        {tax > 0 && <MoneyRow label={t('po.field.tax')} value={formatIdr(tax)} />}
        {shipping > 0 && <MoneyRow label={t('po.field.shipping')} value={formatIdr(shipping)} />}
        <MoneyRow label={t('po.grandTotal')} value={formatIdr(grandTotal)} strong />
        <Txt v="tiny">{t('po.serverTotalsHint')}</Txt>
      </Inset>
    </FormTile>
  );
}

const styles = StyleSheet.create({
  tax: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 4 },
  grow: { flex: 1 },
  totals: { gap: 6 },
});
