import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import type { ProductName } from '@/features/catalogue/products/optionLists';
import { optionsOf } from '@/lib/options';
import { isIsoDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/stock/stockRecords';
import { type StockUnitRecord, useCreateStockMutation, useUpdateStockMutation } from './api';
import { unitStatusOptions } from './rules';

/** A unit as its form holds it; without one, the blank form. */
export const unitValues = (unit?: StockUnitRecord) => ({
  id: unit?.id,
  product_id: unit?.product_id ?? null,
  status: unit ? (unit.status ?? '') : 'AVAILABLE',
  sold_date: unit?.sold_date ?? '',
  sales_no: unit?.sales_no ?? '',
});

type Props = { form: CrudForm<ReturnType<typeof unitValues>>; products?: ProductName[] };

export function StockUnitForm({ form, products }: Props) {
  const t = useT();
  const locale = useLocale();
  const copy = useCrudCopy();
  const create = useCreateStockMutation();
  const update = useUpdateStockMutation();
  const { id, product_id, status, sold_date, sales_no } = form.values;

  const payload = { product_id, status: status.trim(), sold_date: sold_date.trim(), sales_no: sales_no.trim() };
  const save = () =>
    form.save(() => (id ? update({ id, payload }) : create(payload)), {
      validate: () => ({
        ...requireFields({ product_id, status }, copy('required')),
        sold_date: payload.sold_date && !isIsoDay(payload.sold_date.slice(0, 10)) ? t('stocks.dateFormat') : null,
      }),
      successMessage: t(id ? 'stocks.updated' : 'stocks.created'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'stocks.editTitle' : 'stocks.createTitle')}
      description={t('stocks.modalDesc')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('stocks.record')}>
          <CrudSelectField
            {...form.pick('product_id')}
            label={t('stockRecord.product')}
            placeholder={t('stockRecord.productPh')}
            options={optionsOf(products, 'product_name')}
            required
          />
          <CrudSelectField
            {...form.pick('status')}
            label={t('stocks.status')}
            placeholder={t('stocks.status')}
            options={unitStatusOptions(status, locale)}
            required
          />
        </FormTile>
        <FormTile title={t('stocks.saleInfo')}>
          <DayField {...form.pick('sold_date')} label={t('stocks.soldDate')} />
          <CrudTextField
            {...form.text('sales_no')}
            label={t('stocks.salesNo')}
            placeholder={t('stocks.salesNoPh')}
            autoCapitalize="characters"
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
