import { memo } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoChip, BentoChipRow } from '@/ui/bento/BentoControls';
import { RetryLine } from '@/ui/crud/StateBlocks';
import { FilterChips } from '@/ui/tiles/ChipTabs';
import '@/texts/catalogue/products';
import { useProductOptionsQuery } from './api';

type Filters = { status: string; discounted: boolean; categoryId: number | null };
export const NO_FILTERS: Filters = { status: 'all', discounted: false, categoryId: null };

type Props = { value: Filters; onChange: (filters: Filters) => void };

export const ProductFilters = memo(function ProductFilters({ value, onChange }: Props) {
  const t = useT();
  const { data, isLoadingError, refetch } = useProductOptionsQuery();
  const categories = data?.categories ?? [];
  const changeFilters = (changes: Partial<Filters>) => onChange({ ...value, ...changes });
  return (
    <>
      <BentoChipRow>
        {['all', 'active', 'inactive'].map((status) => (
          <BentoChip
            key={status}
            label={t(`products.${status}`)}
            active={value.status === status}
            onPress={() => changeFilters({ status })}
          />
        ))}
        <BentoChip
          label={t('products.discounted')}
          active={value.discounted}
          onPress={() => changeFilters({ discounted: !value.discounted })}
        />
      </BentoChipRow>
      {isLoadingError && <RetryLine message={t('products.categoriesFailed')} onRetry={refetch} />}
      {categories.length > 0 && (
        <FilterChips
          options={[
            { key: null, label: t('products.allCategories') },
            ...categories.map(({ id, product_category_name }) => ({ key: id, label: product_category_name })),
          ]}
          value={value.categoryId}
          onChange={(categoryId) => changeFilters({ categoryId })}
        />
      )}
    </>
  );
});
