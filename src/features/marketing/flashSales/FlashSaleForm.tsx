import { readBeforeWrite } from '@/core/api/client';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { CrudModal } from '@/ui/crud/CrudModal';
import { errorsInWords } from '@/ui/crud/requireFields';
import { NotSentError, type SubmitOptions } from '@/ui/crud/useCrudSubmit';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import { type RecordForm, useRecordChange } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { MomentField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { EmptySlot, FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/marketing/flashSales';
import { type FlashSaleListPage, fetchAllFlashSales, flashSaleRecord } from './api';
import { ItemFields } from './ItemFields';
import type { FlashSale } from './records';
import { findSavedSale, markMaybeSaved } from './salePayload';
import { itemsIn, saleErrors, withItem } from './saleValues';

const TIME_FIELD = { placeholder: 'YYYY-MM-DD HH:mm', required: true } as const;

type Props = {
  form: RecordForm<typeof flashSaleRecord>;
  page: FlashSaleListPage | undefined;
  optionsQuery: OptionsQuery;
};

export function FlashSaleForm({ form, page, optionsQuery }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const change = useRecordChange(flashSaleRecord);
  const { values } = form;
  const items = itemsIn(values).filter(({ statuss }) => statuss);
  const isNew = form.isNew && !findSavedSale(page?.rows ?? [], values);

  async function create(sales: FlashSale[]) {
    const savedSale = findSavedSale(sales, values);
    const { id, stored, ...newValues } = values;
    if (savedSale) return change(savedSale.id, newValues);
    form.set({ lastTry: { name: values.flash_sale_name.trim(), knownIds: sales.map((sale) => sale.id) } });
    return form.write();
  }
  async function write(sales: FlashSale[]) {
    try {
      await (form.isNew ? create(sales) : form.write());
    } catch (error) {
      if (!(error instanceof NotSentError)) form.change('added', (added) => markMaybeSaved(added, values));
      throw error;
    }
  }
  function save() {
    let sales: FlashSale[] = [];
    const check = async () => {
      sales = await readBeforeWrite(fetchAllFlashSales);
    };
    const options: SubmitOptions = {
      validate: () => errorsInWords(saleErrors(values), t),
      check: form.isNew ? check : undefined,
      successMessage: copy(isNew ? 'created' : 'saved'),
    };
    return form.save(options, () => write(sales));
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(isNew ? 'flashSales.createTitle' : 'flashSales.editTitle')}
      confirmLabel={copy(isNew ? 'create' : 'save')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('flashSales.tileMain')}>
          <CrudTextField
            {...form.text('flash_sale_name')}
            label={t('flashSales.name')}
            placeholder={t('flashSales.namePh')}
            required
          />
          <CrudTextField
            {...form.text('description')}
            label={t('flashSales.desc')}
            placeholder={t('flashSales.descPh')}
            multiline
          />
        </FormTile>
        <FormTile title={t('flashSales.tileTime')} hint={t('flashSales.tileTimeHint')}>
          <MomentField {...form.pick('start_date')} {...TIME_FIELD} label={t('flashSales.start')} />
          <MomentField {...form.pick('end_date')} {...TIME_FIELD} label={t('flashSales.end')} />
        </FormTile>
        <FormTile title={t('flashSales.tileProducts')} hint={t('flashSales.tileProductsHint')}>
          {items.length === 0 && <EmptySlot text={t('flashSales.noItems')} />}
          {items.map((item, i) => (
            <ItemFields key={item.id} form={form} item={item} position={i + 1} page={page} optionsQuery={optionsQuery} />
          ))}
          <Button
            label={t('flashSales.addItem')}
            icon="plus"
            size="sm"
            variant="soft"
            onPress={() => form.set(withItem(values))}
          />
        </FormTile>
        <FormTile title={t('flashSales.tileStatus')}>
          <SwitchRow {...form.toggle('is_active')} title={t('flashSales.switchLabel')} hint={t('flashSales.activeHint')} />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
