import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { buildLegacyListQuery, parseLegacyListResponse } from '@/core/api/listQuery';

export type Faq = { id: number; question: string; topic: string; is_shown: number };

const exampleKeys = { all: ['example-faqs'] as const };

export const useFaqs = () =>
  useQuery({
    queryKey: exampleKeys.all,
    queryFn: async () => {
      const query = buildLegacyListQuery({
        limit: 0,
        orderBy: 'faqs.id',
        orderDirection: 'desc',
        filters: { 'faqs.deleted_at:isNull': true },
      });
      return parseLegacyListResponse<Faq>(await apiRequest<Faq[]>(`faqs?${query}`)).rows;
    },
  });

/** A write after which the list is read again. */
function useFaqWrite<Input>(write: (input: Input) => Promise<unknown>) {
  const cache = useQueryClient();
  const refresh = () => cache.invalidateQueries({ queryKey: exampleKeys.all });
  return useMutation({ mutationFn: write, onSuccess: refresh }).mutateAsync;
}

export const useSaveFaq = () =>
  useFaqWrite(async ({ id, ...body }: Omit<Faq, 'id'> & { id?: number }) =>
    dataOf(await apiRequest(id ? `faqs/${id}` : 'faqs', { method: id ? 'PUT' : 'POST', body }), 'Unable to save the FAQ'),
  );

export const useDeleteFaq = () =>
  useFaqWrite(async ({ id }: Faq) => dataOf(await apiRequest(`faqs/${id}`, { method: 'DELETE' }), 'Unable to delete the FAQ'));
