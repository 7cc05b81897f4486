import { refusalWords } from '@/core/api/refusalWords';
import '@/texts/catalogue/variants';
import { MAX_COMBINATIONS } from './matrixRules';

export const matrixErrorMessage = refusalWords({
  forbidden: 'variants.error.forbidden',
  generic: 'variants.error.generic',
  codes: {
    TOO_MANY_COMBINATIONS: 'variants.error.tooMany',
    DUPLICATE_SKU: 'variants.error.duplicateSku',
    STOCK_NOT_TRACKED: 'variants.error.stockNotTracked',
    INVALID_SKU_PATTERN: 'variants.error.skuPattern',
    BRANCH_REQUIRED: 'variants.error.branchRequired',
  },
  values: ({ limit, sku }) => ({ limit: Number(limit) || MAX_COMBINATIONS, sku: String(sku ?? '') }),
});
