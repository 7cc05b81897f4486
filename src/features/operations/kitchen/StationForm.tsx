import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { ColorField } from '@/ui/fields/ColorField';
import { CrudTextField } from '@/ui/fields/CrudField';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/operations/kitchen';
import { STATION_COLORS, type stationRecord } from './api';

export function StationForm({ form }: { form: RecordForm<typeof stationRecord> }) {
  const t = useT();
  const copy = useCrudCopy();
  const { id, name, target_minutes } = form.values;

  const submit = () =>
    form.save({
      validate: () => ({
        ...requireFields({ name }, copy('required')),
        target_minutes: /^\d{0,3}$/.test(target_minutes.trim()) ? null : t('kitchen.error.target'),
      }),
      successMessage: t('kitchen.saved'),
    });

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'kitchen.editTitle' : 'kitchen.addTitle')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={submit}
    >
      <FormCanvas>
        <FormTile title={t('kitchen.tileBasics')}>
          <CrudTextField
            {...form.text('name')}
            label={t('kitchen.name')}
            placeholder="Dapur, Bar, Dessert"
            maxLength={60}
            required
          />
          <ColorField {...form.pick('color')} label={t('kitchen.color')} colors={STATION_COLORS} />
        </FormTile>
        <FormTile title={t('kitchen.tileTiming')}>
          <NumberField
            {...form.pick('target_minutes')}
            label={t('kitchen.targetMinutes')}
            helperText={t('kitchen.targetHelp')}
            placeholder="10"
          />
          <NumberField {...form.pick('sort_order')} label={t('kitchen.sortOrder')} />
        </FormTile>
        <FormTile title={t('kitchen.tilePrinter')} hint={t('kitchen.printerHelp')}>
          <CrudTextField {...form.text('printer_name')} label={t('kitchen.printerName')} placeholder="Printer bar" />
          <CrudTextField {...form.text('printer_id')} label={t('kitchen.printerId')} placeholder="bt-bar" autoCapitalize="none" />
        </FormTile>
        <FormTile title={t('kitchen.tileStatus')}>
          <SwitchRow {...form.toggle('is_default')} title={t('kitchen.default')} hint={t('kitchen.defaultHelp')} />
          {!!id && <SwitchRow {...form.toggle('is_active')} title={t('kitchen.active')} />}
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
