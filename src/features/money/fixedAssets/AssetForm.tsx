import { useT } from '@/core/i18n/translate';
import { figureText } from '@/lib/numbers/number';
import { isIsoDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { DayField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/money/fixedAssets';
import { type FixedAssetRecord, useCreateInventoryMutation, useUpdateInventoryMutation } from './api';

export const isInUse = (asset: FixedAssetRecord) => Number(asset.status) === 1;

export const assetValues = (asset?: FixedAssetRecord) => ({
  id: asset?.id,
  inventory_name: asset?.inventory_name ?? '',
  buy_date: asset?.buy_date?.slice(0, 10) ?? '',
  buy_price: figureText(asset?.buy_price),
  depreciation_value: figureText(asset?.depreciation_value),
  depreciation_period: figureText(asset?.depreciation_period),
  current_value: figureText(asset?.current_value),
  inUse: !asset || isInUse(asset),
});

export function AssetForm({ form }: { form: CrudForm<ReturnType<typeof assetValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateInventoryMutation();
  const update = useUpdateInventoryMutation();
  const { values } = form;
  const { id, inventory_name, buy_date } = values;

  const payload = {
    inventory_name: inventory_name.trim(),
    buy_date,
    buy_price: Number(values.buy_price),
    depreciation_value: Number(values.depreciation_value),
    depreciation_period: Number(values.depreciation_period),
    current_value: Number(values.current_value),
    status: Number(values.inUse),
  };
  const save = () =>
    form.save(() => (id ? update({ id, payload }) : create(payload)), {
      validate: () => ({
        ...requireFields({ inventory_name }, copy('required')),
        buy_date: buy_date && !isIsoDay(buy_date) ? t('inventory.dateFormat') : null,
      }),
      successMessage: copy(id ? 'saved' : 'created'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'inventory.edit' : 'inventory.add')}
      description={t('inventory.modalDesc')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('inventory.assetInfo')}>
          <CrudTextField
            {...form.text('inventory_name')}
            label={t('inventory.name')}
            placeholder={t('inventory.namePh')}
            required
          />
          <DayField {...form.pick('buy_date')} label={t('inventory.buyDate')} />
          <SwitchRow {...form.toggle('inUse')} title={t('inventory.inUse')} />
        </FormTile>
        <FormTile title={t('inventory.valueInfo')}>
          <FieldRow>
            <MoneyField {...form.pick('buy_price')} label={t('inventory.cost')} />
            <MoneyField {...form.pick('current_value')} label={t('inventory.currentValue')} />
          </FieldRow>
          <FieldRow>
            <MoneyField {...form.pick('depreciation_value')} label={t('inventory.depreciation')} />
            <NumberField
              {...form.pick('depreciation_period')}
              label={t('inventory.period')}
              unit={t('inventory.months')}
              placeholder="0"
              maxDigits={4}
            />
          </FieldRow>
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
