import { useT } from '@/core/i18n/translate';
import { isIsoDay } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { DayField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/money/fixedAssets';
import type { assetRecord } from './api';

export function AssetForm({ form }: { form: RecordForm<typeof assetRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, inventory_name, buy_date } = form.values;
  const save = () =>
    form.save({
      validate: () => ({
        ...requireFields({ inventory_name }, copy('required')),
        buy_date: buy_date && !isIsoDay(buy_date) ? t('inventory.dateFormat') : null,
      }),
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
