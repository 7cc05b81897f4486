import { useT } from '@/core/i18n/translate';
import { useSellerOptionsQuery } from '@/core/lookups/sellerOptions';
import { useMultivendorFlag } from '@/core/shop/multivendor';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import type { OptionsQuery } from '@/ui/crud/useGrowingList';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { CrudField } from '@/ui/fields/CrudField';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/marketing/coupons';
import type { couponRecord } from './api';
import type { CouponChoices } from './couponLines';

export type CouponFormProps = {
  form: RecordForm<typeof couponRecord>;
  choices: CouponChoices;
  /** The state of the request for the products and categories. */
  optionsQuery: OptionsQuery;
};

const FIRST_ORDERS = ['NONE', 'SHOP', 'SELLER'] as const;
const FUNDERS = ['NONE', 'PLATFORM', 'SELLER'] as const;

/** The fields that limit a coupon to a seller, a category or first orders, and the field for who pays the discount. */
export function CouponScope({ form, choices, optionsQuery }: CouponFormProps) {
  const t = useT();
  const { color } = useUi();
  const isMarketplace = useMultivendorFlag();
  const sellersQuery = useSellerOptionsQuery(isMarketplace);
  const { seller_id, category_id, first_order_only, funded_by } = form.values;

  const sellers =
    seller_id && choices.sellers.length === 0
      ? [{ value: seller_id, label: t('r19.cpn.sellerFallback', { id: seller_id }) }]
      : choices.sellers;
  // Without this option, the field would say "all categories" if the categories failed to load.
  const categories =
    category_id && choices.categories.length === 0
      ? [{ value: category_id, label: t('r19.cpn.categoryFallback', { id: category_id }) }]
      : choices.categories;
  const firstOrders = FIRST_ORDERS.filter((value) => value !== 'SELLER' || seller_id || first_order_only === value);
  const funder = funded_by ?? 'NONE';

  return (
    <FormTile title={t('r19.cpn.tile')}>
      {(isMarketplace || !!seller_id) && (
        <CrudSelectField
          {...form.pick('seller_id')}
          label={t('r19.cpn.seller')}
          helperText={t('r19.cpn.sellerHint')}
          options={sellers}
          optionsQuery={sellersQuery}
          placeholder={t('r19.cpn.anySeller')}
          clearLabel={t('r19.cpn.anySeller')}
          allowClear
          searchable
        />
      )}
      <CrudSelectField
        {...form.pick('category_id')}
        label={t('r19.cpn.category')}
        helperText={t('r19.cpn.categoryHint')}
        options={categories}
        optionsQuery={optionsQuery}
        placeholder={t('r19.cpn.anyCategory')}
        clearLabel={t('r19.cpn.anyCategory')}
        allowClear
      />
      <CrudField
        label={t('r19.cpn.firstOrder')}
        helperText={t('r19.cpn.firstOrderHint')}
        error={form.fieldErrors.first_order_only}
      >
        <ChipTabs
          {...form.pick('first_order_only')}
          options={firstOrders.map((key) => ({ key, label: t(`r19.cpn.first.${key}`) }))}
        />
      </CrudField>
      {(isMarketplace || !!funded_by) && (
        <CrudField
          label={t('r19.cpn.fundedBy')}
          helperText={t(`r19.cpn.fundedHint.${funder}`)}
          error={form.fieldErrors.funded_by}
        >
          <ChipTabs
            value={funder}
            onChange={(value) => form.set({ funded_by: value === 'NONE' ? null : value })}
            options={FUNDERS.map((key) => ({ key, label: t(`r19.cpn.funded.${key}`) }))}
          />
        </CrudField>
      )}
      {!!(seller_id || category_id) && (
        <Txt v="small" color={color.warning}>
          {t('r19.cpn.scopeNote')}
        </Txt>
      )}
    </FormTile>
  );
}
