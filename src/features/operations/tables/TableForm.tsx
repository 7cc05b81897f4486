import { useT } from '@/core/i18n/translate';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { CrudChoiceGroup } from '@/ui/fields/CrudChoiceGroup';
import { CrudTextField } from '@/ui/fields/CrudField';
import { FieldRow } from '@/ui/fields/FieldRow';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/operations/fnbTables';
import { fetchTableStatus, useCreateFnbTableMutation, useUpdateFnbTableMutation } from './api';
import { type FnbTableDraft, statusLook, tablePayload } from './tableRules';

const STATUSES = ['AVAILABLE', 'OCCUPIED', 'RESERVED', 'INACTIVE'];

export function TableForm({ form }: { form: CrudForm<FnbTableDraft> }) {
  const t = useT();
  const copy = useCrudCopy();
  const create = useCreateFnbTableMutation();
  const update = useUpdateFnbTableMutation();
  const { id, statusChosen } = form.values;

  const payload = tablePayload(form.values);

  async function write() {
    if (!id) return create(payload);
    // A write carries the table's status, and a till may have seated guests since the list was read.
    const status = statusChosen ? payload.status : await fetchTableStatus(id);
    return update({ id, payload: { ...payload, status } });
  }

  function save() {
    return form.save(write, {
      validate: () => ({
        ...requireFields({ table_number: payload.table_number }, copy('required')),
        capacity: payload.capacity ? null : t('fnbTables.capacityMin'),
      }),
      successMessage: copy(id ? 'saved' : 'created'),
    });
  }

  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'fnbTables.editTitle' : 'fnbTables.createTitle')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('fnbTables.tileInfo')}>
          <FieldRow>
            <CrudTextField {...form.text('table_number')} label={t('fnbTables.tableNumber')} placeholder="A1" required />
            <CrudTextField
              {...form.text('capacity')}
              onChangeText={(text) => form.set({ capacity: text.replace(/\D/g, '') })}
              label={t('fnbTables.capacity')}
              placeholder="4"
              keyboardType="number-pad"
              required
            />
          </FieldRow>
          <CrudTextField {...form.text('area')} label={t('fnbTables.area')} placeholder={t('fnbTables.areaPh')} />
        </FormTile>
        <FormTile title={t('fnbTables.tileStatus')} hint={t('fnbTables.statusHint')}>
          <CrudChoiceGroup
            value={form.values.status}
            onChange={(status) => form.set({ status, statusChosen: true })}
            options={STATUSES.map((value) => ({ value, label: t(`fnbTables.status.${statusLook(value).state}`) }))}
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
