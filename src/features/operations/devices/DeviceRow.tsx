import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { dotted } from '@/lib/dotted';
import { BentoRow } from '@/ui/bento/BentoList';
import { BentoIconChip } from '@/ui/bento/BentoPieces';
import { MenuRow, type MenuRowProps } from '@/ui/bento/MenuRow';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/devices';
import { useShopTime } from '@/ui/hooks/useShopTime';
import type { PosDevice } from './api';
import { statusChip } from './deviceState';

export function DeviceRow(props: MenuRowProps<PosDevice>) {
  const t = useT();
  const time = useShopTime();
  const day = useShopTime({ withTime: false });
  const { label, branch_name, last_seen_at, active_session, enrolled_by_name, created_at, revoked } = props.row;
  const status = statusChip(props.row);
  const chip = <StatusChip tone={status.tone} label={t(status.key)} />;
  const where = dotted(branch_name || t('devices.allBranches'), t('devices.lastSeen', { when: time(last_seen_at) }));
  const who = active_session
    ? t('devices.signedIn', { name: active_session.staff_name || '-', since: time(active_session.since) })
    : t('devices.enrolledBy', { name: enrolled_by_name || '-', when: day(created_at) });
  const look = {
    leading: <BentoIconChip icon="monitor" tone={status.icon} />,
    title: label || t('devices.unnamed'),
    // They wrap: each ends in a time, which a single line would cut off.
    lines: [where, who].map((line) => (
      <Txt key={line} v="small">
        {line}
      </Txt>
    )),
  };
  return revoked ? <BentoRow {...look} trailing={chip} /> : <MenuRow {...props} {...look} badge={chip} />;
}
