/*
 * Shows the pending enrolment codes and an action sheet to cancel one. A tap on a row stores its
 * entry in `menuCode`, which opens the sheet and supplies its title and its single action. That
 * action sends the cancel request through `useOneTap`, whose busy state also blocks the button.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { BentoRows } from '@/ui/bento/BentoList';
import { CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useOneTap } from '@/ui/crud/useOneTap';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/operations/devices';
import { useShopTime } from '@/ui/hooks/useShopTime';
import { type PendingEnrolment, useCancelEnrolmentMutation } from './api';

/** Lists the enrolment codes that no till has used yet. The user can cancel them. */
export function WaitingCodes({ codes }: { codes: PendingEnrolment[] }) {
  const t = useT();
  const cancel = useCancelEnrolmentMutation();
  const oneTap = useOneTap();
  const [menuCode, setMenuCode] = useState<PendingEnrolment>();

  // The action is disabled while any cancellation is running, not just the one for this entry, so
  // requests do not overlap.
  const cancelCode = ({ id }: PendingEnrolment) => ({
    key: 'cancel',
    icon: 'x',
    label: t('devices.cancelCode'),
    danger: true,
    disabled: oneTap.busy.length > 0,
    onPress: () => oneTap.run(id, () => cancel(id), t('devices.codeCanceled')),
  });

  // The action sheet stands outside the length check, so it stays mounted when the last code
  // leaves the list.
  return (
    <>
      {codes.length > 0 && (
        <>
          <SectionHead title={t('devices.pendingTitle')} subtitle={t('devices.pendingHelp')} />
          <BentoRows rows={codes} Row={CodeRow} onEdit={setMenuCode} onMenu={setMenuCode} />
        </>
      )}
      <CrudActionSheet
        open={!!menuCode}
        title={menuCode?.label || t('devices.unnamed')}
        actions={menuCode ? [cancelCode(menuCode)] : []}
        onClose={() => setMenuCode(undefined)}
      />
    </>
  );
}

/**
 * The row can show only the label and the expiry, because a pending entry does not contain the
 * code itself.
 */
function CodeRow(props: MenuRowProps<PendingEnrolment>) {
  const t = useT();
  const shopTime = useShopTime();
  const { label, expires_at } = props.row;
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="clock" tone="warning" />}
      title={label || t('devices.unnamed')}
      lines={[t('devices.expiresAt', { when: shopTime(expires_at) }), t('devices.notUsed')]}
    />
  );
}
