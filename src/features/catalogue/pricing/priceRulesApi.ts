import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { buildLegacyListQuery, containing, type ListParams, parseLegacyListResponse } from '@/core/api/listQuery';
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

/** Whatever shows a price: the product lists and the manual sale. */
export const PRICED_KEYS = [productKeys.all, ['sale-options'], ['product-unit-price']] as const;
const STALE = [priceRuleKeys.all, ...PRICED_KEYS];

async function fetchPriceRules({ search, page, limit = 20 }: ListParams) {
  const query = buildLegacyListQuery({
    page,
    limit,
    orderBy: 'priority',
    orderDirection: 'desc',
    filters: { 'deleted_at:isNull': true, 'name:ilike': containing(search) },
  });
  return parseLegacyListResponse(await apiRequest<PriceRule[]>(`price-rules?${query}`));
}

async function fetchOptions(): Promise<PriceRuleOptions> {
  const [products, variants] = await Promise.all([fetchProductNames(), fetchVariantNames()]);
  return { products, variants };
}

const rule = writesOf<PriceRulePayload>('price-rules', 'price rule');

export const usePriceRulesQuery = (params: ListParams) =>
  useQuery({ queryKey: priceRuleKeys.list(params), queryFn: () => fetchPriceRules(params) });
export const usePriceRuleOptionsQuery = () => useQuery({ queryKey: priceRuleKeys.options, queryFn: fetchOptions });
export const useCreatePriceRuleMutation = () => useWrite(rule.create, STALE);
export const useUpdatePriceRuleMutation = () => useWrite(rule.update, STALE);
export const useDeletePriceRuleMutation = () => useWrite(rule.remove, STALE);
