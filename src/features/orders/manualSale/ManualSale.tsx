import { useMemo } from 'react';
import { useT } from '@/core/i18n/translate';
import { useShopType } from '@/core/shop/shopType';
import { formatCurrency } from '@/lib/numbers/money';
import { CrudModal } from '@/ui/crud/CrudModal';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/errors';
import '@/texts/orders/manualSale';
import '@/texts/orders/sales';
import { num } from '@/lib/numbers/number';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { FnbOrderType } from '../records';
import { CreditPanel } from './CreditPanel';
import type { SaleForm } from './manualSaleForm';
import { SaleLines } from './SaleLines';
import { SaleSummary } from './SaleSummary';
import { isOnAccountPayment } from './saleOptions';
import { useManualSale } from './useManualSale';

const ORDER_TYPES: FnbOrderType[] = ['DINE_IN', 'TAKEAWAY', 'DELIVERY'];

type TileProps = { form: SaleForm; sale: ReturnType<typeof useManualSale> };

/** The form for a sale that is entered by hand instead of at the till. */
export function ManualSale({ form }: { form: SaleForm }) {
  const t = useT();
  const sale = useManualSale(form);
  return (
    <CrudModal
      {...form.modal}
      title={t('sales.new')}
      description={t(useShopType() === 'BOOKING' ? 'sales.form.noBooking' : 'sales.form.description')}
      confirmLabel={t('sales.form.create')}
      confirmDisabled={!sale.isReady}
      onConfirm={sale.submitCreate}
    >
      <FormCanvas>
        <SaleLines form={form} pricedLines={sale.lines} products={sale.options.products} optionsQuery={sale.optionsQuery} />
        {sale.isFnb && <OrderTypeTile form={form} sale={sale} />}
        <CustomerAndPaymentTile form={form} sale={sale} />
        {sale.retryPrices && <RetryLine message={t('sales.form.pricesFailed')} onRetry={sale.retryPrices} />}
        <SaleSummary totals={sale.totals} isPricing={sale.isPricing} />
      </FormCanvas>
    </CrudModal>
  );
}

function OrderTypeTile({ form, sale }: TileProps) {
  const t = useT();
  const { orderType, table } = form.values;
  return (
    <FormTile title={t('sales.form.orderType')}>
      <CrudSelectField
        label={t('sales.form.orderType')}
        options={ORDER_TYPES.map((value) => ({ value, label: t(`sales.form.type.${value}`) }))}
        value={orderType}
        onChange={(type) => form.set({ orderType: type, table: type === 'DINE_IN' ? table : null })}
      />
      {orderType === 'DINE_IN' && (
        <CrudSelectField
          {...form.pick('table')}
          label={t('sales.form.table')}
          placeholder={t('sales.form.selectTable')}
          options={sale.options.fnbTables.map(({ id, table_number, area }) => ({
            value: id,
            label: joinWithDots(`${t('sales.form.table')} ${table_number || id}`, area),
          }))}
          optionsQuery={sale.optionsQuery}
          required
          allowClear
        />
      )}
    </FormTile>
  );
}

function CustomerAndPaymentTile({ form, sale }: TileProps) {
  const t = useT();
  const { customer } = form.values;
  const { customers, payments, coupons } = sale.options;
  // Below the coupon's minimum, there is no discount. The coupon field explains this, because the summary does not.
  const minimum = num(coupons.find(({ id }) => id === form.values.coupon)?.minimum_transaction);
  const belowMinimum =
    sale.totals.subtotal < minimum ? t('sales.form.couponMinimum', { amount: formatCurrency(minimum) }) : undefined;
  const customerOptions = useMemo(
    () => customers.map(({ id, fullname }) => ({ value: id, label: fullname || `Customer #${id}` })),
    [customers],
  );
  return (
    <FormTile title={t('sales.form.customerAndPayment')}>
      <CrudSelectField
        label={t('sales.customer')}
        placeholder={t('sales.walkIn')}
        clearLabel={t('sales.walkIn')}
        options={customerOptions}
        optionsQuery={sale.optionsQuery}
        value={customer}
        onChange={(id: number | null) => form.set({ customer: id, ...(id === null && { coupon: null, usePoints: false }) })}
        searchable
        allowClear
      />
      <CrudSelectField
        {...form.pick('payment')}
        value={sale.payment?.id}
        label={t('sales.form.payment')}
        placeholder={t('sales.form.selectPayment')}
        options={payments.map((row) => ({
          value: row.id,
          label: isOnAccountPayment(row) ? t('credit.sale.onAccount') : row.payment_name || `Payment #${row.id}`,
        }))}
        optionsQuery={sale.optionsQuery}
        allowClear
      />
      {sale.creditQuery && <CreditPanel accountQuery={sale.creditQuery} total={sale.totals.grandTotal} />}
      <CrudSelectField
        {...form.pick('coupon')}
        error={sale.couponError}
        label={t('sales.form.coupon')}
        placeholder={t('sales.form.noCoupon')}
        clearLabel={t('sales.form.noCoupon')}
        helperText={customer ? belowMinimum : t('r19.err.COUPON_LOGIN_REQUIRED')}
        options={coupons.map(({ id, coupon_name }) => ({ value: id, label: coupon_name || `Coupon #${id}` }))}
        disabled={!customer}
        allowClear
      />
      {!!customer && <SwitchRow {...form.toggle('usePoints')} title={t('sales.form.usePoints')} />}
    </FormTile>
  );
}
