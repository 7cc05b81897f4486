import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import type { ProductName } from '@/features/catalogue/products/optionLists';
import { optionsOf } from '@/lib/options';
import { isIsoDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/stock/stockRecords';
import type { stockUnitRecord } from './api';
import { unitStatusOptions } from './rules';

type Props = {
  form: RecordForm<typeof stockUnitRecord>;
  products?: ProductName[];
  optionsQuery: OptionsQuery;
};

export function StockUnitForm({ form, products, optionsQuery }: Props) {
  const t = useT();
  const locale = useLocale();
  const copy = useCrudCopy();
  const { id, product_id, status, sold_date } = form.values;
  const save = () =>
    form.save({
      validate: () => ({
        ...requireFields({ product_id, status }, copy('required')),
        sold_date: sold_date.trim() && !isIsoDay(sold_date.trim().slice(0, 10)) ? t('stocks.dateFormat') : null,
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
            // The products of an earlier response stay, even if a search fails.
            optionsQuery={products ? undefined : optionsQuery}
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
