/*
 * Reads and writes staff accounts. `staffRecord` maps a row to form values and back, and the list
 * query and the delete hook build on the same table and record. The query keys start with
 * `staffs`, so one stale entry reaches the list for each search and page.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListParams } from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { STAFF_ROLE } from '@/core/shop/codes';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { staffPinKeys } from '../devices/api';

export type StaffAccount = {
  id: number;
  staff_name?: string | null;
  staff_username?: string | null;
  email?: string | null;
  staff_role?: string | null;
  status?: number | string | null;
};

/**
 * A missing status counts as active. The number 1 and the string `'1'` both pass, while 0 does
 * not.
 */
export const isActiveStaff = ({ status }: StaffAccount): boolean => Number(status ?? 1) === 1;

/**
 * Uses `||`, so an empty name falls through too. With neither name, the member with id 7 is shown
 * as `#7`.
 */
export const staffNameOf = (staff: Pick<StaffAccount, 'id' | 'staff_name' | 'staff_username'>): string =>
  staff.staff_name || staff.staff_username || `#${staff.id}`;

/**
 * Shared by the list and the single read, so both give the form the same fields. The password is
 * not among them.
 */
const COLUMNS = 'staffs.id, staffs.staff_name, staffs.staff_username, staffs.email, staffs.staff_role, staffs.status';

export const staffRecord = plainRecord('staffs', 'staff', {
  values: (staff?: StaffAccount) => ({
    id: staff?.id,
    staff_name: staff?.staff_name ?? '',
    staff_username: staff?.staff_username ?? '',
    email: staff?.email ?? '',
    staff_role: staff?.staff_role || STAFF_ROLE.CASHIER,
    active: !staff || isActiveStaff(staff),
    /** Starts empty. If the field stays empty, the password does not change. */
    password: '',
  }),
  // Trims the texts but not the password, where a space may be meant. An empty password is left
  // out.
  payload: ({ staff_name, staff_username, email, staff_role, active, password }) => ({
    staff_name: staff_name.trim(),
    staff_username: staff_username.trim(),
    email: email.trim(),
    staff_role,
    status: Number(active),
    ...(password && { password }),
  }),
  read: (id) => fetchRowNow('staffs', id, { select: COLUMNS }),
  // Also invalidate the PINs, because their page lists the staff too.
  stale: [['staffs'], staffPinKeys.all],
});

/**
 * Rows with a `deleted_at` are filtered out.
 */
function fetchStaffs({ search, page = 1, limit = 20 }: ListParams) {
  return fetchList<StaffAccount>('staffs', {
    page,
    limit,
    select: COLUMNS,
    orderBy: 'staff_username',
    filters: { 'staffs.deleted_at:isNull': true, 'staff_name|staff_username|email|staff_role:ilike': containing(search) },
  });
}

export const useStaffsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: ['staffs', params], queryFn: () => fetchStaffs(params), placeholderData: keepPreviousData });

export const useDeleteStaffMutation = () => useRecordDelete(staffRecord);
