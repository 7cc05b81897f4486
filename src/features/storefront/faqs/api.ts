import { useQuery } from '@tanstack/react-query';
import { fetchRowNow } from '@/core/api/fetchRowNow';
import { containing, type ListParams } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { fetchPage } from '../contentList';

export type StoreFaq = { id: number; question: string | null; answer: string | null };

const key = ['faqs'];
const writes = writesOf<Omit<StoreFaq, 'id'>>('faqs', 'FAQ');

const fetchFaqs = (params: ListParams) =>
  fetchPage<StoreFaq>('faqs', params, {
    select: 'faqs.id, faqs.question, faqs.answer',
    orderBy: 'faqs.id',
    orderDirection: 'desc',
    filters: { 'faqs.deleted_at:isNull': true, 'question:ilike': containing(params.search) },
  });

export const useFaqsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...key, params], queryFn: () => fetchFaqs(params) });
export const useCreateFaqMutation = () => useWrite(writes.create, [key]);
export const useUpdateFaqMutation = () => useWrite(writes.update, [key]);
export const useDeleteFaqMutation = () => useWrite(writes.remove, [key]);

export const fetchFaqNow = (id: number) => fetchRowNow<StoreFaq>('faqs', id);
