/*
 * Decides which actions a viewer can start on a booking and which of them are visible but
 * disabled. The viewer's role, the booking's status and the `can` flags of the record are combined
 * into one table, which is then filtered into an ordered list. The place of display matters too,
 * because the detail page applies rules that a row does not.
 */
import { useIsCashier, useIsOwnerOrAdmin } from '@/core/shop/roles';
import type { BookingRecord } from './bookingRecord';

export type SheetKey =
  'complete' | 'meeting' | 'reschedule' | 'noShow' | 'cancel' | 'collect' | 'refundPaid' | 'providerCancel' | 'providerNoShow';

/**
 * The meeting sheet is not an offered action, so `ACTIONS` and the table below need no entry for
 * it.
 */
export type ActionKey = Exclude<SheetKey, 'meeting'>;
type OfferedAction = { key: ActionKey; disabled: boolean };
type Viewer = { isCashier: boolean; isOwnerOrAdmin: boolean };

export const useViewer = (): Viewer => ({ isCashier: useIsCashier(), isOwnerOrAdmin: useIsOwnerOrAdmin() });

export const ACTIONS = {
  complete: { label: 'r18.cmp.action', icon: 'check-circle', danger: false },
  reschedule: { label: 'booking.d.reschedule', icon: 'repeat', danger: false },
  collect: { label: 'booking.d.collectBalance', icon: 'credit-card', danger: false },
  noShow: { label: 'booking.d.noShow', icon: 'user-x', danger: false },
  providerNoShow: { label: 'r19.bk.providerNoShow', icon: 'user-minus', danger: false },
  refundPaid: { label: 'booking.d.depositRefunded', icon: 'corner-up-left', danger: false },
  providerCancel: { label: 'r19.bk.providerCancel', icon: 'x-circle', danger: true },
  cancel: { label: 'booking.d.cancel', icon: 'calendar', danger: true },
} as const;

export function offeredActions(
  booking: BookingRecord,
  { isCashier, isOwnerOrAdmin }: Viewer,
  location: 'detail' | 'row',
): OfferedAction[] {
  // Without flags, a booked record still offers `complete`, but disabled.
  const can = booking.can ?? {};
  const isDetailPage = location === 'detail';
  const isBooked = booking.status === 'BOOKED';
  // Only an explicit false blocks the actions; a missing `manageable` counts as allowed.
  const manageable = !isDetailPage || booking.manageable !== false;
  // Keeps the provider no-show visible on the detail page while it is too early, although its flag
  // is not set.
  const hasToWait = isDetailPage && booking.policy?.provider_no_show?.code === 'TOO_EARLY';
  // The order of these keys is the order of the returned actions. The type requires an entry for
  // each action key, so a new action cannot be forgotten here.
  const isOffered: Record<ActionKey, boolean | undefined> = {
    complete: manageable && isBooked,
    reschedule: manageable && can.reschedule,
    collect: manageable && can.collect_balance,
    noShow: manageable && can.no_show,
    providerNoShow: isOwnerOrAdmin && isBooked && (can.provider_no_show || hasToWait),
    refundPaid: isDetailPage && !isCashier && booking.money.deposit_status === 'REFUND_DUE',
    providerCancel: isOwnerOrAdmin && isBooked && can.provider_cancel,
    cancel: !isCashier && isBooked && can.cancel,
  };
  // These two actions can be visible but disabled, for example if it is too early for them.
  const isDisabled: Partial<Record<ActionKey, boolean>> = { complete: !can.complete, providerNoShow: !can.provider_no_show };
  return (Object.keys(isOffered) as ActionKey[])
    .filter((key) => isOffered[key])
    .map((key) => ({ key, disabled: !!isDisabled[key] }));
}
