import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import type { FieldErrors } from '@/ui/crud/useCrudSubmit';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/bundles';
import type { BundleForm } from './bundleForm';
import { DISCOUNT_TYPES, PRICE_MODES } from './bundleRecord';

type Props = { form: BundleForm; onChange: (changes: Partial<BundleForm>) => void; errors: FieldErrors; derivedPrice?: number };

/** A price of its own, or a discount on what the components cost. */
export function PriceTile({ form, onChange, errors, derivedPrice }: Props) {
  const t = useT();
  const discount = {
    label: t('bundles.field.discountValue'),
    helperText: t('bundles.field.discountHelp'),
    placeholder: '0',
    required: true,
    value: form.discount,
    error: errors.discount,
    onChange: (discount: string) => onChange({ discount }),
  };
  return (
    <FormTile title={t('bundles.price')}>
      <ChipTabs
        tabs={PRICE_MODES.map((key) => ({ key, label: t(`bundles.priceMode.${key}`) }))}
        value={form.priceMode}
        onChange={(priceMode) => onChange({ priceMode })}
      />
      {form.priceMode === 'FIXED' ? (
        <MoneyField
          label={t('bundles.field.price')}
          value={form.price}
          onChange={(price) => onChange({ price })}
          error={errors.price}
          required
        />
      ) : (
        <>
          <ChipTabs
            tabs={DISCOUNT_TYPES.map((key) => ({ key, label: t(`bundles.discount.${key}`) }))}
            value={form.discountType}
            onChange={(discountType) => onChange({ discountType })}
          />
          {form.discountType === 'PERCENT' ? <NumberField {...discount} unit="%" /> : <MoneyField {...discount} />}
          <Txt v="bodyBold">
            {t('bundles.derivedPrice', { price: derivedPrice === undefined ? '-' : formatIdr(derivedPrice) })}
          </Txt>
        </>
      )}
    </FormTile>
  );
}
