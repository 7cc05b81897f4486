/*
 * Draws one report as a list row, with its category and subject as the title, the message cut to
 * two lines, the date with any outcome, and the status at the end. Pressing the row hands its id
 * to the caller.
 */
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { joinWithDots } from '@/lib/text/joinWithDots';
import '@/texts/marketplace/customerReports';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRow } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { useShopTime } from '@/ui/hooks/useShopTime';
import type { CustomerReport } from './records';
import {
  REPORT_STATUS_TONE,
  reportCategoryLabel,
  reportOutcomeLabel,
  reportStatusLabel,
  reportTargetLabel,
} from './reportLabels';

/**
 * A safety report has the alert icon whatever its status is. Other reports have a flag, which is
 * in the warning tone only while they are open.
 */
export function ReportRow({ row, onOpen }: { row: CustomerReport; onOpen: (id: number) => void }) {
  const t = useT();
  const locale = useLocale();
  const { color } = useUi();
  const shopTime = useShopTime();
  // The seller's name comes first, then the order number of the booking, then the kind of target,
  // so the title has a subject even if both records are missing.
  const subject = row.seller?.display_name || row.booking?.sales_no || reportTargetLabel(row.target_type, locale);
  return (
    <BentoRow
      wrap
      leading={
        row.category === 'SAFETY' ? (
          <BentoIconChip icon="alert-triangle" tone="danger" />
        ) : (
          <BentoIconChip icon="flag" tone={row.status === 'OPEN' ? 'warning' : 'soft'} />
        )
      }
      title={joinWithDots(reportCategoryLabel(row.category, locale), subject)}
      lines={[
        <Txt key="message" v="small" color={color.text} numberOfLines={2}>
          {row.message}
        </Txt>,
        joinWithDots(
          t('r19.rep.received', { date: shopTime(row.created_at) }),
          row.outcome && reportOutcomeLabel(row.outcome, locale),
        ),
      ]}
      trailing={<StatusChip label={reportStatusLabel(row.status, locale)} tone={REPORT_STATUS_TONE[row.status]} />}
      onPress={() => onOpen(row.id)}
    />
  );
}
