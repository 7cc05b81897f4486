/*
 * Edits the settings of the check-in module in a sheet: self check-in at the door, opening hours,
 * the repeat time and how long data is kept. The parent decides whether the sheet is open, and an
 * effect brings the form in line with that and with the saved row. Saving checks the values first
 * and closes the sheet only on success.
 */
import { useEffectEvent, useLayoutEffect } from 'react';
import { useT } from '@/core/i18n/translate';
import type { ShopModuleRow } from '@/core/shop/moduleRows';
import type { AppLocale } from '@/lib/texts';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ClockField } from '@/ui/fields/TimeFields';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/checkins';
import { useCheckinRecord } from './api';
import { LAST_DOOR_CODE_VERSION, settingsErrors } from './checkinSettings';

/**
 * `row` may be missing, for instance before the modules have loaded. The form then stays closed,
 * and a save does nothing.
 */
type Props = {
  row: ShopModuleRow | null | undefined;
  open: boolean;
  onClose: () => void;
  locale: AppLocale;
  checkinWord: string;
};

/** The settings of the check-in module. This sheet cannot switch the module on or off. */
export function CheckinSettingsSheet({ row, open, onClose, locale, checkinWord }: Props) {
  const t = useT();
  // Holds the typed values, while `row` holds the saved ones. The effect below is what carries the
  // row into the form.
  const form = useRecordForm(useCheckinRecord());
  const { version, bump } = form.values;

  // If another device saves the settings while the sheet is open, keep what the user has typed.
  const loadedVersion = open && row ? `${row.key}:${row.updated_at}` : null;
  // Opening the sheet changes the version from null to a text, and `edit` fills the form. A new
  // `updated_at` while it is open leads to `follow` instead, since `edit` would start again from
  // the row. Closing makes the version null and closes the form. As an effect event, this reads
  // the latest row and form without running at each keystroke. The layout effect calls it before
  // the screen is painted, so old values do not flash up.
  const load = useEffectEvent(() => {
    if (!loadedVersion || !row) form.close();
    else if (form.modal.open) form.follow(row);
    else form.edit(row);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: load only if the sheet opens or the settings change
  useLayoutEffect(() => load(), [loadedVersion]);

  // If the check or the request fails, `form.save` gives a false result, and the sheet stays open
  // with what the user has typed.
  async function save() {
    const validate = () => settingsErrors(form.values, locale);
    if (row && (await form.save({ validate, successMessage: t('m1.ck.set.saved') }))) onClose();
  }

  // `open`, `onClose` and `onConfirm` must come after the spread, so that they win over the values
  // from `form.modal`. The hint for a new door code shows the number that the save would lead to:
  // at version 3 it names 4 with the switch on, and 3 with it off. At the last version the switch
  // is disabled.
  return (
    <CrudModal
      {...form.modal}
      open={open}
      onClose={onClose}
      title={t('m1.ck.set.title', { checkin: checkinWord })}
      onConfirm={save}
    >
      <FormCanvas>
        <FormTile title={t('m1.ck.method.QR_DOOR')} hint={t('m1.ck.set.selfHint')}>
          <SwitchRow {...form.toggle('self')} title={t('m1.ck.set.self')} />
          <SwitchRow
            {...form.toggle('bump')}
            title={t('m1.ck.set.reprint')}
            hint={bump ? t('m1.ck.set.reprintOn', { n: version + 1 }) : t('m1.ck.set.reprintHint', { n: version })}
            disabled={version >= LAST_DOOR_CODE_VERSION}
          />
        </FormTile>
        <FormTile title={t('m1.ck.set.hours')} hint={t('m1.ck.set.hoursHint')}>
          <FieldRow>
            <ClockField {...form.pick('from')} label={t('m1.ck.set.from')} placeholder="06:00" />
            <ClockField {...form.pick('to')} label={t('m1.ck.set.to')} placeholder="22:00" />
          </FieldRow>
        </FormTile>
        <FormTile title={t('m1.ck.set.repeat')}>
          <NumberField
            {...form.pick('repeat')}
            accessibilityLabel={t('m1.ck.set.repeat')}
            helperText={t('m1.ck.set.repeatHint')}
            placeholder="10"
            maxDigits={3}
          />
          <NumberField
            {...form.pick('retention')}
            label={t('m1.ck.set.retention')}
            helperText={t('m1.ck.set.retentionHint')}
            placeholder="24"
            maxDigits={3}
          />
        </FormTile>
      </FormCanvas>
    </CrudModal>
  );
}
