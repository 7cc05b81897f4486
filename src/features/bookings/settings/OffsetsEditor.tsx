/*
 * Shows the reminder times as rows with a remove button and offers two ways to add one: a chip
 * with a preset, or a typed amount times a unit. The list belongs to the caller and comes back
 * through `offsets`; only the typed amount, the unit and the key of the last error are kept here.
 * Both ways of adding go through `add`, which lets `withOffset` decide whether the time is
 * accepted. Once the list holds `MAX_OFFSETS` entries, a note takes the place of the controls.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { FormButton } from '@/ui/crud/PageActions';
import { NumberField } from '@/ui/fields/NumberField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FieldError } from '@/ui/tiles/FormTile';
import '@/texts/bookings/bookingSettings';
import '@/texts/bookings/bookingWords';
import { formatMinutesSpan } from '../records/bookingModel';
import { MAX_OFFSETS, withOffset } from './settingsForm';

/**
 * Given in minutes like `offsets`, so a preset that is already in the list can be found with
 * `includes` and left out of the chips.
 */
const PRESETS = [1440, 120, 60, 30];
/**
 * The first item is the factor that turns the typed amount into minutes: 2 with the unit of hours
 * gives 2 * 60 = 120.
 */
const UNITS = [
  [1, 'r18.unit.minutes'],
  [60, 'r18.unit.hours'],
  [1440, 'r18.unit.days'],
] as const;

/** Edits the times of the reminders. `offsets` are minutes before a booking. */
export function OffsetsEditor({ offsets, onChange }: { offsets: number[]; onChange: (offsets: number[]) => void }) {
  const t = useT();
  const locale = useLocale();
  const [amount, setAmount] = useState('');
  const [unit, setUnit] = useState(60);
  const [errorKey, setErrorKey] = useState('');

  // A string from `withOffset` is the key of an error, and an array is the complete new list. The
  // returned boolean lets the add button clear the typed amount only after a success, so a refused
  // amount stays in the field. A success also clears the error of an earlier attempt.
  function add(minutes: number): boolean {
    const newOffsets = withOffset(offsets, minutes);
    setErrorKey(typeof newOffsets === 'string' ? newOffsets : '');
    if (typeof newOffsets !== 'string') onChange(newOffsets);
    return typeof newOffsets !== 'string';
  }

  return (
    <View style={styles.editor}>
      {offsets.map((minutes) => {
        const when = t('r18.rem.before', { when: formatMinutesSpan(minutes, locale) });
        return (
          <View key={minutes} style={styles.row}>
            <Txt style={styles.grow}>{when}</Txt>
            <Button
              size="sm"
              variant="soft"
              label={t('r18.rem.remove')}
              accessibilityLabel={`${t('r18.rem.remove')}: ${when}`}
              onPress={() => onChange(offsets.filter((other) => other !== minutes))}
            />
          </View>
        );
      })}
      {offsets.length >= MAX_OFFSETS ? (
        <Txt v="small">{t('r18.rem.max', { n: MAX_OFFSETS })}</Txt>
      ) : (
        <>
          <ChipTabs
            scroll
            accessibilityLabel={t('r18.rem.quick')}
            options={PRESETS.filter((key) => !offsets.includes(key)).map((key) => ({
              key,
              label: `+ ${formatMinutesSpan(key, locale)}`,
            }))}
            onChange={add}
          />
          <View style={styles.row}>
            <View style={styles.grow}>
              <NumberField
                accessibilityLabel={t('r18.rem.amount')}
                placeholder="0"
                maxDigits={5}
                value={amount}
                onChange={setAmount}
              />
            </View>
            <ChipTabs options={UNITS.map(([key, unitKey]) => ({ key, label: t(unitKey) }))} value={unit} onChange={setUnit} />
          </View>
          <FormButton
            size="sm"
            variant="soft"
            icon="plus"
            label={t('r18.rem.add')}
            disabled={!amount}
            onPress={() => add(Number(amount) * unit) && setAmount('')}
          />
        </>
      )}
      <FieldError message={errorKey && t(errorKey, { n: MAX_OFFSETS })} />
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1, minWidth: 0 },
});
