/*
 * Lists the staff of the shop with search, and lets the user add, edit, delete, email or
 * deactivate them. The search text goes into `useGrowingList`, which supplies the rows, the
 * loading state and the button below the list. Tapping a row opens the form and its menu opens the
 * action sheet, and both hand over the same `StaffAccount`. Writes go through `staffRecord`, which
 * names the queries that become stale.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { mailLink } from '@/lib/links/mailLink';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { openLink } from '@/platform/apps/openLink';
import { BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { StatusChip } from '@/ui/bento/StatusChip';
import type { CrudAction } from '@/ui/crud/CrudActionSheet';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordChange } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { useOpening } from '@/ui/hooks/useOpening';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/operations/staffs';
import { isActiveStaff, type StaffAccount, staffRecord, useDeleteStaffMutation, useStaffsQuery } from './api';
import { roleLabel } from './roles';
import { StaffForm } from './StaffForm';

export function StaffsScreen() {
  const t = useT();
  const toast = useToast();
  const [search, setSearch] = useState('');
  const { page, rows, state, pull, button } = useGrowingList(useStaffsQuery, search);
  const changeStaff = useRecordChange(staffRecord);
  // `opened` wraps the subject, so an open form for a new account, whose subject is undefined,
  // still differs from a closed form.
  const form = useOpening<StaffAccount | undefined>();
  const oneTap = useOneTap();

  const add = () => form.open(undefined);
  // `openLink` reports through its result whether the link could be opened, for instance when the
  // device has no mail app.
  async function sendEmail(email: string) {
    if (!(await openLink(mailLink(email)))) toast.error(t('staffs.emailFailed'));
  }

  // Builds the extra menu entries for one row. The status entry shows what pressing it will do, so
  // an active member gets the deactivate label. The mail entry is left out if there is no address.
  function menuActions(staff: StaffAccount): CrudAction[] {
    const { email } = staff;
    const active = isActiveStaff(staff);
    const label = t(active ? 'staffs.deactivate' : 'staffs.activate');
    // Sends only the new value of `active`; the record turns it into the numeric `status`. The tap
    // is tied to the id of the member.
    const toggle = () => oneTap.run(staff.id, () => changeStaff(staff.id, { active: !active }), t('staffs.statusUpdated'));
    return [
      { key: 'status', icon: active ? 'user-x' : 'user', label, onPress: toggle },
      ...(email ? [{ key: 'mail', icon: 'mail', label: t('staffs.sendEmail'), onPress: () => sendEmail(email) }] : []),
    ];
  }
  // `useDeleteStaffMutation` is a hook, so this object must be built on every render and not
  // inside a condition or callback.
  const menu = useRowMenu<StaffAccount>({
    nameOf: (staff) => staff.staff_name,
    onEdit: form.open,
    onDelete: useDeleteStaffMutation(),
    deletedMessage: t('staffs.deleted'),
    more: menuActions,
  });

  // The active count is taken from the loaded rows, so it is shown only when they are complete.
  // With 20 of 45 rows loaded the caption stays empty, because the number would be too low.
  const hasAllRows = page && rows.length >= page.total;
  // An empty search result does not offer to add a member, since the list itself may well have
  // entries.
  const empty = search
    ? { emptyTitle: t('staffs.noMatch') }
    : {
        emptyTitle: t('staffs.emptyTitle'),
        emptyDescription: t('staffs.emptyHelp'),
        emptyActionLabel: t('staffs.add'),
        onEmptyAction: add,
      };

  // Until the first page arrives the tile shows a dash, so that loading does not look like zero
  // staff. The form is mounted only while it is open, which also drops the typed password on
  // closing.
  return (
    <ListLayout
      pull={pull}
      add={{ label: t('staffs.add'), onPress: add }}
      summary={
        <BentoTile
          tone="accent"
          icon="user"
          label={t('staffs.count')}
          value={page ? String(page.total) : '–'}
          caption={hasAllRows ? t('staffs.activeCount', { count: rows.filter(isActiveStaff).length }) : null}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('staffs.search') }}
      state={{ ...state, errorTitle: t('staffs.loadFailed'), emptyIcon: 'user', ...empty }}
      rows={<BentoRows rows={rows} Row={StaffRow} onEdit={form.open} onMenu={menu.open} />}
    >
      {button}

      {form.opened && <StaffForm staff={form.opened.subject} onClose={form.close} />}
      {menu.sheets}
    </ListLayout>
  );
}

/**
 * Draws one member and falls back step by step when a field is empty: the picture uses the
 * username if there is no name, and the title says that the member is unnamed. Only inactive
 * members get a badge.
 */
function StaffRow(props: MenuRowProps<StaffAccount>) {
  const t = useT();
  const { staff_name, staff_username, staff_role, email } = props.row;
  return (
    <MenuRow
      {...props}
      leading={<BentoThumb name={staff_name || staff_username} size={44} radius={22} />}
      title={staff_name || t('staffs.unnamed')}
      lines={[joinWithDots(`@${staff_username || '-'}`, roleLabel(staff_role, t)), email || t('staffs.noEmail')]}
      badge={!isActiveStaff(props.row) && <StatusChip tone="warning" label={t('staffs.inactive')} />}
    />
  );
}
