import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { STAFF_ROLE } from '@/core/shop/options';
import { staffPinKeys } from '../devices/api';

export type StaffAccount = {
  id: number;
  staff_name?: string | null;
  staff_username?: string | null;
  email?: string | null;
  staff_role?: string | null;
  status?: number | string | null;
};

type StaffPayload = ReturnType<typeof toPayload> & { password?: string };

export const isActiveStaff = ({ status }: StaffAccount): boolean => Number(status ?? 1) === 1;

export const staffNameOf = (staff: Pick<StaffAccount, 'id' | 'staff_name' | 'staff_username'>): string =>
  staff.staff_name || staff.staff_username || `#${staff.id}`;

export const toPayload = (staff: StaffAccount) => ({
  staff_name: staff.staff_name ?? '',
  staff_username: staff.staff_username ?? '',
  email: staff.email ?? '',
  staff_role: staff.staff_role || STAFF_ROLE.CASHIER,
  status: Number(isActiveStaff(staff)),
});

function fetchStaffs({ search, page = 1, limit = 20 }: ListParams) {
  return fetchList<StaffAccount>('staffs', {
    page,
    limit,
    select: 'staffs.id, staffs.staff_name, staffs.staff_username, staffs.email, staffs.staff_role, staffs.status',
    orderBy: 'staff_username',
    filters: { 'staffs.deleted_at:isNull': true, 'staff_name|staff_username|email|staff_role:ilike': containing(search) },
  });
}

export const useStaffsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: ['staffs', params], queryFn: () => fetchStaffs(params), placeholderData: keepPreviousData });

const writes = writesOf<StaffPayload>('staffs', 'staff');
/** Whoever adds a cashier goes on to her PIN: that list must know her. */
const stale = [['staffs'], staffPinKeys.all];

export const useCreateStaffMutation = () => useWrite(writes.create, stale);
export const useUpdateStaffMutation = () => useWrite(writes.update, stale);
export const useDeleteStaffMutation = () => useWrite(writes.remove, stale);
