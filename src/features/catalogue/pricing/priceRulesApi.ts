import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { madeOf } from '@/core/api/readAgain';
import { useWrite } from '@/core/api/useWrite';
import { writesOf } from '@/core/api/writesOf';
import { productKeys } from '../products/api';
import { fetchProductNames, fetchVariantNames, type ProductName, type VariantName } from '../products/optionLists';
import type { PriceRule, PriceRulePayload } from './priceRulePayload';

export type PriceRuleOptions = { products: ProductName[]; variants: VariantName[] };

const priceRuleKeys = {
  all: ['price-rules'] as const,
  list: (params: ListParams) => ['price-rules', params] as const,
  options: ['price-rules', 'options'] as const,
};

const STALE = [priceRuleKeys.all, productKeys.all];

function fetchPriceRules({ search, page, limit = 20 }: ListParams) {
  return fetchList<PriceRule>('price-rules', {
    page,
    limit,
    orderBy: 'priority',
    orderDirection: 'desc',
    filters: { 'deleted_at:isNull': true, 'name:ilike': containing(search) },
  });
}

async function fetchOptions(): Promise<PriceRuleOptions> {
  const [products, variants] = await Promise.all([fetchProductNames(), fetchVariantNames()]);
  return { products, variants };
}

const rule = writesOf<PriceRulePayload>('price-rules', 'price rule');

export const usePriceRulesQuery = (params: ListParams) =>
  useQuery({ queryKey: priceRuleKeys.list(params), queryFn: () => fetchPriceRules(params) });
export const usePriceRuleOptionsQuery = () =>
  useQuery({ queryKey: priceRuleKeys.options, queryFn: fetchOptions, meta: madeOf('products') });
export const useCreatePriceRuleMutation = () => useWrite(rule.create, STALE);
export const useUpdatePriceRuleMutation = () => useWrite(rule.update, STALE);
export const useDeletePriceRuleMutation = () => useWrite(rule.remove, STALE);
