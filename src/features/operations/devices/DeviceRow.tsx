/*
 * Shows one till as a list row with its place, its last contact, its user and its state. All texts
 * are derived from `props.row`, and `statusChip` supplies the colours and the status text key. The
 * same content then goes into one of two row components, depending on whether the till is revoked.
 */
import { useT } from '@/core/i18n/translate';
import { unbroken } from '@/lib/numbers/money';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRow } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import '@/texts/operations/devices';
import { useShopTime } from '@/ui/hooks/useShopTime';
import type { PosDevice } from './api';
import { statusChip } from './deviceState';

export function DeviceRow(props: MenuRowProps<PosDevice>) {
  const t = useT();
  const shopTime = useShopTime();
  const shopDay = useShopTime({ withTime: false });
  const { label, branch_name, last_seen_at, active_session, enrolled_by_name, created_at, revoked } = props.row;
  const status = statusChip(props.row);
  // `||` also catches an empty branch name, which then reads as all branches, just like null.
  const placeText = joinWithDots(
    branch_name || t('devices.allBranches'),
    t('devices.lastSeen', { when: unbroken(shopTime(last_seen_at)) }),
  );
  // A signed-in user takes precedence over the enrolment details. The session shows a time, the
  // enrolment only a day.
  const sessionText = active_session
    ? t('devices.signedIn', { name: active_session.staff_name || '-', since: unbroken(shopTime(active_session.since)) })
    : t('devices.enrolledBy', { name: enrolled_by_name || '-', when: unbroken(shopDay(created_at)) });
  const rowProps = {
    leading: <BentoIconChip icon="monitor" tone={status.icon} />,
    title: label || t('devices.unnamed'),
    // Wrap the lines, so that the time at the end of a line is not cut off.
    wrap: true,
    // The status has its own line, to leave enough room for the texts.
    lines: [placeText, sessionText, <StatusChip key="state" tone={status.tone} label={t(status.key)} />],
  };
  // The plain row does not receive `props`, so a revoked till has no edit or menu handler.
  return revoked ? <BentoRow {...rowProps} /> : <MenuRow {...props} {...rowProps} />;
}
