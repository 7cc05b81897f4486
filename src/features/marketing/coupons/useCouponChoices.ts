import { useMemo } from 'react';
import { useLocale } from '@/core/i18n/localeStore';
import { t as textIn } from '@/core/i18n/translate';
import { useSellerOptionsQuery } from '@/core/lookups/sellerOptions';
import { useMultivendorFlag } from '@/core/shop/multivendor';
import '@/texts/marketing/coupons';
import type { CouponListPage } from './api';
import type { CouponChoices } from './couponLines';

export function useCouponChoices(page: CouponListPage | undefined): CouponChoices {
  const locale = useLocale();
  const isMarketplace = useMultivendorFlag();
  const { data: sellers } = useSellerOptionsQuery(isMarketplace);
  const { products, categories } = page ?? {};
  return useMemo(() => {
    const choice = (id: number, name: string | null | undefined, fallback?: string) => ({
      value: Number(id),
      label: name || (fallback ? textIn(locale, fallback, { id }) : `#${id}`),
    });
    return {
      products: (products ?? []).map(({ id, product_name }) => choice(id, product_name)),
      categories: (categories ?? []).map(({ id, product_category_name: name }) => choice(id, name, 'r19.cpn.categoryFallback')),
      sellers: ((isMarketplace && sellers) || []).map(({ id, display_name }) =>
        choice(id, display_name, 'r19.cpn.sellerFallback'),
      ),
    };
  }, [products, categories, sellers, isMarketplace, locale]);
}
