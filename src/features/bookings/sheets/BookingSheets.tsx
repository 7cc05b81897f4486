import type { BookingRecord } from '../records/bookingRecord';
import type { SheetKey } from '../records/offeredActions';
import { CancelSheet } from './CancelSheet';
import { CollectSheet } from './CollectSheet';
import { CompleteSheet } from './CompleteSheet';
import { MeetingLinkSheet } from './MeetingLinkSheet';
import { NoShowSheet } from './NoShowSheet';
import { ProviderOutcomeSheet } from './ProviderOutcomeSheet';
import { RefundPaidSheet } from './RefundPaidSheet';
import { RescheduleSheet } from './RescheduleSheet';

type Props = { booking: BookingRecord; sheet: SheetKey | null; onSheet: (sheet: SheetKey | null) => void };

export function BookingSheets({ booking, sheet, onSheet }: Props) {
  const sheetProps = (key: SheetKey) => ({ booking, open: sheet === key, onClose: () => onSheet(null) });
  return (
    <>
      <CompleteSheet {...sheetProps('complete')} onCollect={() => onSheet('collect')} />
      <MeetingLinkSheet {...sheetProps('meeting')} />
      <RescheduleSheet {...sheetProps('reschedule')} />
      <NoShowSheet {...sheetProps('noShow')} />
      <CancelSheet {...sheetProps('cancel')} />
      <CollectSheet {...sheetProps('collect')} />
      <RefundPaidSheet {...sheetProps('refundPaid')} />
      <ProviderOutcomeSheet {...sheetProps('providerCancel')} kind="cancel" />
      <ProviderOutcomeSheet {...sheetProps('providerNoShow')} kind="no-show" />
    </>
  );
}
