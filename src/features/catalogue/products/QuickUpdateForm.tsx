import { useT } from '@/core/i18n/translate';
import { useShopUsesStockModule } from '@/core/shop/stockTracking';
import { num, wholeText } from '@/lib/numbers/number';
import { CrudModal } from '@/ui/crud/CrudModal';
import { requireFields } from '@/ui/crud/requireFields';
import type { CrudForm } from '@/ui/crud/useCrudForm';
import { MoneyField, NumberField } from '@/ui/fields/NumberField';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import '@/texts/catalogue/products';
import { useQuickUpdateProductMutation } from './api';
import { CompactPrice } from './ProductFigures';
import { pricesOf } from './productPrices';
import type { ProductRecord } from './productRecord';

export const quickValues = (product: ProductRecord = { id: 0 }) => ({
  product,
  price: wholeText(product.price),
  stock: String(num(product.stock)),
});

/** A new price, and new stock where that has no pages of its own, without the whole editor. */
export function QuickUpdateForm({ form }: { form: CrudForm<ReturnType<typeof quickValues>> }) {
  const t = useT();
  const copy = useCrudCopy();
  const usesStockModule = useShopUsesStockModule();
  const quickUpdate = useQuickUpdateProductMutation();
  const { product, price, stock } = form.values;
  // A figure that nobody touched would put back what the till has sold since the list was read.
  const newStock = stock === quickValues(product).stock ? undefined : stock;

  const save = () =>
    form.save(() => quickUpdate({ id: product.id, price, stock: newStock }), {
      validate: () => ({
        // The discount is not written here, and the till would go on charging the higher figure.
        ...(num(product.discount_price) > num(price) && { price: t('products.belowDiscount') }),
        ...requireFields({ price, stock }, copy('required')),
      }),
    });

  return (
    <CrudModal {...form.modal} title={product.product_name || 'Unnamed product'} onConfirm={save}>
      <CompactPrice product={product} />
      <MoneyField
        {...form.pick('price')}
        label={t('products.price')}
        helperText={pricesOf(product).isDiscounted ? t('products.discountStays') : undefined}
        required
      />
      {!usesStockModule && <NumberField {...form.pick('stock')} label={t('products.stockField')} maxDigits={9} required />}
    </CrudModal>
  );
}
