import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { listOf } from '@/core/api/envelope';

type SellerOption = { id: number; display_name?: string | null };

const OPTIONS_PATH = 'sellers?deleted_at:isNull=true&limit=0&orderBy=display_name&$select=sellers.id, sellers.display_name';

export const useSellerOptionsQuery = (enabled = true) =>
  useQuery({
    queryKey: ['sellers', 'options'],
    queryFn: async () => listOf<SellerOption>(await apiRequest(OPTIONS_PATH), 'Unable to load sellers'),
    enabled,
  });
