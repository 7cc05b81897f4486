import { useModuleOn } from '@/core/shop/modules';
import { usePassPlansQuery } from '../passes/api';
import { useSegmentOptionsQuery } from './api';
import type { SegmentOptions } from './rules';

/** Returns the levels, products, categories and pass plans that the rules of a segment can refer to. */
export function useSegmentOptions() {
  const lists = useSegmentOptionsQuery();
  const plans = usePassPlansQuery(useModuleOn('passes'));
  const passPlans = plans.data?.map(({ product_id, product_name }) => ({
    id: Number(product_id),
    label: product_name || `#${product_id}`,
  }));
  const options: SegmentOptions = { ...lists.data, passPlans: plans.isLoadingError ? null : passPlans };
  return {
    options,
    isLoading: lists.isLoading || plans.isLoading,
    retry: () => Promise.all([lists.refetch(), plans.isLoadingError && plans.refetch()]),
  };
}
