import { StyleSheet } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { percentText } from '@/lib/numbers/quantity';
import { MoneyRow } from '@/ui/InfoRow';
import { FormTile } from '@/ui/tiles/FormTile';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/orders/manualSale';
import '@/texts/orders/sales';
import type { OrderTotals } from './orderTotals';

export function SaleSummary({ totals, isPricing }: { totals: OrderTotals; isPricing: boolean }) {
  const t = useT();
  const locale = useLocale();
  const { tax } = totals;
  const amountRow = (label: string, amount: number, sign = '') =>
    amount > 0 && <MoneyRow label={label} value={sign + formatCurrency(amount)} />;
  return (
    <FormTile title={t('sales.form.summary')}>
      <Inset style={styles.rows}>
        <MoneyRow label={t('sales.subtotal')} value={formatCurrency(totals.subtotal)} />
        {amountRow(t('sales.discount'), totals.discount, '-')}
        {amountRow(`${t('sales.form.service')} ${percentText(tax.service_charge_rate, locale)}`, tax.service_charge_amount)}
        {amountRow(`${tax.tax_label} ${percentText(tax.tax_rate, locale)}${tax.tax_inclusive ? ' (incl.)' : ''}`, tax.tax_amount)}
        {amountRow(t('sales.paymentFee'), totals.paymentFee)}
        {amountRow(t('sales.points'), totals.pointsSpent, '-')}
        <MoneyRow strong label={t('sales.total')} value={formatCurrency(totals.grandTotal)} />
        {isPricing && <Txt v="small">{t('sales.pricing.updating')}</Txt>}
      </Inset>
    </FormTile>
  );
}

const styles = StyleSheet.create({ rows: { gap: 8, padding: 14 } });
