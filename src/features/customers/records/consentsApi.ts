import { useQuery } from '@tanstack/react-query';
import { r18Call } from '@/core/api/r18Call';
import { useAuthStore } from '@/core/session/authStore';
import { useIsOwnerOrAdmin } from '@/core/shop/roles';
import { rowsOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';

export type CustomerConsent = {
  id: number;
  kind?: string | null;
  version?: string | null;
  source?: string | null;
  ip?: string | null;
  accepted_at?: string | null;
};

const useShopHasConsentsQuery = (enabled: boolean) =>
  useQuery({
    queryKey: ['customer-consents', 'any'],
    enabled,
    retry: false,
    staleTime: 300_000,
    queryFn: async () => {
      const { meta, data } = await r18Call<CustomerConsent[]>('customer-consents?page=1&limit=1');
      return num(meta?.total) > 0 || rowsOf(data).length > 0;
    },
  });

export const useCustomerConsentsQuery = (customerId: number | undefined) =>
  useQuery({
    queryKey: ['customer-consents', customerId],
    enabled: !!customerId,
    queryFn: async () =>
      rowsOf((await r18Call<CustomerConsent[]>(`customer-consents?customer_id=${customerId}&page=1&limit=100`)).data),
  });

/** Whether the menu of a customer offers consents. */
export function useOffersConsents(): boolean {
  const mayRead = useIsOwnerOrAdmin();
  const asksForConsents = useAuthStore(({ shop }) => !!shop?.customer_terms_version || num(shop?.customer_min_age) !== 0);
  const { data: hasAny } = useShopHasConsentsQuery(mayRead && !asksForConsents);
  return mayRead && (asksForConsents || hasAny === true);
}
