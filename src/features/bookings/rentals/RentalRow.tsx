/*
 * Shows one rental as a list row with its period, money, seller and status. The rank set by the
 * screen drives the icon and can override the colour and the text of the status chip. A tap, a
 * long press and the menu button all open the same menu.
 */
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { t } from '@/core/i18n/translate';
import '@/texts/bookings/rentals';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRow } from '@/ui/bento/BentoList';
import { StatusChip, type StatusTone } from '@/ui/bento/StatusChip';
import { CrudRowMenuButton } from '@/ui/crud/CrudActionSheet';
import type { RentalRecord } from './api';
import { isOpen, moneyLine, periodLine, statusLabel } from './rentalBoard';

/** A rental with the names that its row shows. `rank` is the result of `urgency`. */
export type BoardRental = RentalRecord & { name: string; seller?: string; rank: 0 | 1 | 2 | 3 };

/**
 * The index is the rank, from 0 for the most urgent to 3, so the order must match `urgency`.
 */
const ICONS = [
  { icon: 'clock', tone: 'danger' },
  { icon: 'calendar', tone: 'warning' },
  { icon: 'briefcase', tone: 'soft' },
  { icon: 'briefcase', tone: 'success' },
] as const;
const TONES: Record<string, StatusTone> = { PICKED_UP: 'lavender', RETURNED: 'success', DAMAGED: 'danger', CANCELED: 'neutral' };

export function RentalRow({ row, onMenu }: { row: BoardRental; onMenu: (row: BoardRental) => void }) {
  const locale = useLocale();
  // A rental that is no longer open gets no handler, which removes the menu button and both press
  // actions together.
  const openMenu = isOpen(row) ? () => onMenu(row) : undefined;
  // Do not show a reservation as due today, because the customer has not picked up the goods yet.
  const dueText =
    row.rank < 2 && row.status !== 'RESERVED' && t(locale, row.rank === 0 ? 'rentals.status.LATE' : 'rentals.today');
  // Rank 0 or 1 decides the colour before the status does. A reservation with rank 1 therefore
  // shows its normal status label in the warning colour. A status missing from `TONES` gets
  // "info".
  const tone = row.rank === 0 ? 'danger' : row.rank === 1 ? 'warning' : (TONES[row.status] ?? 'info');
  return (
    <BentoRow
      wrap
      leading={<BentoIconChip {...ICONS[row.rank]} />}
      title={row.name}
      lines={[
        periodLine(row, locale),
        moneyLine(row, locale),
        row.seller && t(locale, 'rentals.seller', { name: row.seller }),
        <View key="status" style={styles.status}>
          <StatusChip label={dueText || statusLabel(row.status, locale)} tone={tone} />
        </View>,
      ]}
      trailing={openMenu && <CrudRowMenuButton of={row.name} onPress={openMenu} />}
      onPress={openMenu}
      onLongPress={openMenu}
    />
  );
}

const styles = StyleSheet.create({ status: { marginTop: 2 } });
