import { useQuery } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf } from '@/core/api/envelope';
import { buildLegacyListQuery, parseLegacyListResponse } from '@/core/api/listQuery';
import { useWrite } from '@/core/api/useWrite';
import { productKeys } from '../products/api';
import { fetchProductNames, fetchVariantNames, type ProductName, type VariantName } from '../products/optionLists';
import type { PriceRule, PriceRulePayload } from './priceRulePayload';

export type PriceRuleOptions = { products: ProductName[]; variants: VariantName[] };
type ListParams = { search?: string; page?: number; limit?: number };

const priceRuleKeys = {
  all: ['price-rules'] as const,
  list: (params: ListParams) => ['price-rules', params] as const,
  options: ['price-rules', 'options'] as const,
};

/** Whatever shows a price: the product lists and the manual sale. */
export const PRICED_KEYS = [productKeys.all, ['sale-options'], ['product-unit-price']] as const;
const STALE = [priceRuleKeys.all, ...PRICED_KEYS];

async function fetchPriceRules({ search = '', page, limit = 20 }: ListParams) {
  const term = search.trim();
  const query = buildLegacyListQuery({
    page,
    limit,
    orderBy: 'priority',
    orderDirection: 'desc',
    filters: { 'deleted_at:isNull': true, 'name:ilike': term && `%${term}%` },
  });
  return parseLegacyListResponse(await apiRequest<PriceRule[]>(`price-rules?${query}`));
}

async function fetchOptions(): Promise<PriceRuleOptions> {
  const [products, variants] = await Promise.all([fetchProductNames(), fetchVariantNames()]);
  return { products, variants };
}

const createRule = async (body: PriceRulePayload) =>
  dataOf(await apiRequest('price-rules', { method: 'POST', body }), 'Unable to create price rule');

const updateRule = async ({ id, payload: body }: { id: number; payload: PriceRulePayload }) =>
  dataOf(await apiRequest(`price-rules/${id}`, { method: 'PUT', body }), 'Unable to update price rule');

const deleteRule = async (id: number) =>
  dataOf(await apiRequest(`price-rules/${id}`, { method: 'DELETE' }), 'Unable to delete price rule');

export const usePriceRulesQuery = (params: ListParams) =>
  useQuery({ queryKey: priceRuleKeys.list(params), queryFn: () => fetchPriceRules(params) });
export const usePriceRuleOptionsQuery = () => useQuery({ queryKey: priceRuleKeys.options, queryFn: fetchOptions });
export const useCreatePriceRuleMutation = () => useWrite(createRule, STALE);
export const useUpdatePriceRuleMutation = () => useWrite(updateRule, STALE);
export const useDeletePriceRuleMutation = () => useWrite(deleteRule, STALE);
