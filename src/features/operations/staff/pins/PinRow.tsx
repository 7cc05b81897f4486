/*
 * Draws one staff member in the PIN list. `pinState` picks the text keys and tones from the row,
 * and this component translates and colours them, so the rules for a PIN's state stay out of the
 * view.
 */
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { BentoThumb } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useShopTime } from '@/ui/hooks/useShopTime';
import type { StaffPinState } from '../../devices/api';
import { staffNameOf } from '../api';
import { roleLabel } from '../roles';
import { secondLine, statusChip } from './pinState';

export function PinRow(props: MenuRowProps<StaffPinState>) {
  const t = useT();
  const shopTime = useShopTime();
  const { color } = useUi();
  const member = props.row;
  const chip = statusChip(member);
  // May be empty, and then only the role is shown. Its text receives both the time and the PIN
  // length, with a dash for an unknown length.
  const line = secondLine(member);
  return (
    <MenuRow
      {...props}
      leading={<BentoThumb name={staffNameOf(member)} size={44} radius={14} />}
      title={staffNameOf(member)}
      lines={[
        roleLabel(member.staff_role, t),
        line && (
          <Txt key="state" v="small" color={line.danger ? color.danger : undefined}>
            {t(line.key, { when: shopTime(line.when), length: member.pin_length ?? '-' })}
          </Txt>
        ),
      ]}
      badge={<StatusChip tone={chip.tone} label={t(chip.key)} />}
    />
  );
}
