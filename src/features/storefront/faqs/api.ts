import { useQuery } from '@tanstack/react-query';
import { containing, type ListParams } from '@/core/api/listQuery';
import { plainRecord } from '@/core/api/storedRecord';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { fetchPage } from '../contentList';

export type StoreFaq = { id: number; question: string | null; answer: string | null };

const key = ['faqs'];

const fetchFaqs = (params: ListParams) =>
  fetchPage<StoreFaq>('faqs', params, {
    select: 'faqs.id, faqs.question, faqs.answer',
    orderBy: 'faqs.id',
    orderDirection: 'desc',
    filters: { 'faqs.deleted_at:isNull': true, 'question:ilike': containing(params.search) },
  });

export const faqRecord = plainRecord('faqs', 'FAQ', {
  values: (faq?: StoreFaq) => ({ id: faq?.id, question: faq?.question ?? '', answer: faq?.answer ?? '' }),
  payload: ({ question, answer }) => ({ question: question.trim(), answer: answer.trim() }),
  stale: [key],
});

export const useFaqsQuery = (params: ListParams = {}) =>
  useQuery({ queryKey: [...key, params], queryFn: () => fetchFaqs(params) });
export const useDeleteFaqMutation = () => useRecordDelete(faqRecord);
