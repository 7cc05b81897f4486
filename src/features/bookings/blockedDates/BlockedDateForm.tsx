/*
 * Shows the dialog that creates or edits a blocked date. The values, errors and saving live in the
 * `form` that the caller passes in, while `query` supplies the sellers, products and calendars to
 * choose from. The chosen scope decides which of these lists is offered and which id field it
 * fills.
 */
import { View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { BLOCKED_DATE_SCOPE } from '@/core/shop/codes';
import { Chip } from '@/kit/Chip';
import { isIsoDay, localDate } from '@/lib/time/dates';
import { CrudModal } from '@/ui/crud/CrudModal';
import { errorsInWords } from '@/ui/crud/requireFields';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField, CrudTextField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { DayField } from '@/ui/fields/TimeFields';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/bookings/blockedDates';
import type { BlockedDateLists, blockRecord, useBlockedDatesQuery } from './api';
import { validate } from './blocks';

/**
 * The id tells records with equal names apart, and a missing name still gives a usable label: id 7
 * without a name becomes "- (#7)".
 */
const optionOf = (id: number, name?: string | null) => ({ value: id, label: `${name || '-'} (#${id})` });

/**
 * The keys are the scopes that need a target; `global` has none and shows no select. Each key also
 * names its field, as `seller` goes with `seller_id`, so a new scope needs both an entry here and
 * a matching field.
 */
const OPTIONS_BY_SCOPE = {
  seller: ({ sellers }: BlockedDateLists) => sellers.map((row) => optionOf(row.id, row.display_name)),
  product: ({ products }: BlockedDateLists) => products.map((row) => optionOf(row.id, row.product_name)),
  calendar: ({ calendars }: BlockedDateLists) => calendars.map((row) => optionOf(row.id, row.name)),
};

type Props = { form: RecordForm<ReturnType<typeof blockRecord>>; query: ReturnType<typeof useBlockedDatesQuery> };

export function BlockedDateForm({ form, query }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  // A record that exists has an `id`, which switches the title, the button and the success message
  // from creating to editing.
  const { id, scope, date_start, date_end } = form.values;
  const today = localDate();

  const save = () =>
    form.save({
      // `validate` returns fault codes, which become words only here. `required` uses the wording
      // shared by the CRUD forms, and other codes need a text under `blockedDates`.
      validate: () =>
        errorsInWords(validate(form.values), (fault) => (fault === 'required' ? copy(fault) : t(`blockedDates.${fault}`))),
      successMessage: t(id ? 'blockedDates.updated' : 'blockedDates.created'),
    });

  // The one-day chip appears once the start is a valid day and the end differs from it, and copies
  // the start into the end. The select has the scope as its `key`, so a change of scope mounts a
  // new one and no inner state carries over from the previous list. Until the query has data, its
  // options are empty.
  return (
    <CrudModal
      {...form.modal}
      title={t(id ? 'blockedDates.editTitle' : 'blockedDates.newTitle')}
      confirmLabel={copy(id ? 'save' : 'create')}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('blockedDates.dates')}>
          <DayField {...form.pick('date_start')} label={t('blockedDates.from')} placeholder={today} required />
          <DayField {...form.pick('date_end')} label={t('blockedDates.until')} placeholder={date_start || today} required />
          {isIsoDay(date_start.trim()) && date_end !== date_start && (
            <View style={{ flexDirection: 'row' }}>
              <Chip label={t('blockedDates.oneDay')} onPress={() => form.set({ date_end: date_start.trim() })} />
            </View>
          )}
        </FormTile>
        <FormTile title={t('blockedDates.what')} hint={t('blockedDates.whatHint')}>
          <CrudField error={form.fieldErrors.scope}>
            <ChipTabs
              {...form.pick('scope')}
              options={Object.values(BLOCKED_DATE_SCOPE).map((key) => ({ key, label: t(`blockedDates.scope.${key}`) }))}
            />
          </CrudField>
          {scope !== 'global' && (
            <CrudSelectField
              key={scope}
              {...form.pick(`${scope}_id`)}
              label={t(`blockedDates.scope.${scope}`)}
              placeholder={t('blockedDates.choose')}
              options={query.data ? OPTIONS_BY_SCOPE[scope](query.data) : []}
              optionsQuery={query}
              allowClear
              required
            />
          )}
        </FormTile>
        <FormTile title={t('blockedDates.notes')}>
          <CrudTextField
            {...form.text('notes')}
            accessibilityLabel={t('blockedDates.notes')}
            placeholder={t('blockedDates.notesPh')}
            multiline
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
