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
  const as = (key: SheetKey) => ({ booking, open: sheet === key, onClose: () => onSheet(null) });
  return (
    <>
      <CompleteSheet {...as('complete')} onCollect={() => onSheet('collect')} />
      <MeetingLinkSheet {...as('meeting')} />
      <RescheduleSheet {...as('reschedule')} />
      <NoShowSheet {...as('noShow')} />
      <CancelSheet {...as('cancel')} />
      <CollectSheet {...as('collect')} />
      <RefundPaidSheet {...as('refundPaid')} />
      <ProviderOutcomeSheet {...as('providerCancel')} kind="cancel" />
      <ProviderOutcomeSheet {...as('providerNoShow')} kind="no-show" />
    </>
  );
}
