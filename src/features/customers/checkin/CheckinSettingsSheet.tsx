import { useEffectEvent, useLayoutEffect } from 'react';
import { readBeforeWrite } from '@/core/api/client';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useT } from '@/core/i18n/translate';
import type { ShopModuleRow } from '@/core/shop/moduleRows';
import { fetchShopModules, useSetModuleMutation } from '@/core/shop/modulesApi';
import type { AppLocale } from '@/lib/texts';
import { CrudModal } from '@/ui/crud/CrudModal';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { FieldRow } from '@/ui/fields/FieldRow';
import { NumberField } from '@/ui/fields/NumberField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { ClockField } from '@/ui/fields/TimeFields';
import { FormCanvas, FormTile } from '@/ui/tiles/FormTile';
import '@/texts/customers/checkins';
import { checkinSettingsOf, LAST_DOOR_CODE_VERSION, settingsBody, settingsErrors, settingsValues } from './checkinSettings';

type Props = {
  row: ShopModuleRow | null | undefined;
  open: boolean;
  onClose: () => void;
  locale: AppLocale;
  checkinWord: string;
};

/** The settings of the check-in module. It never switches the module itself. */
export function CheckinSettingsSheet({ row, open, onClose, locale, checkinWord }: Props) {
  const t = useT();
  const { mutateAsync: setModule } = useSetModuleMutation();
  const form = useCrudForm(settingsValues(null));
  const { version, bump } = form.values;

  // Each opening starts from what is stored, and so does a save that was made elsewhere meanwhile.
  const loaded = open && row ? `${row.key}:${row.updated_at}` : null;
  const load = useEffectEvent((isOpen: boolean) => (isOpen ? form.open(settingsValues(row?.settings)) : form.close()));
  useLayoutEffect(() => load(loaded !== null), [loaded]);

  /** An old copy would switch the module back, or make door codes good again that have been replaced since. */
  async function send(shown: ShopModuleRow) {
    const { key, enabled, settings } = (await readBeforeWrite(fetchShopModules)).find(({ key }) => key === shown.key) ?? shown;
    const newest = Math.max(version, checkinSettingsOf(settings).door_code_version);
    await setModule({ key, enabled, settings: settingsBody({ ...form.values, version: newest }) });
  }

  async function save() {
    if (!row) return;
    const write = () =>
      send(row).catch((error) => {
        throw new Error(r18ErrorMessage(error, locale));
      });
    const options = { validate: () => settingsErrors(form.values, locale), successMessage: t('m1.ck.set.saved') };
    if (await form.save(write, options)) onClose();
  }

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
