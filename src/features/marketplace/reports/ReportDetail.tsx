/*
 * Lays out one report from top to bottom: status chips, a refund notice, the message, the people
 * and booking involved, the internal note and the buttons for the next statuses. Data comes from
 * the report, while the note, the refund and the busy flag come from the handling object shared
 * with the confirmation dialogs. Actions either run at once through that object or open one of its
 * steps, which asks for confirmation first.
 */
import type { Href } from 'expo-router';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { Txt } from '@/kit/Txt';
import { isOn } from '@/lib/net/flags';
import { formatIdr } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { FormButton } from '@/ui/crud/PageActions';
import { Wrap } from '@/ui/Wrap';
import '@/texts/bookings/bookingSheets';
import '@/texts/marketplace/customerReports';
import { StatusChip } from '@/ui/bento/StatusChip';
import { CrudTextField } from '@/ui/fields/CrudField';
import { useShopTime } from '@/ui/hooks/useShopTime';
import { BookingBox, Box, ReporterBox, SellerBox } from './ReportBoxes';
import { type CustomerReport, NEXT_STATUSES } from './records';
import {
  moveLabel,
  REPORT_STATUS_TONE,
  reportCategoryLabel,
  reportOutcomeLabel,
  reportStatusLabel,
  reportTargetLabel,
} from './reportLabels';
import type { ReportHandling } from './useReportHandling';

/**
 * The parent supplies onLeave and closes the sheet before it navigates, so links to other pages
 * must go through it and not through the router.
 */
type Props = { report: CustomerReport; handling: ReportHandling; isOwner: boolean; onLeave: (page: Href) => void };

/**
 * Keyed by the status a button leads to, not by the current one. A button that moves a report to
 * RESOLVED is therefore the primary one, whatever the report's status is now.
 */
const MOVE_VARIANTS = { OPEN: 'soft', REVIEWING: 'soft', RESOLVED: 'primary', DISMISSED: 'danger' } as const;

/**
 * The buttons at the end come from the table of next statuses, and a status without an entry gets
 * none. Dismissing opens a dialog first, while the other moves are sent directly.
 */
export function ReportDetail({ report, handling, isOwner, onLeave }: Props) {
  const t = useT();
  const locale = useLocale();
  const shopTime = useShopTime();
  // Seller and booking are optional, and each box is left out if its record is missing.
  const { status, category, seller, booking, actions } = report;
  // While busy, saving the note, moving the report and recording a no-show are disabled.
  // Suspending is not, so its dialog can be opened during a running write and has to survive the
  // end of that write.
  const { note, refund, busy, openStep } = handling;
  // Three conditions must hold: the user is the owner, the server offers the action, and the
  // seller has an id. Otherwise the seller box gets no callback and shows no suspend button.
  const maySuspend = isOwner && isOn(actions?.suspend_seller?.available) && !!seller?.id;

  return (
    <>
      <Wrap>
        <StatusChip label={reportStatusLabel(status, locale)} tone={REPORT_STATUS_TONE[status]} />
        <StatusChip label={reportCategoryLabel(category, locale)} tone={category === 'SAFETY' ? 'danger' : 'lavender'} />
        <StatusChip label={reportTargetLabel(report.target_type, locale)} />
        {!!report.outcome && <StatusChip label={reportOutcomeLabel(report.outcome, locale)} tone="danger" />}
      </Wrap>
      {refund && (
        <Box>
          <Txt v="bodyBold">{t('r19.pc.refundDone', { amount: formatIdr(refund.amount) })}</Txt>
          <Txt v="small">{t('r19.pc.refundNext')}</Txt>
          <Wrap>
            <Button
              size="sm"
              variant="soft"
              icon="external-link"
              label={t('r19.pc.openOrder')}
              onPress={() => onLeave(`/sales?id=${refund.orderId}`)}
            />
          </Wrap>
        </Box>
      )}
      <Txt v="small">
        {joinWithDots(
          t('r19.rep.received', { date: shopTime(report.created_at) }),
          report.resolved_at && t('r19.rep.closedAt', { date: shopTime(report.resolved_at) }),
        )}
      </Txt>
      <Box heading={t('r19.rep.message')}>
        <Txt selectable>{report.message}</Txt>
      </Box>
      <ReporterBox reporter={report.reporter} />
      {seller && (
        <SellerBox
          seller={seller}
          onOpen={() => onLeave(`/seller-detail?id=${seller.id}`)}
          onSuspend={maySuspend ? () => openStep('suspend') : undefined}
        />
      )}
      {booking && (
        <BookingBox
          booking={booking}
          noShow={actions?.provider_no_show}
          busy={busy}
          onOpen={() => onLeave(`/booking-detail?id=${booking.id}`)}
          onNoShow={() => openStep('noShow')}
        />
      )}

      <CrudTextField
        label={t('r19.rep.note')}
        helperText={t('r19.rep.noteHint')}
        multiline
        maxLength={1000}
        value={note.text}
        onChangeText={note.setText}
      />
      {note.hasChanged && (
        <Wrap>
          <FormButton
            size="sm"
            variant="soft"
            label={t('r19.rep.saveNote')}
            disabled={busy}
            onPress={() => handling.saveNote(report)}
          />
        </Wrap>
      )}
      {NEXT_STATUSES[status]?.map((next) => (
        <Button
          key={next}
          block
          variant={MOVE_VARIANTS[next]}
          label={moveLabel(status, next, locale)}
          disabled={busy}
          onPress={() => (next === 'DISMISSED' ? openStep('dismiss') : handling.move(report, next))}
        />
      ))}
    </>
  );
}
