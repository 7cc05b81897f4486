/*
 * Shows the state of a booking as a coloured chip, followed by a deposit chip if there is a
 * deposit. The labels and tones come from the lookups in `bookingModel` and `bookingTexts`, and
 * the caller can add content to the same wrapping row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import { num } from '@/lib/numbers/number';
import { StatusChip } from '@/ui/bento/StatusChip';
import { DEPOSIT_TONE, depositKey, STATE_TONE } from './bookingModel';
import type { BookingRecord } from './bookingRecord';
import { stateLabel } from './bookingTexts';

export function BookingChips({ booking, children }: { booking: BookingRecord; children?: ReactNode }) {
  const locale = useLocale();
  // The deposit chip needs an amount above zero and a status. If the status has no text, its raw
  // value is shown.
  const { deposit_amount, deposit_status } = booking.money;
  return (
    <View style={styles.chips}>
      <StatusChip label={stateLabel(booking, locale)} tone={STATE_TONE[booking.state]} />
      {num(deposit_amount) > 0 && !!deposit_status && (
        <StatusChip label={t(locale, depositKey(deposit_status)) || deposit_status} tone={DEPOSIT_TONE[deposit_status]} />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, marginTop: 2 },
});
