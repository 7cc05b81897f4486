import { useQuery } from '@tanstack/react-query';
import { fetchList } from '@/core/api/fetchList';
import { containing, type ListParams } from '@/core/api/listQuery';
import { containsRowsOf } from '@/core/api/readAgain';
import { plainRecord } from '@/core/api/storedRecord';
import { useRecordDelete } from '@/ui/crud/useRecordDelete';
import { productKeys } from '../products/api';
import { fetchProductNames, fetchVariantNames, type ProductName, type VariantName } from '../products/optionLists';
import { buildPayload, createEmptyForm, type PriceRule, recordToForm } from './priceRulePayload';

export type PriceRuleOptions = { products: ProductName[]; variants: VariantName[] };

const priceRuleKeys = {
  all: ['price-rules'] as const,
  list: (params: ListParams) => ['price-rules', params] as const,
  options: ['price-rules', 'options'] as const,
};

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

export const priceRuleRecord = plainRecord('price-rules', 'price rule', {
  values: (rule?: PriceRule) => (rule ? recordToForm(rule) : createEmptyForm()),
  payload: buildPayload,
  // If two devices edit a rule, never mix their values within a group. For example, a fixed price belongs to its product.
  fieldGroups: [
    ['product_id', 'product_variant_id', 'adjustment_type', 'adjustment_value'],
    ['rule_type', 'start_date', 'end_date', 'weekdays'],
    ['start_time', 'end_time'],
  ],
  stale: [priceRuleKeys.all, productKeys.all],
});

export const usePriceRulesQuery = (params: ListParams) =>
  useQuery({ queryKey: priceRuleKeys.list(params), queryFn: () => fetchPriceRules(params) });
export const usePriceRuleOptionsQuery = () =>
  useQuery({ queryKey: priceRuleKeys.options, queryFn: fetchOptions, meta: containsRowsOf('products') });
export const useDeletePriceRuleMutation = () => useRecordDelete(priceRuleRecord);
