import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { formatIdr } from '@/lib/numbers/money';
import type { RecordForm } from '@/ui/crud/useRecordForm';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { FormTile } from '@/ui/tiles/FormTile';
import '@/texts/catalogue/bundles';
import type { bundleRecord } from './api';
import { DISCOUNT_TYPES, PRICE_MODES } from './bundleRecord';

type Props = { form: RecordForm<typeof bundleRecord>; derivedPrice?: number };

/** The price of a bundle: a fixed price, or the total price of its components minus a discount. */
export function PriceTile({ form, derivedPrice }: Props) {
  const t = useT();
  const { priceMode, price, discountType, discount } = form.values;
  const discountField = {
    ...form.pick('discount'),
    label: t('bundles.field.discountValue'),
    helperText: t('bundles.field.discountHelp'),
    placeholder: '0',
    required: true,
  };
  return (
    <FormTile title={t('bundles.price')}>
      <ChipTabs
        options={PRICE_MODES.map((key) => ({ key, label: t(`bundles.priceMode.${key}`) }))}
        value={priceMode}
        // Also set the price and the discount to their current values, because setting a field clears its error.
        onChange={(priceMode) => form.set({ priceMode, price, discount })}
      />
      {priceMode === 'FIXED' ? (
        <MoneyField {...form.pick('price')} label={t('bundles.field.price')} required />
      ) : (
        <>
          <ChipTabs
            options={DISCOUNT_TYPES.map((key) => ({ key, label: t(`bundles.discount.${key}`) }))}
            value={discountType}
            // Clear the discount, so that 10% does not become Rp 10.
            onChange={(chosen) => chosen !== discountType && form.set({ discountType: chosen, discount: '' })}
          />
          {discountType === 'PERCENT' ? <NumberField {...discountField} unit="%" /> : <MoneyField {...discountField} />}
          <Txt v="bodyBold">
            {t('bundles.derivedPrice', { price: derivedPrice === undefined ? '-' : formatIdr(derivedPrice) })}
          </Txt>
        </>
      )}
    </FormTile>
  );
}
