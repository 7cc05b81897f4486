import { useAuthStore } from '@/core/session/authStore';
import { useIsCashier } from '@/core/shop/roles';
import { useShopType } from '@/core/shop/shopType';
import { useBookingStaffListQuery } from './setupApi';

/** Cashiers handle bookings, but cannot change the set-up. */
export function useBookingAccess() {
  const isBookingShop = useShopType() === 'BOOKING';
  const isCashier = useIsCashier();
  return { isBookingShop, isCashier, canManage: !isCashier };
}

/** Returns `mine`, the bookable staff member that belongs to the cashier's login. */
export function useMyBookingStaff() {
  const { isBookingShop, isCashier } = useBookingAccess();
  const loginId = useAuthStore(({ user }) => (user?.auth_type === 'staff' ? Number(user.id) : null));
  const { data, error, isLoading, refetch } = useBookingStaffListQuery(isCashier && isBookingShop);
  const mine = isCashier ? data?.find((member) => Number(member.login_staff_id) === loginId) : undefined;
  return { mine: mine ?? null, isLoading: isCashier && isLoading, error: isCashier && !data ? error : null, refetch };
}
